using Lumo;

/// <summary>One letter of the word that a clue card asks for: the mirror of a cell on the board.</summary>
public sealed class QuestionCardCell : Component
{
    public const float Side = 34;

    private readonly LetterBox _box = new();
    private Node _coin = null!;

    /// <summary>The cell on the board.</summary>
    public Cell cell = null!;

    public string Letter => _box.Letter;

    protected override void OnBuild()
    {
        Node.Add(_box);
        Node.Add(new Node("Coin", Rect.Centre(Side * 0.65f, Side * 0.65f)) { new Picture(Cell.CoinIcon) }.Hidden().Out(out _coin));
    }

    public void SetCellText(Cell board)
    {
        _box.Letter = board.letter;
        _coin.Active = false;
    }

    /// <summary>A bonus word's coin pops up in the empty box.</summary>
    public void EnableCoin(float delay)
    {
        if (Letter.Length > 0) return;
        _coin.Active = true;
        _coin.Scale = new(0);
        new Sequence(_coin).At(delay, _coin.ScaleTo(1.1f, 0.25f)).Then(_coin.ScaleTo(1, 0.25f));
    }
}
