using Lumo;

/// <summary>The first scene: the game's name while the rest is made ready.</summary>
internal static class LoaderScene
{
    public static void Build(Node scene) => scene.Add(new Node("Canvas", Rect.Fill)
    {
        new Shape(Look.Set.Button.Fill),
        new Node("Name", Rect.Centre(700, 200)) { new Label(Look.Hero, "Lumo Zelta") { Colour = Look.White, Align = Align.Centre } },
    });
}
