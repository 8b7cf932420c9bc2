/*
 * Shows the free gifts as rows with a button each, and below them the bar and box of the day. Open
 * copies the counts from the model, builds the nodes, and starts a routine that unlocks the
 * buttons while an ad is ready. A tap stops that routine and shows an ad; success pays through the
 * gift's delegate, then ShowClaim reads the counts again, plays the gift and restarts the routine.
 * When the bar is full, OpenBox draws the prizes and hands them to InGameRewardedBoxPopup. The
 * flags _watching, isAnimFinished and Closing keep these steps from overlapping.
 */
using System.Collections;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Free gifts, each for one ad. Those of a day fill a bar, at whose end a box waits once a day.</summary>
public sealed class InGameRewardedPopupScript : Popup
{
    private const string Opening = "FreeGiftsPopupOpening", Leaving = "FreeGiftsPopupClosing";

    /// <summary>Game seconds.</summary>
    private const float AdCheckInterval = 2, ClaimTime = 3.2f;

    private const float FirstRow = 204, RowPitch = FreeGiftRow.Height + 18, BoxPartHeight = 176;

    private readonly BrioText headerText = new(Look.Title), infoText = new(Look.Small) { MaxLines = 2 }, progressText = new(Look.Heading.In(Look.Set.Tile));
    private readonly Bar progressBar = new(honey: true);
    private readonly List<FreeGiftRow> _rows = [];
    private Node closeGiftImage = null!, openGiftImage = null!, _shine = null!;
    private BrioButton _close = null!;
    private InGameRewardedPopupModel model = null!;
    private Routine? _buttonStatus;
    private Tween? _shake;
    /// <summary>
    /// Copied from the model by TakeCounts. The model is shared and refreshed by its helper, while
    /// this copy changes when the popup chooses to take it.
    /// </summary>
    private int currentProgress;
    private bool _boxOpened, _dimCloses;

    /// <summary>An ad has been asked for and has not answered.</summary>
    private bool _watching;

    /// <summary>False while a gift is being shown: the popup stays open then.</summary>
    private bool isAnimFinished = true;

    public override bool ClosesOnDimTap => _dimCloses;

    public override bool ClosesAtLevelEnd => true;

    private bool HasBox => model.totalProgress > 0;

    /// <summary>
    /// True from the moment the count reaches the total until the box is tapped: with a total of 5,
    /// a count of 5 or 6 will do.
    /// </summary>
    public bool BoxWaits => HasBox && currentProgress >= model.totalProgress && !_boxOpened;

    public void Open(InGameRewardedPopupModel model)
    {
        // Must come before Build, which takes the rows, the texts and the presence of a box from
        // the model.
        TakeCounts(model);
        Build();
        Appear(Opening, model.popupOpenSound);
        progressBar.Share = ShowCount();
        ShowBox();
        _buttonStatus = StartRoutine(CheckButtons(wait: false));
        Invoke(() => _dimCloses = true, 0.25f);
    }

    private void TakeCounts(InGameRewardedPopupModel model)
    {
        this.model = model;
        (currentProgress, _boxOpened) = (model.currentProgress, model.rewardClaim == 1);
    }

    private void Build()
    {
        // The day's part starts right below the last row, so the panel grows with the number of
        // gifts, and by BoxPartHeight if there is a box.
        var top = FirstRow + model.gifts.Count * RowPitch;
        var panel = Make("clapper-board", headerText, infoText, Opening, Leaving, top + (HasBox ? BoxPartHeight : 0) + 26);
        headerText.SetText(model.headerText);
        panel.Add(CloseButton.Make(Close).With(node => _close = node.Get<BrioButton>()!));
        foreach (var (type, amount, claim) in model.gifts)
        {
            var row = new FreeGiftRow(type, amount);
            panel.Add(new Node(type.ToString(), Rect.At(40, FirstRow + _rows.Count * RowPitch, 520, FreeGiftRow.Height)) { row });
            row.watchButton.text.SetText(model.freeText);
            row.watchButton.Click = () => Watch(row, claim);
            _rows.Add(row);
        }
        infoText.Node.Rect = Rect.At(40, top + 118, 520, 56);
        // Without a box these nodes are still made, but inactive, so ShowCount and ShowBox can set
        // them without asking.
        panel.Add(new Node("Day", Rect.At(40, top, 520, 120))
        {
            new Node("Count", Rect.At(0, 38, 112, 48)) { progressText },
            new Node("Bar", Rect.At(120, 47, 280, 30)) { progressBar },
            new Node("Shine", Rect.At(374, -30, 180, 180)) { new PrizeShine() }.Out(out _shine),
            new Node("OpenGift", Rect.At(404, 0, 120, 120)) { new Picture("icons/colour/gift-open") }.Out(out openGiftImage),
            new Node("Box", Rect.At(416, 12, 96, 96)) { new Picture("icons/colour/wrapped-gift"), new BrioButton(OpenBox) }.Out(out closeGiftImage),
        }.With(day => day.Active = infoText.Node.Active = HasBox));
    }

    // ---- the gifts ---------------------------------------------------------------------------------------------

