/// <summary>
/// Puts a view into the gallery: on a static method without parameters, anywhere in the tests, that returns its
/// <see cref="Lumo.Node"/>. The method's name names the pictures.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ViewAttribute : Attribute
{
    /// <summary>The kind of landscape whose colours it has.</summary>
    public string Scene { get; init; } = "harbour";

    /// <summary>It turns itself round for right-to-left languages, as popups of the SDK do.</summary>
    public bool MirrorsItself { get; init; }

    public int Width { get; init; } = 750;

    public int Height { get; init; } = 1336;

    /// <summary>Pixels in a layout unit.</summary>
    public float Scale { get; init; } = 1;

    /// <summary>Game seconds that pass before the picture.</summary>
    public float Seconds { get; init; } = 1;
}
