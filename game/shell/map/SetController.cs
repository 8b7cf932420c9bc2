using System.Collections;
using System.Numerics;
using Lumo;
using v2Gameplay;

/// <summary>The levels of a finished set, a numbered dot for each, to play them again.</summary>
public sealed class SetController : Component
{
    private const float AnimationTime = 0.3f;

    /// <summary>Between the outermost dots of a row.</summary>
    private const float RowWidth = 515;

    /// <summary>The panel's height with one row of dots, and how far below its edge the first row stands.</summary>
    private const float LeastHeight = 190;
    private const float FirstRow = 88;

    private const float DotSize = 112;
    private const float PanelAlpha = 0.78431374f;

    private readonly Picture _bg = new(null, Fit.Cover) { Mirrors = true };
    private readonly Shape _levelsBG = new(Look.White, Look.PanelRadius);
    private readonly BrioText _title = new(Look.Title.In(Look.White)) { MaxLines = 1 };
    private Node _picture = null!;
    private Node _levels = null!;
    private bool _closing;

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(new Node("BG", Rect.Fill) { _bg }.Out(out _picture));
        _picture.Covers = true;
        Node.Add(new Node("Title", Rect.OnScreenTop(112, 16, 526, 72)) { _title });
        var atBottom = Rect.Bottom(0) with { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0), Position = new(0, 110) };
        Node.Add(new Node("LevelsBG", atBottom) { _levelsBG }.Out(out _levels));
        Node.Add(new Node("BackButton", Rect.OnScreenTop(24, 16, 72, 72)) { new BrioButton(Look.OnScene, () => Close()) { LineIcon = "back" } });
    }

    /// <summary>Shows the levels of a set; they have been read before.</summary>
    public void CreateLevels(LevelSet set)
    {
        Clear();
        var colours = Look.PaletteOf(set.bgImage);
        _bg.Ground = new Fill(colours.Top, colours.Bottom);
        _picture.Children.FirstOrDefault()?.Destroy();
        _picture.Add(GameHud.MakeTint(colours));
        _levelsBG.Fill = colours.Header.Faded(PanelAlpha);
        _bg.Path = AssetBundleHelper.GetBackground(set.bgImage, false);
        _title.SetText(set.SetFullName);
        var last = 0f;
        for (var i = 0; i < set.levels.Count; i++)
        {
            var place = PlaceOf(i, set.levels.Count);
            last = place.Y;
            _levels.Add(Dot(set.FirstLevel + i, i + 1, place, colours));
        }
        _levels.SizeDelta = new(690, LeastHeight - last);
        _title.Node.Alpha = _picture.Alpha = _levels.Alpha = 0;
        _closing = false;
        Node.Active = true;
        StartRoutine(Enter());
    }

    /// <summary>A dot's place from the middle of the first row.</summary>
    internal static Vector2 PlaceOf(int dot, int count)
    {
        var columns = count >= 31 ? 5 : 4;
        var step = count <= 16 ? 188 : 160;
        return new(RowWidth / (columns - 1) * (dot % columns) - RowWidth / 2, -step * (dot / columns));
    }

    private Node Dot(int level, int number, Vector2 place, Palette colours) =>
        new($"{level}", new(new(0.5f, 1), new(0.5f, 1), new(0.5f), place - new Vector2(0, FirstRow), new(DotSize)))
        {
            new BrioButton(() => SetOnClick(level)),
            new Node("Circle", Rect.Fill)
            {
                new Shape(new Surface(Fill.Lit(colours.Stroke)) { Highlight = new(Look.White.Faded(0.35f), 3), Lip = new(colours.Edge, 6) }, Shape.Pill),
                new Label(Look.Title.In(colours.Selected), $"{number}"),
            },
        };

    /// <summary>Plays a level again; the player's own next level stays what it is.</summary>
    private void SetOnClick(int level)
    {
        // One dot is enough: the puzzle is on its way.
        Node.TakesTouches = false;
        SoundManager.instance.Click();
        PlayerPrefsManager.SetLastPlayedMode(GameMode.NORMAL);
        GameController.HandOver(level);
        MenuController.instance!.GoToGameScreen();
    }

    // Its movements are routines, so that going back in the middle stops them where they are.
    private IEnumerator Enter()
    {
        foreach (var dot in Dots()) dot.Scale = default;
        yield return BrioUtils.Fade(1, 0.3f, _picture);
        SoundManager.instance.SlideIn();
        StartRoutine(BrioUtils.Fade(1, AnimationTime, _title.Node));
        StartRoutine(BrioUtils.Fade(1, AnimationTime, _levels));
        var time = 0.1f;
        foreach (var dot in Dots())
        {
            StartRoutine(BrioUtils.Scaler(new(1), time, dot, Ease.OutQuad));
            time += 0.05f;
        }
    }

    /// <summary>Back to the set's picture; false if it isn't open.</summary>
    public bool Close()
    {
        if (!Live) return false;
        if (_closing) return true;
        _closing = true;
        SoundManager.instance.Click();
        StopAllRoutines();
        StartRoutine(Leave());
        return true;
    }

    private IEnumerator Leave()
    {
        StartRoutine(BrioUtils.Fade(0, AnimationTime, _title.Node));
        StartRoutine(BrioUtils.Fade(0, AnimationTime, _levels));
        foreach (var dot in Dots()) StartRoutine(BrioUtils.Scaler(default, AnimationTime, dot));
        yield return Wait.Seconds(AnimationTime);
        yield return BrioUtils.Fade(0, 0.2f, _picture);
        Node.Active = false;
    }

    private IEnumerable<Node> Dots() => _levels.Children;

    private void Clear()
    {
        foreach (var dot in _levels.Children.ToArray()) dot.SetParent(null, false);
    }

    // The map opens again without it.
    protected override void OnDisable() => Node.Active = false;
}
