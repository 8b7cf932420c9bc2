/*
 * Runs the club's sales screen. OnBuild makes the landscape, crown, header and close button; Open
 * stores the model and makes the panel from it. A purchase goes from BuyButtonOnClick to
 * IAPManager and returns through SubscriptionCallback, which runs the model's follow-up, logs the
 * result and closes on success. Texts, sounds and banner actions all come from the model, so Open
 * has to run before the buttons are of use.
 */
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Sells the club, by the week or with a free trial, on a screen of its own.</summary>
public sealed class ProPopupStandardScript : Popup
{
    public readonly PriceButton buyButton = new();

    private readonly Node _front = new("Front", Rect.Fill);
    private Node closeButton = null!;
    private Node? _panel;
    private ProPopupModel model = new();

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        buyButton.Click = BuyButtonOnClick;
        _front.Add(new Node("Light", Rect.OnScreen(145, -70, 460, 460)) { new Rays(0.45f, soft: true) });
        _front.Add(ShopCards.Icon("crown", Rect.OnScreen(285, 52, 180, 180)));
        var shadow = ProBGLoopController.Colours.Bottom.Faded(0.6f);
        _front.Add(new Node("Header", Rect.OnScreen(75, 240, 600, 76))
        {
            new BrioText(Look.ScreenTitle.In(Look.White), ProPopupHelper.ClubName) { Spacing = 3, Drop = new(shadow, 4) },
        });
        Node.Add(new Node("Background", Rect.Fill) { new ProBGLoopController() });
        Node.Add(_front);
        Node.Add(closeButton = new Node("Close", Rect.OnScreenTop(654, 22, 72, 72))
        {
            new BrioButton(new ButtonStyle(ProBGLoopController.Colours.Glass, Look.White), CloseButtonOnClick) { LineIcon = "close", IconSize = 38 },
        });
        Node.Add(animator.Clip("PopupOpen", Opening).Clip("closeProPopUp", () => Entrance.Close(_front, Node)));
    }

    public void Open(ProPopupModel model)
    {
        // A popup that has its panel keeps its first model; going on would stack a second panel
        // over it.
        if (_panel is not null) return;
        // The field is set first because MakePanel reads it.
        this.model = model;
        _front.Add(_panel = MakePanel());
        Appear("PopupOpen", model.popupOpenSound);
        model.popupSpesificOpenSound?.Invoke();
        Invoke(HideBanner, 0.35f);
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        model.popupCloseSound?.Invoke();
        // Without this, closing very early would lose the banner: closed at 0.05 seconds, it would
        // be shown at 0.3 and hidden again at 0.35. The cancel works because both calls name the
        // same method, which two separate lambdas would not do.
        CancelInvoke(HideBanner);
        Invoke(() => model.enableBanner.SafeInvoke(), 0.25f);
        StartRoutine(Vanish("closeProPopUp", 0.75f));
        // Takes back what Opening sets at the end of the entrance, so the screen no longer counts
        // as covering while it leaves.
        Node.Covers = false;
    }

    public void CloseButtonOnClick()
    {
        model.clickSound?.Invoke();
        // Logged here and not in Close, so that closing after a purchase is not counted as a
        // dismissal.
        Log("closed");
        Close();
    }

    public void BuyButtonOnClick()
    {
        model.clickSound?.Invoke();
        // Offline, the warning takes the place of the purchase, and no callback or log entry
        // follows.
        if (!ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP)) IAPManager.Buy(model.productId, SubscriptionCallback);
    }

    public void PrivacyButtonClicked()
    {
        model.clickSound?.Invoke();
        Services.Device.OpenLink(model.privacyURL);
    }

    public void SubscriptionCallback(IAPAttemptResult result)
    {
        // Every result but Succeeded is logged as an attempt and leaves the popup open for another
        // try.
        var bought = result == IAPAttemptResult.Succeeded;
        if (bought) model.afterPurchaseCallback.SafeInvoke();
        Log(bought ? "purchased" : "attempted");
        // The answer can arrive after the popup has been destroyed. The follow-up and the log
        // still run then, but there is nothing left to close.
        if (bought && !Destroyed) Close();
    }

    private void HideBanner() => model.disableBanner.SafeInvoke();

    private void Log(string status) =>
        Analytics.LogEvent(model.popupType.ToString(), new("screen", model.popupOpenScene.ToString()), new("status", status));

    private Tween Opening()
    {
        closeButton.Alpha = 0;
        // Covers is set only after the entrance, as the screen does not fill its place before
        // that. The close button starts to fade in at 0.5 seconds and is fully there at 0.8.
        return new Sequence(Node).Then(Entrance.Open(_front, Node)).Then(() => Node.Covers = true).At(0.5f, closeButton.FadeTo(1, 0.3f));
    }

    private Node MakePanel()
    {
        var trial = model.popupType == ProPopupType.trial_pro_popup;
        var price = IAPManager.GetPriceText(model.productId);
        // The trial's text stands alone, while the weekly offer reads like "$6 / WEEKLY".
        buyButton.Text = trial ? model.buyText : $"{price} / {model.buyText}";
        // With a trial the feature list ends at 440 + 165 = 605, just above the trial's terms at
        // 616. Without one it runs to 640, over the place of the terms, which are inactive then.
        return new("Panel", Rect.OnScreen(30, 380, 690, 924))
        {
            new Panel(),
            ShopCards.Text("Benefits", Rect.At(40, 26, 610, 44), new(Look.Heading, model.benefitsText), Look.Heading),
            Daily(40, "coins-2", model.coinAmountText, model.coinText),
            Daily(353, "rocket", model.rocketAmountText, model.rocketText),
            Benefit(40, "no-ads", BrioUtils.Upper(model.noadText)),
            Benefit(249, "crown", model.badgeText),
            Benefit(458, "framed-picture", model.backgroundText),
            new Node("Features", Rect.At(25, 440, 640, trial ? 165 : 200)) { new ScrollArea(Features(compact: trial)) },
            ShopCards.Text("TrialInfo", Rect.At(40, 616, 610, 40), new(Look.Body, model.trialInfoText), Look.Heading.At(29).In(Look.Done))
                .With(node => node.Active = trial),
            new Node("Buy", Rect.At(65, 668, 560, 108)) { buyButton },
            new Node("Terms", Rect.At(40, 800, 610, 100)) { new BrioText(Look.Least, model.subsText.Replace("%@", price)) { Shrink = 0.9f } },
        };
    }

    /// <summary>
    /// Two of these fill the row: 40 + 297 = 337, a gap of 16, then 353 + 297 = 650.
    /// </summary>
    private Node Daily(float x, string icon, string amount, string name) => new("Daily", Rect.At(x, 96, 297, 136))
    {
        new Shape(Look.Row, 32),
        ShopCards.Icon(icon, Rect.At(18, 26, 110, 92)),
        ShopCards.Text("Amount", Rect.At(140, 24, 144, 52), new(Look.Title, amount), Look.Title, Align.Start),
        ShopCards.Text("Name", Rect.At(140, 76, 144, 36), new(Look.Small, name), Look.Small, Align.Start),
        ShopCards.Tag(new(Look.Least, model.dailybadgeText), 40),
    };

    /// <summary>
    /// Three of these span the same width, from 40 to 458 + 192 = 650, with gaps of 17.
    /// </summary>
    private static Node Benefit(float x, string icon, string name) => new("Benefit", Rect.At(x, 252, 192, 168))
    {
        new Shape(Look.Row, 32),
        ShopCards.Icon(icon, Rect.At(54, 16, 84, 84)),
        new Node("Name", Rect.At(10, 104, 172, 56)) { new BrioText(Look.Heading.At(22), name) { Shrink = 1 } },
    };

    /// <param name="compact">The lines stand closer, to leave room for the trial's terms.</param>
    private Node Features(bool compact)
    {
        var list = new Node("Content") { new Column { Stretch = true, Padding = new(40, 0) }, new SizeToContent { Width = false } };
        list.Add(Line(model.featureText, Look.Heading.At(26)));
        string[] features = [model.coinInfoText, model.noadInfoText, model.badgeInfoText, model.backgroundInfoText];
        for (var i = 0; i < features.Length; i++) list.Add(Line($"{i + 1}) {features[i]}", Look.Small));
        if (model.arabicControl && model.privacyURL.Length > 0)
            list.Add(Line(model.privacyNormalText, Look.Heading.At(26).In(Look.Set.Tile)).With(node => node.Add(new BrioButton(PrivacyButtonClicked))));
        return list;

        // The heading and four features match the height given in MakePanel: 5 × 33 = 165 with a
        // trial, 5 × 40 = 200 without. The privacy line makes a sixth, which is reached by
        // scrolling. A change to either height needs the other to follow.
        Node Line(string text, TextStyle style) => ShopCards.Text("Line", Rect.Centre(0, compact ? 33 : 40), new(style, text), style, Align.Start);
    }
}
