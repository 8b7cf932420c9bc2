/*
 * Copies a node subtree in two passes that share one map from each original node or component to
 * its twin. The first pass builds the new tree and fills the map; the second swaps references held
 * in the copied components' fields for their twins. The map must be full before the second pass,
 * since a component may point to a node copied after it. References to objects outside the subtree
 * stay as they are.
 */
using System.Collections;
using System.Reflection;

namespace Lumo;

/// <summary>Copies a subtree with its components and turns their references to each other into references within the copy.</summary>
internal static class Copier
{
    private static readonly Dictionary<Type, FieldInfo[]> LinkFields = [];

    public static Node Copy(Node original)
    {
        // Keys match by identity, so an Equals override can't make two objects share one twin.
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = CopyTree(original, twins);
        foreach (var twin in twins.Values)
            if (twin is Component component) Relink(component, twins);
        return copy;
    }

    private static Node CopyTree(Node original, Dictionary<object, object> twins)
    {
        var copy = original.CopyAlone();
        twins[original] = copy;
        foreach (var component in original.Components)
        {
            var twin = component.CopyAlone();
            twins[component] = twin;
            // The new tree has no live parent, so Add runs Build, before any relinking, but
            // neither Create nor Switch.
            copy.Add(twin);
        }
        foreach (var child in original.Children) copy.Add(CopyTree(child, twins));
        return copy;
    }

    private static void Relink(Component component, Dictionary<object, object> twins)
    {
        foreach (var field in FieldsOf(component.GetType()))
        {
            var value = field.GetValue(component);
            if (value is null) continue;
            // Arrays and exact List<> values are duplicated first, or writing twins would change
            // the original's collection.
            if (twins.TryGetValue(value, out var twin)) field.SetValue(component, twin);
            else if (value is Array array) field.SetValue(component, Relinked((IList)array.Clone(), twins));
            else if (value is IList && value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(List<>))
                field.SetValue(component, Relinked((IList)Activator.CreateInstance(type, value)!, twins));
        }
    }

    /// <summary>
    /// Writes in place: [a, x, null] with only a in the map becomes [twin of a, x, null].
    /// </summary>
    private static IList Relinked(IList list, Dictionary<object, object> twins)
    {
        for (var i = 0; i < list.Count; i++)
            if (list[i] is { } item && twins.TryGetValue(item, out var twin)) list[i] = twin;
        return list;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (LinkFields.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        // Reflection omits inherited private fields, so each level is read separately, stopping
        // before Component's own.
        for (var up = type; up is not null && up != typeof(Component); up = up.BaseType)
            foreach (var field in up.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.FieldType.IsValueType && field.FieldType != typeof(string) && !typeof(Delegate).IsAssignableFrom(field.FieldType))
                    fields.Add(field);
        return LinkFields[type] = [.. fields];
    }
}
