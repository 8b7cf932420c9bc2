/*
 * Builds the popup's panel once, then redraws it from _progress, which must be set before OnBuild
 * since the thresholds decide how many markers there are. FillValue is the one source of
 * horizontal places: markers, notches, the bubble's arrow and the bar's fill all use it, so they
 * stay aligned. SetBar and SetLeftText only read the progress and can be run again whenever it
 * changes.
 */
using Lumo;

/// <summary>What the popup looks like.</summary>
public sealed partial class WeeklyEventProgressPopup
{
    private const float Height = 810, Left = 40, Width = 520;

    /// <summary>The share of the bar at which the last threshold stands; the others are spread evenly before it.</summary>
    private const float LastMarker = 0.9f;

    public readonly BrioButton claimButton = new(Look.Primary), continueButton = new(Look.Primary), closeButton = new(Look.Primary);
    public readonly WeeklyEventPrizePopup bubble = new();
    public readonly Bar progressBar = new(honey: true);
    public readonly BrioText cloverNumberText = new(new(Look.Least.Size, true, Look.HoneyInk)) { Align = Align.End, Wrap = false };
    public readonly List<WeeklyEventProgressClover> stages = [];

    private readonly Particles confetti = Confetti.Make(120);
    private Node congratzPopup = null!;

    protected override void OnBuild()
    {
        var panel = MakePanel(WeeklyEventTheme.Current.Icon, "PopupOpen", "PopupClose", Height);
        infoText.Node.Rect = Rect.At(48, 186, 504, 90);
        panel.Add(new Node("Bubble", Rect.At(Left, 286, Width, 156)) { bubble });
        // It lies over the bubble and most of the info text, so it starts hidden.
        panel.Add(congratzPopup = new Node("Congratulations", Rect.At(Left, 200, Width, 242))
        {
            new Shape(Look.Row, Look.CardRadius),
            new Node("Trophy", Rect.Centre(104, 104, 0, 54)) { new Picture("icons/colour/trophy") },
            new Node("Title", Rect.At(24, 126, Width - 48, 48))
            {
                new BrioText(Look.Heading, BrioUtils.Upper(LanguageScript.CongratulationsText)) { MaxLines = 1 },
            },
            new Node("Info", Rect.At(24, 176, Width - 48, 44)) { new BrioText(Look.Small, LanguageScript.EventCompleteText) },
        }.Hidden());
        panel.Add(new Node("Bar", Rect.At(Left, 562, Width, 36)) { progressBar, new Node("Count") { cloverNumberText } });
        for (var i = 0; i < _progress.Thresholds.Count; i++)
        {
            // The copy matters: a lambda that captured i itself would see its value after the
            // loop, not this marker's. With four thresholds the first marker stands at 0.225 of
            // the bar, x = 40 + 117 = 157.
            var (prize, x) = (i, Left + Width * FillValue(i));
            stages.Add(new(() => StartPreview(prize), () => _held = false));
            panel.Add(new Node("Marker", Rect.At(x - 38, 470, 76, 76)) { stages[i] });
            panel.Add(new Node("Notch", Rect.At(x - 1.5f, 562, 3, 36)) { new Shape(Look.Ink.Faded(0.16f)) });
            var threshold = BrioUtils.SeperateThausand(_progress.Thresholds[i]);
            panel.Add(new Node("Threshold", Rect.At(x - 50, 604, 100, 40)) { new BrioText(Look.Heading.At(28), threshold) });
        }
        AddButton(claimButton, LanguageScript.CollectText, OnClaimButtonClicked);
        AddButton(continueButton, LanguageScript.ContinueText, OnContinueButtonClicked);
        AddButton(closeButton, LanguageScript.CloseText, Close);
        panel.Add(new Node("Confetti", Rect.At(150, 260, 300, 200)) { confetti });

        void AddButton(BrioButton button, string text, Action click)
        {
            (button.Text, button.Click) = (text, click);
            // The three buttons share one place, so each starts hidden and no two should be shown
            // together.
            panel.Add(Button(128, 344, button, Height).Hidden());
        }
    }

    /// <summary>The share of the bar at which a threshold stands; 0 before the first.</summary>
    private float FillValue(int prize) => LastMarker * (prize + 1) / _progress.Thresholds.Count;

    /// <summary>
    /// The bubble's node is as wide as the bar, so the arrow's offset is counted from the middle: a
    /// share of 0.225 gives -143.
    /// </summary>
    private void OpenBubble(int prize) => bubble.Open(prize, _prizes[prize], Width * (FillValue(prize) - 0.5f));

    private void SetBar()
    {
        var (count, thresholds) = (_progress.Count, _progress.Thresholds);
        // Strictly below, so a count right on a threshold still belongs to the stretch that ends
        // there. With 20, 40, 60, 80 and a count of 30, next is 1 and the fill is halfway from
        // 0.225 to 0.45, about 0.34. From the last threshold on the bar is simply full, which also
        // keeps next within the list.
        var next = thresholds.Count(threshold => threshold < count);
        var fill = count >= thresholds[^1] ? 1 : float.Lerp(FillValue(next - 1), FillValue(next), _progress.WayTo(next));
        // The bar keeps its height for its round end, and shares out the rest.
        var height = progressBar.Node.Size.Y;
        // At a height of 36, a fill of 0.3375 is 175.5 units and becomes 139.5 / 484, about 0.29.
        // Small counts would turn negative, so any count above zero keeps at least a sliver.
        progressBar.Share = count == 0 ? 0 : Math.Max(0.001f, (fill * Width - height) / (Width - height));
        // On a threshold the same number already stands under the marker, and a very short fill
        // has no room for it.
        cloverNumberText.Node.Active = fill > 0.1f && !thresholds.Contains(count);
        // The right edge ends 12 units before the fill's end.
        cloverNumberText.Node.Rect = Rect.At(Width * fill - 74, 0, 62, height);
        cloverNumberText.SetText(BrioUtils.SeperateThausand(count));
        for (var i = 0; i < stages.Count; i++)
        {
            // Markers not yet reached are left as built; nothing here turns a marker back.
            if (!_progress.IsReached(i)) continue;
            if (_progress.IsTaken(i)) stages[i].GiftTaken();
            else stages[i].GiftReady();
        }
    }

    private void SetLeftText()
    {
        var left = BrioUtils.SeperateThausand(_progress.Thresholds[_progress.Prize] - _progress.Count);
        if (!BrioUtils.IsItWeirdLanguage() && !BrioUtils.IsItJaponic()) left = $"<b><size=38>{left}</size></b>";
        // Finished is asked first: with all prizes taken, Prize stays on the last one and
        // IsRewardReady is false, so the last text would show a remainder of zero or less.
        infoText.SetText(_progress.IsFinished ? ""
            : _progress.IsRewardReady ? LanguageScript.EventPrizeText
            : WeeklyEventTheme.Current.CollectText.Replace("%@", left));
    }
}
