namespace Brio.Tavik.Tools;

/// <summary>A record that is built through a constructor taking the values of these fields.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class JsonCustomConstructionAttribute(params string[] names) : Attribute
{
    public string[] Names { get; } = names;
}
