/*
 * Lists the words a level has brought and pays out the bank's coins. AddWord fills the list before
 * Open hands over the model, which carries the texts, the coin amount and the callbacks for
 * emptying, paying and saving. Both buttons end in GiveReward: collecting pays the plain amount, a
 * watched video twice that. claimControl is never set back, so an instance pays at most once.
 * Close is reached by the cross, by GiveReward's timer or by a caller.
 */
using System.Collections;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>The bank of extra words: what the level has brought, and the coins that all words together are worth, double for a video.</summary>
public sealed class HippoExtraWordPopupScript : Popup
{
    private const string Opening = "HippobankPopupOpening", Leaving = "HippobankPopupClosing";

    /// <summary>
    /// The button row hangs on it: 700 - 132 = 568, which is 20 below the end of the coin row at
    /// 484 + 64 = 548.
    /// </summary>
    private const float Height = 700;

    private readonly BrioText headerText = new(Look.Title), headerInfoText = new(Look.Body.In(Look.SecondInk)), coinText = new(Look.Title);
    private readonly BrioButton watchAdButton = new(Look.Secondary), collectButton = new(Look.Primary);

    /// <summary>The level's words; a second child marks one that isn't paid yet.</summary>
    private readonly Node extraWordContent = new("Words", Rect.Top(0))
    {
        new Grid { Cell = new(160, 44), Gap = new(12), Padding = new(0, 8), Columns = 3, Along = 0.5f },
    };

    private readonly List<string> _words = [];
    private Node coinImage = null!;
    private HippoPopupModel _model = new();

    /// <summary>It has paid.</summary>
    private bool claimControl;

    /// <summary>A video has been asked for and has not answered.</summary>
    private bool _watching;

    public override bool ClosesAtLevelEnd => true;

    protected override void OnBuild()
    {
        var panel = Make("hippopotamus", headerText, headerInfoText, Opening, Leaving, Height);
        panel.Add(CloseButton.Make(CloseButtonOnClick));
        panel.Add(new Node("List", Rect.At(40, 308, 520, 164)) { new ScrollArea(extraWordContent), extraWordContent });
        panel.Add(new Node("Coins", Rect.At(40, 484, 520, 64))
        {
            new Row { Gap = 14, Along = 0.5f }, Inline.Icon("coin", 60).Out(out coinImage), new Node("Count") { coinText, new SizeToContent() },
        });
        panel.Add(new Node("Buttons", Rect.At(40, Height - 132, 520, 88))
        {
            new Row { Gap = 20, Along = 0.5f },
            new Node("Watch", Rect.Centre(250, 88)) { watchAdButton },
            new Node("Collect", Rect.Centre(250, 88)) { collectButton },
        });
        watchAdButton.Click = WatchAdButtonClicked;
        collectButton.Click = CollectButtonClicked;
    }

    /// <param name="paid">The bank has paid for it before.</param>
    public void AddWord(string word, bool paid)
    {
        _words.Add(word);
        var row = new Node("ExtraWord", Rect.Centre(160, 44))
        {
            new Node("ExtraWordText", Rect.Fill) { new Shape(Look.Row, Shape.Pill), new BrioText(Look.Small, word) { MaxLines = 1 } },
        };
        // The mark must stay the row's second and last child, because GiveReward finds unpaid rows
        // by their having exactly two.
        if (!paid) row.Add(new Node("Unpaid", new(new(1), new(1), new(0.5f), new(-8, -6), new(26))) { new Picture("icons/colour/coin") });
        extraWordContent.Add(row);
        // Measured anew after each word, so that the scrolled height matches the rows; three cells
        // and two gaps take 3 * 160 + 2 * 12 = 504 of the 520.
        extraWordContent.Size = extraWordContent.Size with { Y = extraWordContent.Get<Grid>()!.Measure(520).Y };
    }

    public void Open(HippoPopupModel model)
    {
        _model = model;
        Appear(Opening, model.popupOpenSound);
        headerText.SetText(LanguageScript.ExtraWordsHeader);
        headerInfoText.SetText(model.headerInfoText);
        coinText.SetText(BrioUtils.SeperateThausand(model.coinAmount));
        watchAdButton.text.SetText(model.watchText);
        collectButton.text.SetText(model.collectText);
        // An empty bank leaves nothing to pay, so both ways to GiveReward are hidden and the popup
        // just lists the words.
        watchAdButton.Node.Active = collectButton.Node.Active = model.coinAmount > 0;
        // Asks at once and then every 3 seconds; the routine ends with the first ready video or
        // once the bank has paid.
        StartRoutine(LookForVideo());
    }

    /// <summary>The button for double coins is greyed until there is a video to see.</summary>
    private IEnumerator LookForVideo()
    {
        while (!claimControl && !(watchAdButton.Usable = Ads.RewardedVideo.IsReady)) yield return Wait.Seconds(3);
    }

    public void WatchAdButtonClicked()
    {
        if (claimControl || _watching || Closing) return;
        _model.clickSound?.Invoke();
        _watching = true;
        Ads.RewardedVideo.Show("hippo", result =>
        {
            _watching = false;
            // The earlier search ended when it found a video, so a failed attempt has to start a
            // new one.
            if (result == RewardedAttemptResult.Success) GiveReward(2, "hippo_rewarded");
            else if (Live) StartRoutine(LookForVideo());
        });
    }

    public void CollectButtonClicked()
    {
        // Collecting waits for a pending video: paying now would set claimControl, and the video's
        // double reward would then be dropped.
        if (_watching || Closing) return;
        _model.clickSound?.Invoke();
        GiveReward(1, "hippo_normal");
    }

    /// <summary>Pays once; the bank is empty from then on. A video's answer may come after the popup has gone.</summary>
    private void GiveReward(int times, string mode)
    {
        if (claimControl) return;
        claimControl = true;
        _model.resetHippo?.Invoke();
        // The amount was read when the model was built, so emptying the bank beforehand doesn't
        // touch it: 7 coins pay 7, or 14 after a video.
        _model.coinAnimation?.Invoke(coinImage, times * _model.coinAmount, mode);
        _model.saveLoadAction?.Invoke(_words);
        if (!Live) return;
        watchAdButton.interactable = collectButton.interactable = false;
        foreach (var row in extraWordContent.Children)
            if (row.Children is [_, var mark]) mark.Destroy();
        Invoke(Close, 2);
    }

    private void CloseButtonOnClick()
    {
        // After payment the cross does nothing; the close that GiveReward has timed takes over.
        if (!claimControl) Close();
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        _model.popupCloseSound?.Invoke();
        // Called as closing starts, ahead of the leaving animation.
        _model.afterCloseCallback?.Invoke();
        StartRoutine(Vanish(Leaving));
    }
}
