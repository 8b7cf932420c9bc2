using System.Numerics;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>
/// One square of the board: a letter of one word, or of two that cross. It is empty, of the current clue, shown by a
/// hint, or found. A press on it brings its word's clue to the top.
/// </summary>
public sealed class Cell : Component, IPointerDown
{
    /// <summary>Game seconds that a found letter's tile takes to its colour, and to swell and sink back when it has it.</summary>
    private const float ColourTime = 0.2f;
    private const float SwellTime = 0.22f;
    private const float SwollenScale = 1.12f;

    private const float SelectTime = 0.4f;

    /// <summary>The coin's place on the tile, as a share of its side.</summary>
    private const float CoinSize = 0.56f, CoinMargin = (1 - CoinSize) / 2;

    internal const string CoinIcon = "icons/colour/gem-stone";

    /// <summary>On a board without crossings: the other word's cell for the same square.</summary>
    public Cell? linkedCell;

    /// <summary>Column and row; on boards without crossings the letter's and the word's number.</summary>
    public int x;
    public int y;

    /// <summary>Column and row in the crossword, however the board is laid out: what has been shown is stored by them.</summary>
    public (int Column, int Row) square;

    public bool found;

    /// <summary>A hint, a hammer, a rocket or a crossing has shown the letter.</summary>
    public bool hinted;

    /// <summary>It carries a clover of the weekend event.</summary>
    public bool clovered;

    /// <summary>Its clover has been collected in this scene.</summary>
    public bool hadClover;

    /// <summary>It belongs to the bonus word and shows a coin.</summary>
    public bool bonus;

    /// <summary>Its coin has not been counted in the bonus words' ring yet.</summary>
    public bool hasStar;

    public bool isOysterActive;
    public Node? oyster;

    /// <summary>How many words go through it.</summary>
    public int intersectionCount;

    public string letter = "";

    /// <summary>The words through this square; where words don't share cells, its own one first.</summary>
    public readonly List<Word> parentWords = [];

    /// <summary>The same letter on the clue's card.</summary>
    public QuestionCardCell? questionCardCell;

    private readonly Tile _face = new();
    private Node _coin = null!;
    private Tween? _change;

    /// <summary>Its letter is seen in the look of a found one.</summary>
    private bool _placed;

    /// <summary>Its letter is seen.</summary>
    private bool _shown;

    private bool _selected;

    private bool _awaited;

    /// <summary>The tile's place; what an event lays on the cell stands there too.</summary>
    public Node bg { get; private set; } = null!;

    /// <summary>The letter is seen, in whatever look.</summary>
    internal bool TextShown => _shown;

    /// <summary>It is lit up as one of the current clue's.</summary>
    internal bool Lit => _selected;

    /// <summary>How large its letter is drawn.</summary>
    public float LetterSize => _face.Label.Size;

    /// <summary>A new one, as the pool keeps them.</summary>
    public static Node Create() => new("Cell", new(new(0.5f), new(0.5f), new(0, 1), default, new(100))) { new Cell() };

    protected override void OnBuild()
    {
        // It stands a little high in its square: its thickness lies below it.
        bg = new Node("BG", Rect.Between(0.04f, 0.06f, 0.96f, 0.98f))
        {
            new Node("Tile", Rect.Fill) { _face },
            new Node("Coin", Rect.Between(CoinMargin, CoinMargin, 1 - CoinMargin, 1 - CoinMargin)) { new Picture(CoinIcon) }.Hidden().Out(out _coin),
        };
        // The light falls from the same side in every language.
        bg.Upright = true;
        Node.Add(bg);
    }

    // ---- what it is --------------------------------------------------------------------------------------------

    /// <summary>Its word is solved. A clover on it is collected.</summary>
    public void setFound()
    {
        found = true;
        hinted = false;
        if (!clovered) return;
        (clovered, hadClover) = (false, true);
        WeeklyEventGameManager.instance!.CloverFound(bg.Find("Clover")!);
    }

    /// <summary>A hint may show its letter.</summary>
    public bool isItHintable() => !found && !hinted && !isOysterActive && !clovered;

    public bool IsCrossing() => parentWords.Count > 1;

    /// <summary>The first letter of the word that crosses the selected one here which is seen though neither a hint nor a find has shown it.</summary>
    public Cell? GetCrossingCell()
    {
        var selected = v2Gameplay.BoardController.questionManager!.GetSelectedWord();
        var crossing = parentWords.Find(word => word != selected);
        return Array.Find(crossing?.cells ?? [], static cell => cell is { _shown: true, hinted: false, found: false });
    }

