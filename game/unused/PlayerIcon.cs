using Lumo;

/// <summary>A player without a picture: the first letter of the name on a colour.</summary>
public sealed class PlayerIcon : Component
{
    private readonly Shape bg = new(Look.Set.Tile, Shape.Pill);
    private readonly BrioText letter = new(Look.Title.In(Look.White));
    private string deviceName = "";

    protected override void OnBuild()
    {
        Node.Add(bg);
        Node.Add(new Node("Letter", Rect.Fill.Inset(8)) { letter });
    }

    public void SetBGColor(string hex) => bg.Fill = BrioUtils.HexToColor(hex, Look.Set.Tile);

    /// <summary>Shows a text's first letter.</summary>
    public void SetLetter(string text) => letter.SetText(System.Globalization.StringInfo.GetNextTextElement(text));

    public void SetName(string name)
    {
        deviceName = name;
        SetLetter(name);
    }

    public string GetName() => deviceName;
}
