/*
 * Looks at the level screen in windows of different shapes and reports what is covered, cut off or
 * seen when it shouldn't be. AllBoards goes through the normal levels and then the daily ones; for
 * each shape BoardFaults compares the cells with the boxes that Controls gives. LookForSeams reads
 * pixels of the top tint, and ChangeWindow resizes while buttons come and go. Load and Resize are
 * separate so that a board can change its shape without being loaded again. The boxes are compared
 * in stage units, with the origin in the middle of the screen.
 */
using System.Numerics;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using BrioBase;
using Lumo;
using SkiaSharp;
using v2Gameplay;
using Xunit;

/// <summary>A level in windows of every shape, also when the shape changes meanwhile.</summary>
public class WindowSizeTests : SdkTest
{
    /// <summary>The side of the smallest cell that is still read with ease.</summary>
    private const float SmallestCell = 54;

    /// <summary>
    /// Width to height is about 0.56, 0.75 and 0.42.
    /// </summary>
    private static readonly Vector2 Usual = new(540, 960), Maximised = new(810, 1080), Tall = new(450, 1080);

    // The narrow and the wide layout begin just beside the usual one.
    private static readonly Vector2[] Shapes = [Usual, Maximised, Tall, new(530, 960), new(600, 960)];

    private static GameplayComponentHolder Holder => GameplayComponentHolder.instance!;

    private static Node Hud => ObjectHolder.instance!.environment!;

    private static Node Package => ObjectHolder.instance!.butterflyRewardArea!;

    /// <summary>
    /// The stage's origin is its centre, so the screen begins half its size to the left and above.
    /// </summary>
    private static SKRect Screen => SKRect.Create(-Stage.Size.X / 2, -Stage.Size.Y / 2, Stage.Size.X, Stage.Size.Y);

    [Theory]
    [InlineData("English", false)]
    [InlineData("English", true)]
    [InlineData("Arabic", false)]
    [InlineData("Arabic", true)]
    public void No_control_covers_a_cell(string language, bool banner) => FreshRun.Of(AllBoards, Folder, language, banner);

    private static void AllBoards(string folder, string language, bool banner)
    {
        ShellRun.StartAtMenu(folder, level: 45, language);
        // The purchase without ads is set before the level is entered, so that the level is laid
        // out without room for a banner.
        if (!banner) UserData.SetNoAds();
        ShellRun.PlayLevel();
        // Faults are collected and checked once at the end, so that one run names all boards and
        // shapes that have them.
        List<string> faults = [];
        for (var level = 1; level <= PlayerPrefsManager.CountLevels(); level++)
        {
            GameController.levelToOpen = level;
            LookAtBoard();
        }
        DailyPuzzleParser.ParseData();
        foreach (var game in DailyPuzzleParser.dataModel.Daily)
        {
            // A daily board isn't reached by a level number, so its game, mode and date are set by
            // hand before the scene loads.
            GameController.game = GameController.dailyPuzzleDataController.ParseLevelData(game);
            GameController.game.mode = GameController.mode = GameMode.DAILY;
            (GameController.dailyMeta, GameController.dailyMetaDate) = (true, Clock.Now.Date);
            LookAtBoard();
        }
        Assert.Empty(faults);

        void LookAtBoard()
        {
            // The board loads once and is then only resized, so the shapes also test that the
            // layout follows the window.
            Load();
            foreach (var shape in Shapes)
            {
                Resize(shape);
                // The room at the bottom proves that the banner is there or absent as the case
                // demands; otherwise both cases could test the same layout.
                Assert.Equal(banner, Stage.BottomRoom > 0);
                faults.AddRange(BoardFaults().Select(fault => $"Level {GameController.game!.id} at {shape}: {fault}"));
            }
        }
    }

    [Fact]
    public void No_line_crosses_the_tint_below_the_bar() => FreshRun.Of(LookForSeams);

    private static void LookForSeams()
    {
        // On plain white the changes in the column come from the tint alone.
        Finger.Open(new Node("Ground", Rect.Fill) { new Shape(SKColors.White), GameHud.MakeTint() });
        foreach (var (width, height) in new[] { (270, 480), (527, 938), (540, 960), (750, 1000), (810, 1080), (825, 1100) })
        {
            Stage.Resize(width, height);
            // Only the first fifth of the rows is read. The step allowed between neighbours
            // shrinks with the width, by whole-number division: 16 at 270 pixels, 8 at 540 and 5
            // at 810.
            var column = Enumerable.Range(0, height / 5).Select(static y => (int)Stage.ColourAt(9, y).Red).ToArray();
            // It only grows lighter, by and by. The smoothing may differ by one.
            Assert.All(column.Zip(column.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -1, 8 * 540 / width));
        }
    }

