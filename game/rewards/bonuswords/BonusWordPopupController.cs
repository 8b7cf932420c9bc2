/*
 * Shows how far the current prize package is filled and hands over its gift box once enough stars
 * are in. Open sets the texts, bar and button from BonusWordController at each showing. The box,
 * and the button too when the bar is full, lead to OnGiftBoxButtonClicked, which brings on a
 * BonusWordGiftPopup and then closes this popup. Close also has PopupManager take the ring back
 * out of its raised layer.
 */
using Lumo;

/// <summary>Shows how many gems the box still needs, and gives it when the bar is full.</summary>
public sealed class BonusWordPopupController : Popup
{
    private const string Opening = "PopupOpen", Leaving = "PopupClose";
    private const float Height = 580;

    private readonly BrioText hippoText = new(Look.Title), congratsText = new(Look.Body.In(Look.SecondInk));
    private readonly BrioText progressText = new(Look.Heading.In(Look.Set.Tile));
    private readonly Bar progressBarImage = new(honey: true);
    private readonly BrioButton _next = new(Look.Primary.Flat());
    private Node rewardShine = null!, giftBox = null!;

    public override bool ClosesOnDimTap => true;

    /// <summary>
    /// Without a package the share is 0, so wherever this is true there is a package to give.
    /// </summary>
    private static bool Ready => BonusWordController.instance.GetShare() >= 1;

    protected override void OnBuild()
    {
        var panel = Make("gem-stone", hippoText, congratsText, Opening, Leaving, Height);
        // It ends above the ring, which stays in sight.
        panel.Rect = Rect.OnScreenBottom(75, 196, 600, Height);
        congratsText.Node.Rect = Rect.At(48, 186, 504, 96);
        panel.Add(CloseButton.Make(Close));
        panel.Add(new Node("Shine", Rect.At(382, 246, 220, 220)) { new PrizeShine() }.Out(out rewardShine));
        panel.Add(new Node("GiftBox", Rect.At(432, 296, 120, 120))
        {
            new Picture("icons/colour/wrapped-gift"), new BrioButton(OnGiftBoxButtonClicked),
        }.Out(out giftBox));
        panel.Add(new Node("Gem", Rect.At(48, 350, 52, 52)) { new Picture(Cell.CoinIcon) });
        panel.Add(new Node("Bar", Rect.At(112, 361, 304, 30)) { progressBarImage });
        panel.Add(new Node("Count", Rect.At(112, 308, 304, 48)) { progressText });
        panel.Add(new Node("Next", Rect.At(130, Height - 132, 340, 88)) { _next });
    }

    public void Open()
    {
        SoundManager.instance.Click();
        Appear(Opening, SoundManager.instance.SlideIn);
        var needed = BonusWordController.instance.GetBonusPackage()?.starCount ?? 0;
        hippoText.SetText(BrioUtils.Upper(LanguageScript.HippoText));
        congratsText.SetText(LanguageScript.ZeltaHippoText);
        progressBarImage.Share = BonusWordController.instance.GetShare();
        // Stars beyond the goal are cut off: 13 stars for a goal of 10 read 10/10. Without a
        // package it reads 0/0.
        progressText.SetText($"{Math.Min(PlayerPrefsManager.GetCurrentBonusProgress(), needed)}/{needed}");
        rewardShine.Active = Ready;
        _next.text.SetText(Ready ? LanguageScript.ClaimText : LanguageScript.ContinueText);
        _next.Click = Ready ? OnGiftBoxButtonClicked : Close;
        if (Ready) Wiggle.Play(giftBox, pause: 1).LoopForEyes();
    }

    public void OnGiftBoxButtonClicked()
    {
        // The ring stays full until the gift box pays, so a second tap while this popup leaves
        // would bring on another box.
        if (Closing) return;
        if (!Ready)
        {
            Wiggle.Play(giftBox);
            return;
        }
        new BonusWordGiftPopup().BringOn(BonusWordController.instance.GetBonusPackage()!, giftBox);
        Close();
    }

    public override void Close()
    {
        // The dim, the cross, the button and the gift can all lead here; only the call that begins
        // the closing goes on to the sounds and the ring's layer.
        if (!BeginClosing()) return;
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        PopupManager.instance.CloseBonusWordPopup();
        StartRoutine(Vanish(Leaving));
    }
}
