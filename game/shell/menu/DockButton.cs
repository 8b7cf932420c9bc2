using Lumo;

/// <summary>A button of the menu's dock: a colour icon over a name, and a number on its corner if there is one to tell.</summary>
public class DockButton(string icon, Action? click) : MenuButtonScript(click)
{
    public const float Width = 150, Height = 138;

    public readonly Badge count = Badge.Count("");

    protected override void OnBuild()
    {
        base.OnBuild();
        text.Style = Look.Least.In(Look.Ink);
        text.MaxLines = 1;
        Node.Add(new Node("Icon", Rect.Centre(70, 70, 0, 16)) { new Picture("icons/colour/" + icon) });
        Node.Add(new Node("Text", Rect.Bottom(36).Moved(0, 14)) { text });
        Node.Add(new Node("Count", Rect.Centre(36, 36, 42, 43)) { count }.Hidden());
    }
}
