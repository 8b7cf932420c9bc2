namespace Brio.Tavik.Tools;

/// <summary>The key under which a field is written; it is read under its own name first, then under this one.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonAliasAttribute(string key) : Attribute
{
    public string Key { get; } = key;
}
