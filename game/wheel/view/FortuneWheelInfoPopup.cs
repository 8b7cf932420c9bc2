/*
 * Shows the golden wheel's prizes as a table of picture, amount and chance. OnBuild lays out the
 * fixed parts, that is the panel, the column heads and the button; Open then plays the entrance,
 * writes the texts and adds one row component for each prize. The button calls Close, which plays
 * the exit.
 */
using Lumo;
using static FortuneWheelInfoPopupRewardScript;

/// <summary>Each prize of the golden wheel with its chance.</summary>
public sealed class FortuneWheelInfoPopup : Popup
{
    /// <summary>
    /// Row i starts at 282 + 80 * i and is 72 high, which leaves a gap of 8: row 2 covers 442 to
    /// 514.
    /// </summary>
    private const float Height = 920, RowsAt = 282, RowPitch = 80;

    private readonly BrioText _header = new(Look.Title), _info = new(Look.Body.In(Look.SecondInk));

    public readonly List<FortuneWheelInfoPopupRewardScript> rewardPlaceholders = [];

    private Node _panel = null!;

    public override bool ClosesOnDimTap => true;

    protected override void OnBuild()
    {
        _panel = Make("prize-wheel", _header, _info, "SpinInfoPopupOpening", "SpinInfoPopupClosing", Height);
        _panel.Rect = _panel.Rect.Moved(0, -30);
        _info.Node.Rect = Rect.At(48, 180, 504, 44);
        // Left edge, width and Cell are those of the rows in Open, so heads and columns line up;
        // change them together.
        var heads = new Node("Heads", Rect.At(40, RowsAt - 44, 520, 36));
        foreach (var (column, text) in new[] { LanguageScript.GiftText, LanguageScript.AmountText, LanguageScript.ChanceText }.Index())
            heads.Add(new Node("Head", Cell(column)) { new BrioText(Look.Small, text) });
        _panel.Add(heads);
        _panel.Add(Button(158, 284, new BrioButton(Look.Primary.Flat(), Close) { Text = LanguageScript.GotIt }, Height));
    }

    /// <param name="chances">In whole percent, one for each prize.</param>
    public void Open(WheelPrize[] prizes, int[] chances)
    {
        Appear("SpinInfoPopupOpening", SoundManager.instance.Click);
        _header.SetText(LanguageScript.GoldenWheelText);
        _info.SetText(LanguageScript.RewardText);
        // The arrays run in parallel: with fewer chances than prizes the index throws.
        foreach (var (i, prize) in prizes.Index())
        {
            var row = new FortuneWheelInfoPopupRewardScript();
            _panel.Add(new Node("Row", Rect.At(40, RowsAt + i * RowPitch, 520, RowPitch - 8)) { row });
            row.SetReward(prize, chances[i]);
            rewardPlaceholders.Add(row);
        }
    }

    public override void Close()
    {
        // When BeginClosing refuses, neither the sounds nor the exit animation start again.
        if (!BeginClosing()) return;
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("SpinInfoPopupClosing", 0.6f));
    }
}
