namespace Lumo;

/// <summary>Orders first-frame steps between types: lower numbers start first; without it the order is 0.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StartOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
