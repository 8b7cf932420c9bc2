using System.Numerics;

/// <summary>One puzzle: the board's size and its words. While it is played, the game keeps its state here too.</summary>
public sealed class Level
{
    private string[]? _otherWords;

    /// <summary>For an ordinary level its number.</summary>
    public string id = "";

    /// <summary>Columns.</summary>
    public int width;

    /// <summary>Rows.</summary>
    public int height;

    /// <summary>The group of a test that the level belongs to.</summary>
    public int setidforab;

    public bool fixedWheel;

    /// <summary>Words beside those of the board, separated by commas.</summary>
    public string otherWordsRaw = "";

    public string[] otherWords => _otherWords ??= otherWordsRaw.Split(',');

    public List<Word> words = [];

    /// <summary>The words as the file has them; the board orders <see cref="words"/> anew each time.</summary>
    public Word[]? wordsInFile;

    public List<string> foundExtras = [];

    // ---- set while it is played --------------------------------------------------------------------------------

    /// <summary>The letters on the wheel.</summary>
    public string letters = "";

    /// <summary>The word whose clue card lies on top.</summary>
    public Word? currentSelectedWord;

    public GameMode mode;

    public LevelSet? set;

    public string sectionID = "";

    public int setId;

    public bool bonusWordLevel;

    public bool isRocketEnable;

    public bool isEnded;

    public string language = "";

    public int openedRandomCellCount;

    public string gameName = "";

    public Vector2 position;

    public Vector3 scale;

    public Vector2 offset;

    public float cellSize;

    // ---- a part of a hidden set's adventure --------------------------------------------------------------------

    public Adventure? adventure;

    public AdventurePart part;

    public int gameID;

    public int adventureCumulativeID;

    /// <summary>The part's place on the adventure's board, in cells.</summary>
    public int offsetX, offsetY;
}