    /// <summary>Takes the weekend event's clover away.</summary>
    public void ClearClovers()
    {
        if (bg.Find("Clover") is not { } clover) return;
        clover.Destroy();
        clovered = false;
    }

    /// <summary>As the pool keeps it: without a letter, a word and a look.</summary>
    public void SetDefault()
    {
        _change?.Stop();
        _change = null;
        linkedCell = null;
        found = hinted = clovered = hadClover = bonus = _placed = _shown = _selected = _awaited = false;
        hasStar = isOysterActive = false;
        oyster?.Destroy();
        oyster = null;
        intersectionCount = 0;
        parentWords.Clear();
        questionCardCell = null;
        _coin.Active = false;
        bg.Find("Clover")?.Destroy();
        Node.Alpha = 1;
        Node.Scale = bg.Scale = Vector2.One;
        Dress();
    }

    // ---- its letter --------------------------------------------------------------------------------------------

    public void setText(string l)
    {
        letter = l;
        // Arabic letters stand off their line's middle; the table is made for a tile of 100.
        var offset = CalculateLetterData.letterOffsets.TryGetValue(l, out var known) ? known.cellOffset / 100 : default;
        _face.Label.Node.Rect = Rect.Fill with { AnchorMin = offset, AnchorMax = Vector2.One + offset };
        Dress();
    }

    /// <summary>The found letter, at once.</summary>
    public void enableLetter()
    {
        _placed = _shown = true;
        _coin.Active = hasStar = false;
        Dress();
    }

    /// <summary>The letter has been spelled: the tile takes its colour.</summary>
    public void placeLetter()
    {
        found = _placed = _shown = true;
        Dress(ColourTime);
        if (!_awaited) Swell(ColourTime);
        spawnCoin(ignoreFindBG: false);
    }

    /// <summary>The letter comes flying from the preview: until it lands, the tile stays without one.</summary>
    public void AwaitLetter() => _awaited = !_shown;

    public void LandLetter()
    {
        _awaited = false;
        Dress();
        Swell(0);
    }

    private void Swell(float delay) => new Sequence(Node)
        .At(delay, bg.ScaleTo(SwollenScale, SwellTime / 2))
        .Then(bg.ScaleTo(1, SwellTime / 2).Ease(Ease.InOutSine));

    /// <summary>Shows the letter without its word.</summary>
    public void enableHint()
    {
        hinted = _shown = true;
        _coin.Active = hasStar = false;
        Dress();
    }

    /// <summary>The letter that a hint has brought arrives.</summary>
    public void hintAnim()
    {
        if (v2Gameplay.BoardController.instance is { isLastCellOnWord: true } board) board.isLastCellOnWord = false;
        else SoundManager.instance.PlayHint(Position.X * 0.5f);
        bg.Scale = new(1.2f);
        bg.ScaleTo(1, SwellTime);
        var light = new Particles(14)
        {
            StartColours = [Look.Gold.Top, Look.Honey.Bottom], Life = new(0.3f, 0.6f), Size = new(6, 14), Speed = new(60, 190),
        };
        var burst = new Node("Light", Rect.Fill) { light };
        bg.Add(burst);
        light.Burst(14);
        new Sequence(burst).Rest(0.7f).Then(burst.Destroy);
    }

    /// <summary>The hammer has struck it: its letter shows, for a hammer or for coins.</summary>
    public void OnCellClicked()
    {
        var price = MegaHintController.GetHintPrice();
        var hammers = PlayerPrefsManager.GetHammerValue();
        if (!isItHintable() || hammers <= 0 && PlayerPrefsManager.GetCoin() < price) return;
        CollectStar(flightDelay: 0);
        enableHint();
        MegaHintController.instance?.closeLetterSelect();
        SaveLoad.instance!.AddHint(square, GameController.game!);
        var mode = v2Gameplay.BoardController.ModeText;
        if (hammers > 0) PlayerPrefsManager.DecreaseHammer(mode, 1, FreeHintType.HammerHint, requireLogging: true);
        else PlayerPrefsManager.DecreaseCoin(mode, price, CoinDecreaseSource.MegaHint, requireLogging: true);
        GameMenuController.instance?.updateHintPrice();
        GameMenuController.instance?.updateCoin(animating: false);
    }

    // ---- coins of the bonus word -------------------------------------------------------------------------------

    public void enableCoin()
    {
        _coin.Active = true;
        _coin.Scale = Vector2.Zero;
        _coin.ScaleTo(1, 0.2f).Delay(0.5f).Ease(Ease.OutBack);
    }

