/*
 * Subclasses supply only the two changes, SetCount and ResetAll; the Set and Reset buttons both
 * lead through Apply, which runs the change and then opens the menu scene.
 */
using Lumo;

/// <summary>A testers' panel that sets a feature's count or forgets the feature, and then loads the menu anew.</summary>
/// <param name="counted">What the number in its field means.</param>
public abstract class CheatPanel(string icon, string title, string counted) : Popup
{
    /// <summary>
    /// Six ASCII digits at most and no sign, so typed input stays within 0 to 999999 and fits an
    /// int.
    /// </summary>
    public readonly TextField countField = new(counted) { MaxLength = 6, Filter = static c => char.IsAsciiDigit(c) ? c : '\0' };

    public override bool ClosesOnDimTap => true;

    protected abstract void SetCount(int count);

    protected abstract void ResetAll();

    protected override void OnBuild()
    {
        var panel = Make(icon, new(Look.Title, title), new(Look.Body), "Opening", "Closing");
        panel.Add(new Node("Count", Rect.At(48, 204, 504, 92)) { countField });
        panel.Add(Button(48, 240, new(Look.Secondary, () => Apply(ResetAll)) { Text = "Reset" }));
        panel.Add(Button(312, 240, new(Look.Coloured, SetClicked) { Text = "Set" }));
        panel.Add(CloseButton.Make(Close));
    }

    public void Open() => Appear("Opening", SoundManager.instance.SlideIn);

    private void SetClicked()
    {
        // Text that yields no number changes nothing and loads no scene; the field gets the focus
        // instead.
        if (ContentJson.Number(countField.Text) is { } count) Apply(() => SetCount(count));
        else countField.Focus();
    }

    private static void Apply(Action change)
    {
        // The change has to come first, so that the menu loads with it already made.
        change();
        BrioUtils.openScene(MenuScene.Name);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        countField.Leave();
        StartRoutine(Vanish("Closing"));
    }
}
