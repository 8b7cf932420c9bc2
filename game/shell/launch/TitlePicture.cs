using Lumo;

/// <summary>The first landscape of the journey with a darker sky for the name: what players see before there is a level.</summary>
public static class TitlePicture
{
    private const float SkyHeight = 420;

    public static string Path => $"BGImages/{Look.Scenes.First()}_01";

    public static Node Make() => new("Background", Rect.Fill)
    {
        new Picture(Path, Fit.Cover) { Mirrors = true, Ground = new(Look.Set.Top, Look.Set.Bottom) },
        new Node("Sky", Rect.Top(SkyHeight)) { new Shape(new Fill(Look.Set.Header.Faded(0.5f), Look.Set.Header.Faded(0))) },
    };
}
