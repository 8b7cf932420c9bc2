namespace Brio.Tavik.Core.Internal;

/// <summary>For platforms without services of their own.</summary>
public sealed class AssemblyLocatorPlaceholder : BaseAssemblyLocator;
