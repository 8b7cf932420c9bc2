using Lumo;

/// <summary>The menu's way to the level map, with how much the player has explored.</summary>
public sealed class ExplorerButtonScript(string icon, Action click) : Component
{
    public readonly BrioButton button = new(click);

    public readonly BrioText voyageText = new(Look.Least.In(Look.Ink)) { MaxLines = 1 };

    /// <summary>How many levels have been played.</summary>
    public readonly Badge levelText = Badge.Count("");

    protected override void OnBuild()
    {
        Node.Add(button);
        Node.Add(new Node("Icon", Rect.Centre(70, 70, 0, 16)) { new Picture("icons/colour/" + icon) });
        Node.Add(new Node("Text", Rect.Bottom(36).Moved(0, 14)) { voyageText });
        Node.Add(new Node("Count", Rect.Centre(36, 36, 42, 43)) { levelText });
    }
}
