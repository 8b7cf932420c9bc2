using System.Globalization;
using Lumo;

/// <summary>The menu's way to the level map, with how much the player has explored.</summary>
public sealed class ExplorerButtonScript(string icon, Action click) : Component
{
    public readonly DockButton button = new(icon, click);

    protected override void OnBuild() => Node.Add(button);

    /// <param name="name">What the button is called.</param>
    /// <param name="explored">How many levels have been played.</param>
    public void SetTexts(string name, int explored)
    {
        button.text.SetText(name);
        button.count.Text = explored.ToString(CultureInfo.InvariantCulture);
        button.count.Node.Active = explored > 0;
    }
}
