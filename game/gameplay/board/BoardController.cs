using System.Globalization;
using System.Numerics;
using Brio.Tavik.Monetization;
using Lumo;
using Zelta;

namespace v2Gameplay;

/// <summary>
/// The board: lays out a level's words as a crossword, each on a line of its own, or in the rows of a daily puzzle, and
/// again whenever the room for it changes. Every letter that is shown without being spelled passes through it, too.
///</summary>
[StartOrder(-10)]
public sealed partial class BoardController : SceneSingleton<BoardController>
{
    /// <summary>The same level always gets the same order of clues.</summary>
    private const int OrderSeed = 42;

    private const float LargestCell = 120;

    /// <summary>The side of a cell in a daily puzzle.</summary>
    public const float LargestDailyCell = 60;

    /// <summary>How much of the screen's width cells may take.</summary>
    private const float UsableWidth = 0.95f;

    /// <summary>The board's lower and upper edge as shares of the screen's height; on narrow screens it begins lower.</summary>
    public const float LowerEdge = 0.475f, UpperEdge = 0.79f;
    private const float NarrowLowerEdge = 0.46f;

    /// <summary>How far the board's upper edge moves down on a wide screen, where the cards need more room.</summary>
    private const float WideShift = 36;

    private const float distanceBetweenWords = 4;
    private const float distanceBetweenColumns = 20;

    /// <summary>Lines and letters of a board whose words don't share cells.</summary>
    private const int Lines = 20;

    public static BoardAnimations? animations;

    /// <summary>The side of a cell in layout units.</summary>
    public static float cellSize = 100;

    /// <summary>The clue cards of the running level's kind.</summary>
    public static BaseQuestionManager? questionManager;

    /// <summary>By column and row, or by letter and word; squares without a letter are empty.</summary>
    public Cell?[,] board = new Cell?[0, 0];

    /// <summary>Below it stand the cells.</summary>
    public Node cellHolder = null!;

    /// <summary>The level shown.</summary>
    public Level? game;

    /// <summary>A daily puzzle's words in the order of their rows.</summary>
    public List<Word> dailyPuzzleWords = [];

    /// <summary>The clue cards of ordinary levels.</summary>
    public BaseQuestionManager questionController = null!;

    /// <summary>The clue cards of daily puzzles.</summary>
    public BaseQuestionManager? dailyQuestionController;

    /// <summary>The player has solved this level before.</summary>
    public bool oldLevel;

    /// <summary>This level's rockets are a present.</summary>
    public bool freeRocketMode;

    /// <summary>The board stands.</summary>
    public bool inited;

    public PyramidLayout? pyramidLayout;

    private static bool Uncrossed => TestMode.ModeType == TestModeTypes.UNCROSSED;

    protected override void OnBuild() => Node.Add(new Node("CellHolder", Rect.Centre(0, 0)).Out(out cellHolder));

    protected override void OnCreate()
    {
        instance = this;
        cellSize = 100;
    }

    protected override void OnStart()
    {
        GameController.instance!.onNewGame += handleNewGame;
        BottomArea.AddListener(ArrangeBoard);
        Stage.Resized += Arrange;
        GiveFreeRockets();
    }

    protected override void OnDestroy() => Stage.Resized -= Arrange;

    /// <summary>In a time of free rockets, two of them wait. Nothing starts such a time.</summary>
    private void GiveFreeRockets()
    {
        freeRocketMode = GameController.mode == GameMode.NORMAL && RemoteClasses.instance.RemindersBringRockets
            && PlayerPrefsManager.GetFreeRocketEndTime() > Clock.UtcNow && PlayerPrefsManager.GetFreeRocketFirstTime() == 1
            && RocketController.MayFire;
        if (!freeRocketMode) return;
        PlayerPrefsManager.IncreaseRocket(
            "free_rocket_user_notification", RocketController.FreeRockets, CoinIncreaseSource.FreeRocket, requireLogging: true, onlyLog: false);
    }

    // ---- a new level -------------------------------------------------------------------------------------------

    public void handleNewGame(Level g)
    {
        var daily = g.mode == GameMode.DAILY && dailyQuestionController is not null;
        questionManager = daily ? dailyQuestionController : questionController;
        questionController.Node.Active = !daily;
        if (dailyQuestionController is not null) dailyQuestionController.Node.Active = daily;

        game = g;
        CheckIfNewLevel();
        OrderWords(g);
        Measure();
        if (g.mode == GameMode.DAILY) CreateBoardDaily(g);
        else if (Uncrossed) CreateUncrossedBoard(g);
        else createBoard(g);
        StackRows();
        loadHints();
        SaveLoad.instance!.loadGame();
        FindIntersections();
        if (g.mode != GameMode.DAILY) OysterController.instance?.PlaceOysters();
        GameController.instance!.isLastWordBonus = false;
        if (WeeklyEventGameManager.RunsIn(g.mode)) WeeklyEventGameManager.instance!.PlaceClovers(g);
        animations!.initAnim(board);
        UpdateHintContainer();
        if (PlayerPrefsManager.ShouldLevelBeHinted()) Movements.instance.executeWithDelay(GiveHints, 0.5f);
        inited = true;
    }

