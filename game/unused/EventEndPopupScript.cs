/*
 * Shows what an ended event pays and hands the coins out once. Open has to run before a claim,
 * because it stores the model whose texts are shown and whose coinAnimation pays. Claiming leads
 * to Close after a pause, and the close button leads there at once.
 */
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>A few coins at an event's end.</summary>
public sealed class EventEndPopupScript : Popup
{
    private const float Height = 620;

    public readonly BrioText headerText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk));
    public readonly BrioText coinText = new(Look.ScreenTitle) { Align = Align.Start };
    public readonly BrioButton collectButton = new(Look.Primary);

    /// <summary>
    /// Starts as an empty model and not as null, so that Close and the claim can read it even
    /// before Open has set one.
    /// </summary>
    private EventEndPopupModel model = new();
    private Node coinImage = null!;
    /// <summary>
    /// Set by the first claim and not cleared here, so one popup object pays at most once.
    /// </summary>
    private bool claimControl;

    protected override void OnBuild()
    {
        var panel = Make(WeeklyEventTheme.Current.Icon, headerText, infoText, "EventPopupOpening", "EventPopupClosing", Height);
        panel.Add(new Node("Coins", Rect.At(158, 310, 284, 144))
        {
            new Shape(Look.Row, Look.CardRadius),
            new Node("Icon", Rect.At(36, 22, 100, 100)) { new Picture("icons/colour/coins-2") }.Out(out coinImage),
            new Node("Amount", Rect.At(156, 32, 116, 80)) { coinText },
        });
        panel.Add(Button(158, 284, collectButton, Height));
        panel.Add(CloseButton.Make(Close));
        collectButton.Click = ClaimButtonOnClicked;
    }

    public void Open(EventEndPopupModel newModel)
    {
        model = newModel;
        Appear("EventPopupOpening", model.popupOpenSound);
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        collectButton.text.SetText(model.buyText);
        coinText.SetText(BrioUtils.SeperateThausand(model.coinAmount));
    }

    public void ClaimButtonOnClicked()
    {
        if (claimControl) return;
        claimControl = true;
        collectButton.Usable = false;
        model.coinAnimation.SafeInvoke(coinImage, model.coinAmount, "weekly_event_end");
        coinImage.PunchScale(new(0.2f), 0.5f);
        // The pause leaves the coins in view. If the player closes the popup meanwhile, the later
        // call ends at BeginClosing.
        Invoke(Close, 2);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        model.popupCloseSound?.Invoke();
        StartRoutine(Vanish("EventPopupClosing"));
    }
}