    private static IEnumerable<string> BoardFaults()
    {
        // Faults are yielded one by one, so a single board can report several of them.
        if (v2Gameplay.BoardController.cellSize < SmallestCell) yield return "the cells are too small";
        // Cells that only touch something aren't covered.
        var cells = GameController.game!.words.SelectMany(static word => word.cells)
            .Select(static cell => SKRect.Inflate(Finger.BoxOf(cell.Node), -0.01f, -0.01f)).ToList();
        if (!cells.TrueForAll(Screen.Contains)) yield return "a cell leaves the screen";
        foreach (var (control, box) in Controls())
            if (cells.Exists(box.IntersectsWith)) yield return $"{control.Name} covers a cell";
    }

    /// <summary>All that can stand round the board, whether this level shows it or not.</summary>
    private static IEnumerable<(Node Control, SKRect Box)> Controls()
    {
        foreach (var slide in Hud.All<SlideAnimator>())
        {
            var box = WithParts(slide.Node);
            // A sliding control may be outside or on its way, so its box is moved to where the
            // slide will end. The way is measured in world units and has to be converted to the
            // stage's.
            var way = (slide.GetTargetPos() - slide.Node.Position) * Stage.UnitsPerWorld;
            box.Offset(way.X, way.Y);
            yield return (slide.Node, box);
        }
        var objects = ObjectHolder.instance!;
        // These don't come from the slides, so their present boxes are taken. The package moves in
        // on its own, and its parent marks the place where it comes to rest.
        Node[] standing = [Package.Parent!, objects.dailyReminderButton!, objects.gameplayZelta!, objects.wheel!];
        foreach (var node in standing) yield return (node, Finger.BoxOf(node));
    }

    [Theory]
    [InlineData("English", "0")]
    [InlineData("Arabic", "0")]
    [InlineData("English", "1")]
    [InlineData("Arabic", "2")]
    public void Buttons_and_the_package_keep_their_places_when_the_window_changes(string language, string bar) =>
        FreshRun.Of(ChangeWindow, Folder, language, bar);

    private static void ChangeWindow(string folder, string language, string bar)
    {
        // The variant is stored before the game starts, like the saved state below that gives the
        // level more to show.
        RemoteConfigPanel.ModifiedParametersDict["gameplay_menu_variant"] = bar;
        ShellRun.StartAtMenu(folder, level: 46, language, GoalRun.Saturday);
        PlayerPrefsManager.OnFirstExtraFound();
        ShellRun.PlayLevel();
        RewardRun.Package.SetTimer();
        foreach (var (from, to) in new[] { (Usual, Maximised), (Tall, Maximised), (Maximised, Tall) })
        {
            // Before anything has come in.
            Resize(from);
            Load();
            LevelRun.Run(0.1f);
            // The window changes while the buttons still wait outside. Both Tall and Maximised are
            // 1080 high, but a place just beside a width of 450 would be in sight at 810, so the
            // waiting places must be worked out again.
            Resize(to);
            AssertGone(Holder.hintButton.Node, Holder.backButton.Node, Package);
            LevelRun.Run(3);
            // The parent stays at the resting place, so a package that still aims at its place in
            // the old shape ends up apart from it.
            Assert.True(Vector2.Distance(Package.Parent!.Position, Package.Position) < 0.001f, "The package is out of place");
            Assert.All([Holder.hintButton.Node, Holder.backButton.Node, Package], static node => Assert.True(Player.OnTop(node), $"{node} isn't there"));

            // This level has no offer: its icon waits beside the screen.
            Resize(from);
            AssertGone(Holder.rewardedButton!.Node);

            // While everything leaves.
            AnimController.instance!.hideButtons();
            LevelRun.Run(0.1f);
            // The way out began in the old shape but must end outside the new one.
            Resize(to);
            LevelRun.Run(1);
            // The query runs again for each shape below, so it looks at the slides as they are
            // then.
            var buttons = Hud.All<SlideAnimator>().Where(static slide => slide.Live).Select(static slide => slide.Node);
            foreach (var shape in Shapes)
            {
                Resize(shape);
                AssertGone([.. buttons, Package, Holder.levelTitle.Node]);
            }
        }
    }

    /// <summary>
    /// Boxes that only share an edge with the screen don't intersect it, so a node just beside the
    /// window counts as gone.
    /// </summary>
    private static void AssertGone(params Node[] nodes)
    {
        foreach (var node in nodes) Assert.False(Screen.IntersectsWith(Finger.BoxOf(node)), $"{node} is seen at {Stage.Pixels}");
    }

    /// <summary>Loads the level anew, up to the frame in which its board stands.</summary>
    private static void Load()
    {
        Scenes.Load(GameScene.Name);
        // One frame passes first, so that the wait below looks at the new board and not at the one
        // being left, which is already inited.
        LevelRun.Frame();
        Assert.True(LevelRun.Until(static () => v2Gameplay.BoardController.instance!.inited));
    }

    private static void Resize(Vector2 pixels) => Stage.Resize(pixels.X, pixels.Y);

    /// <summary>Its place with those of its counts and prices.</summary>
    private static SKRect WithParts(Node node) => node.Children.Select(Finger.BoxOf).Aggregate(Finger.BoxOf(node), SKRect.Union);
}
