using System.Collections;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>
/// A wall of tiles between two scenes. It grows over a level that is left, in the level's colour; the menu behind it
/// starts under the same wall, which falls apart. A new player's menu stays behind one.
/// </summary>
public sealed class LoadingTransition : Component
{
    private const string FirstColour = "a4132fff";

    private const int Columns = 6;

    /// <summary>A tile's side by the distance of two: even the smallest leave no gap at their round corners.</summary>
    private const float Overlap = 1.2f;

    /// <summary>Seconds later that a tile moves for each world unit between it and the first one.</summary>
    private const float DelayByHeight = 0.05f;

    private readonly List<Node> tiles = [];
    private readonly BrioText loadingText = new(Look.ScreenTitle.In(Look.White));
    private Node overlay = null!;

    protected override void OnBuild()
    {
        Node.Layer = DrawOrder.SceneCover;
        Node.BlocksTouches = true;
        var pitch = Stage.Size.X / Columns;
        var side = Overlap * pitch;
        // It covers the banner's strip too.
        var height = Stage.Pixels.Y / Stage.PixelScale;
        var rows = (int)MathF.Ceiling(height / pitch);
        var top = ((rows - 1) * pitch - (height - Stage.Size.Y)) / 2;
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < Columns; column++)
            {
                var place = Rect.Centre(side, side, (column + 0.5f) * pitch - Stage.Size.X / 2, top - row * pitch);
                var tile = new Node("Tile", place) { new Shape(Look.White, 0.24f * side) };
                tiles.Add(tile);
                Node.Add(tile);
            }
        Node.Add(new Node("Overlay", Rect.Centre(650, 100)) { loadingText }.Out(out overlay));
    }

    /// <summary>Hides the menu until its scene ends.</summary>
    public void OpenFirst()
    {
        PlayerPrefsManager.SetLoadingPanelColor(FirstColour);
        SetLoadingText();
        var colour = BrioUtils.HexToColor(FirstColour);
        Paint(colour);
        // Nothing moves here: the tiles lie side by side in their joints.
        foreach (var tile in tiles) tile.Scale = new(0.94f / Overlap);
        Node.Add(new Node("Joints", Rect.Fill) { new Shape(colour.Mix(SKColors.Black, 0.25f)) }.Out(out var joints));
        joints.SetAsFirstSibling();
    }

    /// <summary>Grows over the level, then loads the menu.</summary>
    public void GameOpen()
    {
        var colour = GameController.SelectedLetterBGColor;
        PlayerPrefsManager.SetLoadingPanelColor($"{colour.Red:x2}{colour.Green:x2}{colour.Blue:x2}");
        SetLoadingText();
        GameMenuController.instance!.DestroyBanner();
        Paint(colour);
        foreach (var tile in tiles)
        {
            tile.Alpha = 0;
            tile.Scale = new(Dice.Range(0f, 0.75f));
            tile.FadeTo(1, 0.15f).Delay(DelayOf(tile));
            tile.ScaleTo(Dice.Range(1f, 2f), 0.2f).Delay(DelayOf(tile) + 0.1f);
        }
        overlay.Alpha = 0;
        overlay.FadeTo(1, 0.75f).Delay(0.5f);
        StartRoutine(Leave());
    }

    private static IEnumerator Leave()
    {
        yield return Wait.Seconds(1);
        v2Gameplay.BoardController.animations!.SendAllToPool();
        yield return Wait.Seconds(0.5f);
        GameMenuController.instance!.openMenu();
    }

    /// <summary>Falls apart over the menu.</summary>
    public void MenuOpen()
    {
        SetLoadingText();
        Paint(BrioUtils.HexToColor(PlayerPrefsManager.GetLoadingPanelColor(), BrioUtils.HexToColor(FirstColour)));
        foreach (var tile in tiles)
        {
            tile.Scale = new(Dice.Range(1f, 2f));
            var fade = tile.FadeTo(0, 0.15f).Delay(DelayOf(tile) + 0.05f);
            if (tile == tiles[^1]) fade.OnDone(Node.Destroy);
            tile.ScaleTo(Dice.Range(0f, 0.75f), 0.15f).Delay(DelayOf(tile));
        }
        overlay.FadeTo(0, 0.55f);
    }

    public void SetLoadingText() => loadingText.SetText(BrioUtils.Upper(LanguageScript.LoadingText));

    private void Paint(SKColor colour)
    {
        var glaze = new Surface(Fill.Lit(colour)) { Highlight = new(Look.White.Faded(0.22f), 2), Lip = new(colour.Mix(SKColors.Black, 0.12f), 5) };
        foreach (var tile in tiles) tile.Get<Shape>()!.Take(glaze);
        colour.ToHsl(out _, out _, out var lightness);
        loadingText.Colour = lightness > 55 ? Look.Ink : Look.White;
    }

    private float DelayOf(Node tile) => Math.Abs(tiles[0].Position.Y - tile.Position.Y) * DelayByHeight;
}