    /// <param name="wait">The buttons stay locked for one interval first.</param>
    private IEnumerator CheckButtons(bool wait)
    {
        if (wait) yield return Wait.Seconds(AdCheckInterval);
        // Runs until it is stopped. Readiness can change while the popup is open, so the buttons
        // follow it at each interval.
        while (true)
        {
            SetWatchButtons(Ads.RewardedVideo.IsReady);
            yield return Wait.Seconds(AdCheckInterval);
        }
    }

    private void SetWatchButtons(bool usable)
    {
        foreach (var row in _rows) row.watchButton.Usable = usable;
    }

    private void Watch(FreeGiftRow row, Action claim)
    {
        // One ad at a time, and none while a gift is shown or the popup is leaving.
        if (_watching || !isAnimFinished || Closing) return;
        _watching = true;
        // Stopped before the buttons are locked; its next check could otherwise unlock them while
        // the ad is running.
        _buttonStatus?.Stop();
        SetWatchButtons(usable: false);
        Ads.RewardedInter.Show("ingame_rewarded_spin", result =>
        {
            _watching = false;
            var watched = result == RewardedAttemptResult.Success;
            // Paid even if the popup or the level has gone meanwhile.
            if (watched) claim.SafeInvoke();
            // From here on the popup itself is touched, which makes sense only while it is still
            // open.
            if (Closing || !Live) return;
            if (watched) StartRoutine(ShowClaim(row));
            else _buttonStatus = StartRoutine(CheckButtons(wait: true));
        });
    }

    private IEnumerator ShowClaim(FreeGiftRow row)
    {
        // A box that yesterday has earned still waits for its tap.
        if (!BoxWaits) TakeCounts(InGameRewardedPopupHelper.instance.SetInGameRewardedPopupModel());
        // The number changes at once, but the box and the info text wait until the bar has filled.
        progressBar.FillTo(ShowCount()).OnDone(ShowBox);
        // Close refuses while isAnimFinished is false, so the close button is locked along with
        // it; both come back after ClaimTime.
        _close.Usable = isAnimFinished = false;
        row.PlayClaim(ClaimTime);
        yield return Wait.Seconds(ClaimTime);
        _close.Usable = isAnimFinished = true;
        _buttonStatus = StartRoutine(CheckButtons(wait: false));
    }

    // ---- the day's box -----------------------------------------------------------------------------------------

    /// <returns>How full the bar is.</returns>
    private float ShowCount()
    {
        // Capped, so 7 gifts of 5 read "5/5" and fill the bar exactly. The cast keeps 2 of 5 at
        // 0.4 instead of 0, and HasBox avoids dividing by zero.
        var counted = Math.Min(currentProgress, model.totalProgress);
        progressText.SetText($"{counted}/{model.totalProgress}");
        return HasBox ? (float)counted / model.totalProgress : 0;
    }

    private void ShowBox()
    {
        // With a total of 5 and 3 taken, the text asks for 2 more. At zero or below it invites to
        // open the box, or says that the day is completed if that was done.
        var missing = model.totalProgress - currentProgress;
        infoText.SetText(missing > 0 ? model.infoText.Replace("%@", BrioUtils.SeperateThausand(missing))
            : BoxWaits ? LanguageScript.GiftboxOpenText
            : model.completedText);
        (closeGiftImage.Active, openGiftImage.Active, _shine.Active) = (!_boxOpened, _boxOpened, BoxWaits);
        // This method runs again after each claim and after the box is opened; stopping the old
        // loop keeps wiggles from piling up.
        _shake?.Stop();
        if (BoxWaits) _shake = Wiggle.Play(closeGiftImage, pause: 0.8f).LoopForEyes();
    }

    public void OpenBox()
    {
        if (!BoxWaits || Closing) return;
        // Set before the prizes are drawn, so BoxWaits turns false and another tap finds nothing
        // to open.
        _boxOpened = true;
        var coins = Draw(model.minCoinReward, model.maxCoinReward);
        var rockets = Draw(model.minRocketReward, model.maxRocketReward);
        var spins = Draw(model.minSpinReward, model.maxSpinReward);
        new InGameRewardedBoxPopup(model.rewardedPopupDay).BringOn(coins, rockets, spins, closeGiftImage);
        ShowBox();

        // The one added to the upper bound lets max itself be drawn: 5 to 10 asks for the range 5,
        // 11.
        static int Draw(int min, int max) => Dice.Range(min, max + 1);
    }

    // ---- closing -----------------------------------------------------------------------------------------------

    protected override void OnFocus(bool focused)
    {
        if (!focused || Clock.Now.Day == model.rewardedPopupDay) return;
        // What it shows is yesterday's.
        isAnimFinished = true;
        // Close would refuse in the middle of a gift, hence the flag set just before.
        Close();
    }

    public override void Close()
    {
        if (!isAnimFinished || !BeginClosing()) return;
        // Comes before Vanish is started, which it would otherwise stop as well.
        StopAllRoutines();
        model.stopGainSounds?.Invoke();
        model.popupCloseSound?.Invoke();
        StartRoutine(Vanish(Leaving));
    }
}
