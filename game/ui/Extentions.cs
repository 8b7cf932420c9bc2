using System.Text;
using Lumo;

/// <summary>Extension methods for nodes, lists and texts.</summary>
public static class Extentions
{
    public static List<Node> GetChildren(this Node transform) => [.. transform.Children];

    /// <summary>All that stands below: the children first, then what is below each of them.</summary>
    public static List<Node> GetAllChilds(this Node transform)
    {
        List<Node> all = [.. transform.Children];
        foreach (var child in transform.Children) all.AddRange(child.GetAllChilds());
        return all;
    }

    /// <summary>The component of a kind on each object below, the object itself left out.</summary>
    public static T[] GetAllComponents<T>(this Node transform) where T : class =>
        [.. transform.GetAllChilds().Select(static node => node.Get<T>()).OfType<T>()];

    /// <summary>The component of a kind, made if there is none.</summary>
    public static T GetOrAdd<T>(this Node node) where T : Component, new() => node.Get<T>() is { Destroyed: false } there ? there : node.Add<T>();

    public static T GetRandomItem<T>(this IReadOnlyList<T> list) => list[Dice.Range(0, list.Count)];

    public static void Shuffle<T>(this IList<T> list) => Shuffle(list, static count => Dice.Range(0, count));

    /// <summary>With a generator of its own: the same seed gives the same order.</summary>
    public static void Shuffle<T>(this IList<T> list, Random random) => Shuffle(list, random.Next);

    private static void Shuffle<T>(IList<T> list, Func<int, int> draw)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var j = draw(n);
            (list[j], list[n - 1]) = (list[n - 1], list[j]);
        }
    }

    public static string Reverse(this string s) => new([.. s.Reverse<char>()]);

    /// <summary>Puts a space that never breaks after each letter; tags in angle brackets stay whole, Arabic stays joined.</summary>
    public static string AddSpaces(this string text)
    {
        if (BrioUtils.IsItArabic()) return text;
        var result = new StringBuilder(text.Length * 2);
        var inTag = false;
        foreach (var letter in text)
        {
            result.Append(letter);
            inTag = inTag && letter != '>' || letter == '<';
            if (!inTag && letter != '>') result.Append('\u00A0');
        }
        return result.ToString();
    }

    /// <summary>In its parent's middle, upright, at its own size.</summary>
    public static void ResetTransform(this Node transform)
    {
        transform.LocalPosition = default;
        transform.Scale = new(1);
        transform.Rotation = 0;
    }
}
