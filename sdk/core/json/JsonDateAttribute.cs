namespace Brio.Tavik.Tools;

/// <summary>A date that is read from a text in exactly this format.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class JsonDateAttribute(string format) : Attribute
{
    public string Format { get; } = format;
}
