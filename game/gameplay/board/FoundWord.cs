using Lumo;
using v2Gameplay;

/// <summary>The strip that closes over a daily word once it is found.</summary>
public sealed class FoundWord : Component
{
    private readonly Label _text = new(Look.Heading.In(Look.White)) { Wrap = false };
    private readonly Shape _strip = new(Look.White, 16);

    protected override void OnBuild()
    {
        Node.Add(_strip);
        Node.Add(_text);
        Node.Add(new Animator().Clip("found", () => Node.ScaleTo(1, 0.25f).Ease(Ease.OutBack)).On("found", true, "found"));
    }

    /// <summary>Fits it to a word; it stays closed until the word is found.</summary>
    public void SetFoundWord(string wordStr, float cellSize)
    {
        _text.Text = wordStr;
        _text.Size = cellSize * 0.6f;
        _strip.Colour = GameController.SelectedLetterBGColor;
        Node.Size = new(wordStr.Length * cellSize, cellSize + 4);
        Node.Scale = new(0);
    }
}
