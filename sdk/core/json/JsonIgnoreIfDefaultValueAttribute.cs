namespace Brio.Tavik.Tools;

/// <summary>A field that is left out of the text while it holds this value (null if nothing is given).</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonIgnoreIfDefaultValueAttribute(object? value = null) : Attribute
{
    public object? Value { get; } = value;
}