    /// <summary>Its letter is shown without the word: its coin counts now, in the frame that stores the letter.</summary>
    public void CollectStar(float flightDelay)
    {
        if (!hasStar) return;
        hasStar = false;
        BonusWordController.instance.bonusWordButton?.IncreaseProgress(1);
        if (flightDelay > 0) Invoke(() => spawnCoin(ignoreFindBG: false), flightDelay);
        else spawnCoin(ignoreFindBG: false);
    }

    /// <summary>The coin of a letter that has been found leaves for the bonus words' button.</summary>
    public void spawnCoin(bool ignoreFindBG)
    {
        if (!_coin.Active && !ignoreFindBG) return;
        SoundManager.instance.CoinGained();
        _coin.Active = false;
        var coin = new CoinAnim();
        Node.Parent!.Add(new Node("Coin", Rect.Centre(Node.Size.X * CoinSize, Node.Size.Y * CoinSize)) { coin });
        coin.Position = _coin.Position;
        coin.startMove(0, false);
    }

    // ---- the current clue's light ------------------------------------------------------------------------------

    /// <summary>Lights it up as one of the current clue's cells.</summary>
    /// <param name="isBlurOn">Off for a letter that a rocket has just shown: it keeps its own look.</param>
    public void EnableSelectionStroke(float delay, bool isBlurOn)
    {
        _selected |= isBlurOn;
        if (!_placed) Dress(SelectTime, delay);
    }

    public void DisableSelectionStroke(float delay)
    {
        _selected = false;
        if (!_placed) Dress(SelectTime, delay);
    }

    /// <summary>Draws the eye to it: the last word that is left.</summary>
    public void enableStroke()
    {
        SoundManager.instance.LetterPlace(Position.X / 1.5f);
        new Sequence(Node).Then(bg.ScaleTo(SwollenScale, 0.15f)).Then(bg.ScaleTo(1, 0.15f));
    }

    // ---- the board's entrance and exit -------------------------------------------------------------------------

    public void fadeOut(float alpha, float time, float delay) => Fade(alpha, time, delay);

    /// <summary>Begins 0.3 s after the delay.</summary>
    public void fadeIn(float alpha, float time, float delay) => Fade(alpha, time, delay + 0.3f);

    private void Fade(float alpha, float time, float delay)
    {
        if (time + delay <= 0) Node.Alpha = alpha;
        else Node.FadeTo(alpha, time).Delay(delay);
    }

    // ---- presses -----------------------------------------------------------------------------------------------

    public void OnPointerDown(Touch touch)
    {
        if (PlayerPrefsManager.GetLevel() >= 4 && v2Gameplay.BoardController.questionManager!.nextQuestionAvailable) CellClickUsed();
    }

    /// <summary>Asks for the word through this cell; for the other one if its clue is the one on top.</summary>
    private void CellClickUsed()
    {
        var manager = v2Gameplay.BoardController.questionManager!;
        var word = parentWords.FirstOrDefault();
        if (TestMode.ModeType == TestModeTypes.CROSSED && word is not null && (word.found || word.GetQuestion() == manager.currentShownQuestion))
            word = parentWords.ElementAtOrDefault(1) ?? word;
        if (word is { found: false })
        {
            if (word.GetQuestion() != manager.currentShownQuestion)
            {
                v2Gameplay.WheelController.instance!.DisableWheelInput(0.8f);
                InputModuleInitializer.activeModule!.ChangeContent(word);
                manager.GetQuestionCardFromBack(word.GetQuestion());
                word.Select(firstWord: false, isComingFromFound: false);
                Analytics.LogEvent("cell_clicked");
            }
        }
        else word = null;
        foreach (var card in manager.questionCards) card.CheckBigCellWord();
        if (word is not null) SaveLoad.instance!.HandleNextCardUsed(word);
    }

    // ---- its look ----------------------------------------------------------------------------------------------

    private void Dress(float seconds = 0, float delay = 0)
    {
        var state = _placed ? bonus ? TileState.Bonus : TileState.Found
            : _selected ? TileState.Selected
            : _shown ? TileState.Hinted : TileState.Empty;
        var text = _shown && !_awaited ? letter : "";
        if (seconds > 0 && Node.ActiveInHierarchy)
        {
            if (state == _face.State && text == _face.Letter) return;
            _change?.Stop();
            _change = _face.TurnTo(state, text, seconds).Delay(delay);
            return;
        }
        _change?.Stop();
        _face.State = state;
        _face.Letter = text;
    }
}
