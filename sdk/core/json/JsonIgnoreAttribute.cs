namespace Brio.Tavik.Tools;

/// <summary>A field that is neither written nor read.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonIgnoreAttribute : Attribute;
