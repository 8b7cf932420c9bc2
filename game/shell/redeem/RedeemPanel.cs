/*
 * Takes a code in one section and shows the gift in another, of which only one is visible. The
 * code goes to RedeemController, which answers by calling ShowWaiting, ShowError, ShowGift or
 * ShowCoins. A gift hides the code section, and no method here brings it back. Both the collect
 * button and the close button end in Close, which runs what the gift left in _afterGift.
 */
using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>Over the settings: takes a code, and then shows what it has granted. It can be closed at any moment.</summary>
public sealed class RedeemPanel : Popup
{
    private const float Height = 580;

    /// <summary>
    /// Letters are turned into capitals while typing. The field takes more characters than the six
    /// of a code that is sent; the controller checks the length, after comparing with the refund
    /// code.
    /// </summary>
    public readonly TextField input = new(LanguageScript.RedeemPlaceholder)
    {
        MaxLength = 12, Filter = static c => c <= ' ' ? '\0' : char.ToUpperInvariant(c),
    };

    public readonly BrioText errorText = new(Look.Small.In(Look.News)) { MaxLines = 1 };
    public readonly BrioText giftText = new(Look.Body.In(Look.SecondInk)), amountText = new(Look.Title);
    public readonly BrioButton okButton = new(Look.Primary) { Text = LanguageScript.OKText };
    public readonly BrioButton collectButton = new(Look.Primary) { Text = LanguageScript.CollectText };

    private readonly Picture _giftIcon = new();
    private Node _codeSection = null!, _giftSection = null!, _waiting = null!;
    /// <summary>
    /// Kept so that the next error can stop the fading of the one before.
    /// </summary>
    private Routine? _error;

    /// <summary>What a gift needs once the player has seen it, whether it is collected or the panel is closed.</summary>
    private Action? _afterGift;

    protected override void OnBuild()
    {
        AddPanel(new Node("Panel", Rect.OnScreen(75, 390, 600, Height))
        {
            new Panel("ticket"),
            new Node("Header", Rect.At(48, 124, 504, 56)) { new BrioText(Look.Title, LanguageScript.RedeemHeader) { MaxLines = 1 } },
            new Node("CodeSection", Rect.Fill)
            {
                new Node("Instruction", Rect.At(48, 186, 504, 80)) { new BrioText(Look.Body.In(Look.SecondInk), LanguageScript.RedeemInstruction) },
                new Node("Input", Rect.At(60, 280, 480, 88)) { input },
                new Node("Error", Rect.At(60, 384, 480, 44)) { errorText }.Hidden(),
                Button(158, 284, okButton, Height),
                new Node("Waiting", Rect.At(110, Height - 132, 380, 88)) { new Shape(Look.Set.Tile, Shape.Pill), new LoadingCircle() }.Out(out _waiting),
            }.Out(out _codeSection),
            new Node("GiftSection", Rect.Fill)
            {
                new Node("GiftText", Rect.At(48, 186, 504, 80)) { giftText },
                new Node("Gift", Rect.At(60, 276, 480, 140))
                {
                    new Row { Gap = 20, Along = 0.5f },
                    new Node("Icon", Rect.Centre(140, 140)) { _giftIcon },
                    new Node("AmountText") { amountText, new SizeToContent() },
                },
                Button(158, 284, collectButton, Height),
            }.Out(out _giftSection).Hidden(),
            CloseButton.Make(Close),
        }, "PopupOpen", "PopupClose");
        okButton.Click = () => RedeemController.instance.Redeem(input.Text);
        // The Enter key works even while okButton is hidden; Redeem itself returns at once while
        // an answer is awaited.
        input.Entered = RedeemController.instance.Redeem;
        input.Escaped = Close;
    }

    public void Open()
    {
        Appear("PopupOpen", sound: null);
        // The controller outlives the panel, so a code sent from an earlier one may still be
        // waiting for its answer.
        ShowWaiting(RedeemController.instance.IsWaiting);
        input.Focus();
    }

    public void ShowWaiting(bool waiting) => (_waiting.Active, okButton.Node.Active) = (waiting, !waiting);

    public void ShowError(string text)
    {
        // Otherwise the earlier routine would fade and hide the new text too soon.
        _error?.Stop();
        _error = StartRoutine(ErrorText(text));
        if (_codeSection.Active) input.Focus();
    }

    private IEnumerator ErrorText(string text)
    {
        errorText.SetText(text);
        (errorText.Node.Active, errorText.Node.Alpha) = (true, 1);
        yield return Wait.Seconds(2);
        // Fades in about 0.3 seconds: a frame of 0.03 seconds takes away 0.1. Math.Max stops at
        // exactly 0, which ends the loop.
        for (; errorText.Node.Alpha > 0; errorText.Node.Alpha = Math.Max(0, errorText.Node.Alpha - Clock.Delta / 0.3f)) yield return null;
        errorText.Node.Active = false;
    }

    /// <param name="afterwards">Called when the panel closes.</param>
    public void ShowGift(string icon, string text, Action? afterwards)
    {
        (_codeSection.Active, _giftSection.Active, amountText.Node.Active) = (false, true, false);
        _giftIcon.Path = "icons/colour/" + icon;
        giftText.SetText(text);
        // Added, not replaced: if the answer to an earlier code arrives while a gift is shown, the
        // actions of both run at closing.
        _afterGift += afterwards;
        collectButton.Click = Close;
    }

    /// <summary>Shows coins that have been paid already.</summary>
    public void ShowCoins(int coins)
    {
        // Must come first, since it hides the amount and makes the button close the panel; the
        // lines below undo both for coins.
        ShowGift("coins-3", LanguageScript.RedeemSucceedCoin, afterwards: null);
        amountText.Node.Active = true;
        amountText.SetText(BrioUtils.SeperateThausand(coins));
        collectButton.Click = () => StartRoutine(ClaimGiftThread(coins));
    }

    private IEnumerator ClaimGiftThread(int coins)
    {
        // A second tap during the flight would start another one.
        collectButton.Usable = false;
        MenuController.instance!.ShowCounterForCoinFlight();
        CoinAnimationController.instance.CreateDummyCoinAnim(Node, amount: 8, coins, "redeem", CoinIncreaseSource.Redeem,
            top: Node.Position + new Vector2(2, 3), angle: 30, Ease.Linear);
        yield return Wait.Seconds(1);
        // Does nothing more if the player has closed the panel during that second, as BeginClosing
        // then refuses.
        Close();
    }

    public override void Close()
    {
        // Lets only the first call through, so _afterGift can't run twice.
        if (!BeginClosing()) return;
        input.Leave();
        SoundManager.instance.Click();
        StartRoutine(Vanish("PopupClose"));
        _afterGift?.Invoke();
    }
}
