/*
 * Shows the level catalogue in pages of cards, each with a drawn board, its place in the catalogue
 * and its words. Build sets up the scene, OnBuild makes the list and the bar, and OnStart shows
 * the first page. The two page buttons only move startIndex and then call CreateGames, which
 * discards the old cards and makes new ones. What is on the page therefore follows from startIndex
 * and the number of levels alone.
 */
using Lumo;

/// <summary>A scene of its own for the makers: pages through the catalogue and shows each level's board and words.</summary>
public sealed class LevelEditorScript : Component
{
    public const string SceneName = "LevelEditor";

    /// <summary>
    /// Pages begin at 1, 21, 41 and so on; with 50 levels the last one shows 41 to 50.
    /// </summary>
    private const int PageSize = 20;
    private const float BarHeight = 120, BoardSide = 480, TextHeight = 190;

    private readonly BrioText _title = new(Look.Heading) { MaxLines = 1 };
    private readonly BrioButton _back = new(Look.Coloured) { LineIcon = "back", disableAvoidMulticlick = true };
    private readonly BrioButton _next = new(Look.Coloured) { LineIcon = "next", disableAvoidMulticlick = true };
    /// <summary>
    /// Made in OnBuild; parent can't be used before that.
    /// </summary>
    private ScrollArea _scroll = null!;

    /// <summary>The first level on the page.</summary>
    public int startIndex { get; private set; } = 1;

    /// <summary>The last level on the page.</summary>
    public int endIndex => Math.Min(startIndex + PageSize - 1, PlayerPrefsManager.CountLevels());

    /// <summary>Holds a card for each level.</summary>
    public Node parent => _scroll.Content;

    public static void Build(Node scene) =>
        scene.Add(new Node("Canvas", Rect.Fill) { new UISwapper(), new Shape(Look.TabTrack), new LevelEditorScript() });

    protected override void OnBuild()
    {
        // The cards stretch to the column's width, and the content takes its height from them.
        _scroll = new(new Node("Levels")
        {
            new Column { Gap = 24, Padding = new(Look.Margin, 24), Stretch = true }, new SizeToContent { Width = false },
        });
        // 120 shorter and moved down by 60, the list gives up height only at its upper end, where
        // the bar is.
        Node.Add(new Node("Scroll", Rect.Fill with { Position = new(0, -BarHeight / 2), SizeDelta = new(0, -BarHeight) }) { _scroll });
        Node.Add(new Node("Bar", Rect.Top(BarHeight))
        {
            new Shape(Look.Paper),
            new Node("Back", Rect.OnScreenTop(30, 20, 80, 80)) { _back },
            new Node("Title", Rect.OnScreenTop(120, 20, 380, 80)) { _title },
            new Node("Next", Rect.OnScreenTop(510, 20, 80, 80)) { _next },
            new Node("Quit", Rect.OnScreenTop(640, 20, 80, 80)) { new BrioButton(Look.Secondary, QuitButton) { LineIcon = "close" } },
        });
        (_back.Click, _next.Click) = (BackButton, NextButton);
    }

    protected override void OnStart() => CreateGames();

    protected override void OnUpdate()
    {
        if (Keyboard.BackPressed) QuitButton();
    }

    public void NextButton()
    {
        // On the last page startIndex stays as it is, so a page is never empty at the end of the
        // catalogue.
        if (endIndex < PlayerPrefsManager.CountLevels()) startIndex += PageSize;
        CreateGames();
    }

    public void BackButton()
    {
        // Never goes below 1, the first level's number.
        startIndex = Math.Max(1, startIndex - PageSize);
        CreateGames();
    }

    public static void QuitButton() => Scenes.Load(MenuScene.Name);

    public void CreateGames()
    {
        // Destroying a card may change the list of children, so a copy is walked.
        foreach (var card in parent.Children.ToArray()) card.Destroy();
        for (var number = startIndex; number <= endIndex; number++) parent.Add(Card(number));
        // Without this a new page could open scrolled down to where the last one was left.
        _scroll.Offset = 0;
        _title.SetText($"Levels {startIndex} to {endIndex}");
        (_back.Usable, _next.Usable) = (startIndex > 1, endIndex < PlayerPrefsManager.CountLevels());
    }

    private static Node Card(int number)
    {
        // Holds the indexes of section, set and level, counted from 0; hence the + 1 in the title.
        // The number must be in the catalogue, which CreateGames sees to by ending at CountLevels.
        var place = BrioUtils.getLevelInfo(number)!;
        var section = Games.sections![place[0]];
        var set = section.sets[place[1]];
        // A section's levels are parsed when a card first needs them. This must come before the
        // words are read below, or the index would point into an empty list.
        if (set.levels.Count == 0) Games.ParseSectionLevels(place[0]);
        var title = $"Section: {section.Title} Set: {set.SetFullName} Level: {place[2] + 1} LevelID: {number}";
        return new($"Level{number}", Rect.Centre(0, BoardSide + TextHeight))
        {
            new Shape(Look.Card, Look.CardRadius),
            Board(number),
            new Node("Title", Rect.Top(72).Inset(20)) { new BrioText(Look.Small.In(Look.Ink), title) },
            new Node("Words", Rect.Bottom(72).Inset(20)) { new BrioText(Look.Small, ReturnAllWords(set.levels[place[2]].words)) },
        };
    }

    private static Node Board(int number)
    {
        var level = BoardController.getLevel(number);
        var board = level.Find("Board")!;
        // Its letters fill it from the top, as high as a level's board is.
        board.AnchoredPosition = new(0, (BrioUtils.boardHeight - board.SizeDelta.Y) / 2);
        // The smaller of two ratios wins, so the board fits both the 480 units of height and the
        // screen's width less four margins.
        level.Scale = new(Math.Min(BoardSide / BrioUtils.boardHeight, (Stage.Size.X - 4 * Look.Margin) / board.SizeDelta.X));
        return level;
    }

    /// <summary>
    /// The separator follows each word, the last one too: "CAT, DOG, ". No words give an empty
    /// text.
    /// </summary>
    public static string ReturnAllWords(List<Word> words) => string.Concat(words.Select(static word => word.word + ", "));
}
