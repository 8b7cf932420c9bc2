/// <summary>
/// Puts a view into the gallery: on a static method without parameters, anywhere in the tests, that returns its
/// <see cref="Lumo.Node"/>, or that returns nothing and plays the game from <see cref="Gallery.StartAtMenu"/> up to the
/// moment of the picture. The method's name names the pictures.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ViewAttribute : Attribute
{
    /// <summary>The kind of landscape whose colours it has.</summary>
    public string Scene { get; init; } = "harbour";

    /// <summary>It turns itself round for right-to-left languages, as popups of the SDK do.</summary>
    public bool MirrorsItself { get; init; }

    /// <summary>The clips of its own that are drawn as strips, after the picture.</summary>
    public string[] Clips { get; init; } = [];

    /// <summary>For a view that plays the game: it is also drawn in a small and in a tall window.</summary>
    public bool AllSizes { get; init; }

    public int Width { get; init; } = 750;

    public int Height { get; init; } = 1336;

    /// <summary>Pixels in a layout unit.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Game seconds that pass before the picture.</summary>
    public float Seconds { get; init; } = 1;
}
