/*
 * Lays out a popup for a gift of coins and runs its two ways out; derived classes supply the icon
 * and the animation names. Open fills it from the model, whose delegates provide the sounds and
 * the coin flight. Collecting and closing both pass through BeginClosing and end in Leave, which
 * differs just in its waits. No coins are paid here, so payment must come before Open.
 */
using System.Collections;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Shows coins that have just been paid. Collecting lets them fly to the counter; closing it loses nothing.</summary>
public abstract class CoinGiftPopup(string icon, string opening, string closing) : Popup
{
    private const float Height = 690;

    private readonly BrioText headerText = new(Look.Title), contentText = new(Look.Body.In(Look.SecondInk));
    private readonly BrioText coinText = new(Look.ScreenTitle) { MaxLines = 1 };
    private readonly BrioButton collectButton = new(Look.Primary.Flat());
    private readonly PrizeShine shine = new();
    private Node coinImage = null!;
    private CoinGiftPopupModel model = null!;

    protected override void OnBuild()
    {
        var panel = Make(icon, headerText, contentText, opening, closing, Height);
        contentText.Node.Rect = Rect.At(48, 186, 504, 96);
        panel.Add(CloseButton.Make(Close));
        panel.Add(new Node("Shine", Rect.At(150, 232, 300, 300)) { shine });
        panel.Add(new Node("Coins", Rect.At(205, 280, 190, 190)) { new Picture("icons/colour/coins-3") }.Out(out coinImage));
        panel.Add(new Node("Amount", Rect.At(48, 466, 504, 72)) { coinText });
        panel.Add(new Node("Collect", Rect.At(130, Height - 132, 340, 88)) { collectButton });
        collectButton.Click = CollectButtonOnClick;
    }

    public void Open(CoinGiftPopupModel model)
    {
        this.model = model;
        Appear(opening, model.popupOpenSound);
        headerText.SetText(model.headerText);
        contentText.SetText(model.Content);
        coinText.SetText("+" + BrioUtils.SeperateThausand(model.value));
        collectButton.text.SetText(model.buttonText);
        model.openCallback.SafeInvoke();
    }

    public void CollectButtonOnClick()
    {
        // A second tap, or a close after a collect, stops here, so the flight starts once. The
        // screen is kept until Leave gives it back.
        if (!BeginClosing(keepsScreen: true)) return;
        model.clickSound?.Invoke();
        // The coins start from outside the panel, which fades while they fly.
        var start = new Node("Flight", Rect.Centre(0, 0));
        Node.Add(start);
        start.Position = coinImage.Position;
        model.coinClaimCallback.SafeInvoke(start);
        StartRoutine(Leave(panelStays: 0.5f, dimStays: 1.5f));
    }

    public override void Close()
    {
        if (!BeginClosing(keepsScreen: true)) return;
        // No coins fly on this way, so the counter is brought up to date directly.
        Balances.ShowCoins();
        StartRoutine(Leave(panelStays: 0, dimStays: 0));
    }

    private IEnumerator Leave(float panelStays, float dimStays)
    {
        model.popupCloseSound?.Invoke();
        shine.Enabled = false;
        // After a collect the panel starts to fade at 0.5 seconds and the screen is given back at
        // 2; after a close both happen without these waits.
        yield return Wait.Seconds(panelStays);
        animator.Play(closing);
        yield return Wait.Seconds(dimStays);
        GiveBackScreen();
        yield return Wait.Seconds(GoneAfter);
        // Comes last, because the node that the coins fly from is a child of this one.
        Node.Destroy();
    }
}