    /// <summary>A level below the player's own has been solved before.</summary>
    public void CheckIfNewLevel() =>
        oldLevel = int.TryParse(game!.id, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) && number < PlayerPrefsManager.GetLevel();

    /// <summary>The order in which the level's clues are asked, always from the file's own order.</summary>
    private static void OrderWords(Level level)
    {
        level.wordsInFile ??= [.. level.words];
        if (level.mode != GameMode.DAILY && Uncrossed)
        {
            level.words = [.. level.wordsInFile.OrderBy(static word => word.length).ThenBy(static word => word.questionId)];
            return;
        }
        level.words = [.. level.wordsInFile];
        if (level.mode == GameMode.DAILY) return;
        if (!PlayerPrefsManager.IsBlueMode()) OrderClues(level.words);
        SaveLoad.instance!.LoadSelectedWord();
    }

    /// <summary>Shuffles always alike.</summary>
    public static void OrderClues<T>(IList<T> clues) => clues.Shuffle(new Random(OrderSeed));

    /// <summary>Lower rows lie over the shadows of the upper ones.</summary>
    private void StackRows()
    {
        for (var y = 0; y < board.GetLength(1); y++)
            for (var x = 0; x < board.GetLength(0); x++) board[x, y]?.Node.SetAsLastSibling();
    }

    /// <summary>Counts the words through each cell.</summary>
    private void FindIntersections()
    {
        foreach (var word in game!.words)
            foreach (var cell in word.cells) cell.intersectionCount++;
    }

    // ---- room --------------------------------------------------------------------------------------------------

    private void Arrange() => ArrangeBoard(0, 0);

    /// <summary>The room has changed: everything finds its place anew.</summary>
    public void ArrangeBoard(float relativeSafeHeight, float relativeBannerHeight)
    {
        if (!inited || GameController.instance is not { levelFinished: false }) return;
        Measure();
        if (game!.mode == GameMode.DAILY) pyramidLayout!.CreateLayout(dailyPuzzleWords, cellSize);
        else if (Uncrossed) PlaceUncrossed();
        else PlaceCrossed();
    }

    /// <summary>Finds the largest cells that fit between the cards and the buttons, and where the first one stands.</summary>
    private void Measure()
    {
        var type = StandardNarrowScreenScript.GetScreenType();
        var screenHeight = Node.Parent!.Size.Y;
        var lowerEdge = Math.Max(type == ScreenType.NARROW ? NarrowLowerEdge : LowerEdge, LevelPlaces.Height / screenHeight);
        var upperEdge = UpperEdge - (type == ScreenType.WIDE ? WideShift / screenHeight : 0);
        Node.AnchorMin = Node.AnchorMin with { Y = lowerEdge };
        Node.AnchorMax = Node.AnchorMax with { Y = upperEdge };
        var (width, height) = getBoardSize();
        calculateCellSize(width, height);
        cellHolder.AnchoredPosition = game!.position = new Vector2(-width, height) * cellSize / 2;
    }

    /// <summary>Columns and rows.</summary>
    private (int Width, int Height) getBoardSize()
    {
        if (game!.mode == GameMode.DAILY || !Uncrossed) return (game.width, game.height);
        var lines = LinesInFirstColumn;
        var width = game.words[^1].length;
        return lines == game.words.Count ? (width, lines) : (game.words[lines - 1].length + width, lines);
    }

    public void calculateCellSize(int gameWidth, int gameHeight)
    {
        var room = RoomOn(Node.Parent!.Size, Node.AnchorMin.Y, Node.AnchorMax.Y);
        if (Uncrossed && game!.mode != GameMode.DAILY) room -= new Vector2(distanceBetweenColumns, distanceBetweenWords * (gameHeight - 1));
        // A daily puzzle has no rows and columns of its own.
        cellSize = game!.cellSize = game.mode == GameMode.DAILY ? LargestDailyCell : LargestIn(room, gameWidth, gameHeight);
    }

    /// <summary>The side of the cells of a crossword on a screen of the design's size.</summary>
    public static float CellSizeOf(int columns, int rows) => LargestIn(RoomOn(Rect.Design, LowerEdge, UpperEdge), columns, rows);

    private static Vector2 RoomOn(Vector2 screen, float lowerEdge, float upperEdge) => screen * new Vector2(UsableWidth, upperEdge - lowerEdge);

    private static float LargestIn(Vector2 room, int columns, int rows) => Math.Clamp(Math.Min(room.X / columns, room.Y / rows), 0, LargestCell);
}
