/*
 * Builds the shop's view once and then opens and closes it by fading and switching its node.
 * OpenShopPopup takes a new model, fills the texts and plays the opening clip; CloseShop gives the
 * scene back and plays the closing clip, whose last step switches the node off. IsOpen turns false
 * at the start of closing, so the shop can be opened again while it still fades. The rows must
 * have been given their models before OpenShopPopup, because the headings depend on which rows are
 * active.
 */
using System.Collections;
using System.Numerics;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>The shop: a market stall with offers, coins, rockets and extras in one scrolling list.</summary>
public sealed class ShopPopupScript : SceneSingleton<ShopPopupScript>
{
    private const float ClaimDelay = 0.25f;

    public readonly ShopRows rows = new();
    public readonly Animator animator = new();
    public readonly BrioText coinText = new();

    private readonly BrioText titleText = new(Look.Title.In(Look.White)) { Wrap = false };
    private readonly NewShopController _list = new();
    private Node _panel = null!, shopButtonTransform = null!, titleTextTransform = null!, closeButtonTransform = null!;
    /// <summary>
    /// Set by the first opening, so that the narrow-screen correction is made only once.
    /// </summary>
    private bool initialized;

    public ShopPopupModel model { get; private set; } = new();

    /// <summary>False from the moment that it begins to close.</summary>
    public bool IsOpen { get; private set; }

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(new Backdrop(14));
        Node.Add(new Node("Tint", Rect.Fill) { new Shape(new Fill(Look.Set.Header.Mix(Look.Ink, 0.4f).Faded(0.72f), Look.Set.Bottom.Faded(0.6f))) });
        // As high as the screen allows.
        Node.Add(_panel = new Node("Panel", new(new(0.5f, 0), new(0.5f, 1), new(0.5f), new(0, -52), new(690, -160)))
        {
            // The order matters: the awning comes after the list, so that rows scroll away beneath
            // it.
            new Panel(),
            new Node("List", Rect.Fill) { _list },
            Awning.Make(),
        });
        // Only now, because Fill adds to the list's own node, which it gets by being placed in the
        // panel.
        _list.Fill(rows);
        Node.Add(titleTextTransform = new Node("Title", Rect.OnScreenTop(250, 92, 250, 84)) { Awning.Sign(), titleText, Awning.SignSize() });
        Node.Add(shopButtonTransform = new Node("Coins", Rect.OnScreenTop(24, 26, 200, 64).PivotedAt(0, 0.5f))
        {
            new CoinBar(coinText) { ShowsPlus = false },
        });
        Node.Add(closeButtonTransform = new Node("Close", Rect.OnScreenTop(654, 22, 72, 72))
        {
            new BrioButton(new ButtonStyle(Look.Paper, Look.SecondInk), CloseShop) { LineIcon = "close", IconSize = 38 },
        });
        Node.Add(animator.Clip("ShopOpening", Opening).Clip("ShopClosing", Closing));
    }

    protected override void OnCreate() => instance = this;

    public void OpenShopPopup(ShopPopupModel model)
    {
        // Has to come before the node is switched on: a closing clip that is still running ends in
        // ShopClosingEvent, which would switch the reopened shop off.
        animator.Skip();
        this.model = model;
        IsOpen = Node.TakesTouches = Node.Active = true;
        titleText.SetText(model.titleText);
        _list.Show(model);
        // On a ratio below 1 the top parts' vertical positions shrink with it: at 0.8, -50 becomes
        // -40. Repeated at the next opening, it would become -32.
        if (!initialized && StandardNarrowScreenScript.GetRatio() is < 1 and var ratio)
        {
            foreach (var part in new[] { shopButtonTransform, titleTextTransform, closeButtonTransform })
                part.AnchoredPosition *= new Vector2(1, ratio);
        }
        initialized = true;
        SoundManager.instance.SlideIn();
        animator.Play("ShopOpening");
    }

    public void CloseShop()
    {
        if (!IsOpen) return;
        // Touches end at once, though the node stays active until the fade is over.
        IsOpen = Node.TakesTouches = false;
        Node.GetInParents<ShopCurtain>()!.ShowScene();
        SceneLogger.BackPressed();
        animator.Play("ShopClosing");
    }

    public void UpdateCoinText(int coinAmount) => coinText.SetText(BrioUtils.SeperateThausand(coinAmount));

    /// <summary>A routine: the shop closes, and what was bought is shown. The shop itself is switched off meanwhile, so another object runs it.</summary>
    public IEnumerator PurchaseCallback(ShopClaimAnimPopupModel claim)
    {
        CloseShop();
        // Until the claim is there, the back key would leave the level.
        var backKey = new BackKeyCatcher();
        // It hangs on the parent, because the shop's own node is switched off when the closing
        // clip ends.
        Node.Parent!.Add(backKey);
        yield return Wait.Seconds(ClaimDelay);
        backKey.Destroy();
        // The shop may have been destroyed during the wait; then there is no claim to show, and
        // the balances are just brought up to date.
        if (Destroyed) Balances.Show();
        else PopupManager.instance.OpenShopClaim(claim, model.shopButton);
    }

    /// <summary>The player has joined the club while the shop may be open.</summary>
    public void ProPurchaseCallback()
    {
        // Both rows are offered only to players outside the club. They are switched off directly,
        // as no new models are made here, and the headings must be worked out again afterwards.
        rows.proItem.Node.Active = rows.noadItem.Node.Active = false;
        _list.ShowSections();
        UpdateCoinText(PlayerPrefsManager.GetCoin());
    }

    public void ShopClosingEvent() => Node.Active = false;

    public void SetBannerDisable()
    {
        if (model.bannerStatus) Ads.Banner.Hide();
    }

    public void SetBannerEnable()
    {
        if (model.bannerStatus) Ads.Banner.Show();
    }

    /// <summary>
    /// Starts from transparent and slightly small each time, whatever the last clip left behind.
    /// The banner is hidden at the very start, and this reads the model, which must be set before
    /// the clip plays.
    /// </summary>
    private Tween Opening()
    {
        Node.Alpha = 0;
        _panel.Scale = new(0.96f);
        return new Sequence(Node)
            .At(0, SetBannerDisable)
            .At(0, Node.FadeTo(1, Look.DimTime))
            .At(0, _panel.ScaleTo(1, Look.PopupTime).Ease(Ease.OutBack));
    }

    /// <summary>
    /// The banner returns only after the fade. Switching the node off comes last, since the
    /// sequence runs on that node.
    /// </summary>
    private Tween Closing() => new Sequence(Node).Then(Node.FadeTo(0, Look.PopupCloseTime)).Then(SetBannerEnable).Then(ShopClosingEvent);
}
