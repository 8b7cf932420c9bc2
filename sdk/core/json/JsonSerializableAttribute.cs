namespace Brio.Tavik.Tools;

/// <summary>Marks a record that is written and read field by field.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class JsonSerializableAttribute : Attribute;
