/*
 * Shows the quest from a DailyQuestPopupModel and handles its two buttons. Open builds the nodes,
 * fills them through ShowQuest and PutGift, and swaps in the claim button if the target is
 * reached. A claim pays, then either closes the popup for the day or, in an endless quest, takes a
 * fresh model and shows the next round in the same popup. A timer ends it at midnight. As that can
 * fall into a claim, closeControl holds Close back and _dayOver remembers that it is still due.
 */
using System.Numerics;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Today's quest with its reward and its progress. It sends the player on, or pays once the target is reached.</summary>
public sealed class DailyQuestPopupScript : GoalPopup
{
    private const float Height = 740, FadeOpacity = 0.9f;

    /// <summary>Game seconds after a claim: until the reward's screen hides the next quest's coming, and until that can be started.</summary>
    private const float CoveredAfter = 1, StartAfter = 5.5f;

    public readonly BrioText progressText = new(Look.Heading.At(30)), rewardText = new(Look.ScreenTitle) { Align = Align.Start, Wrap = false };
    public readonly BrioButton startButton = new(Look.Primary), claimButton = new(Look.Primary);
    public readonly Bar progressBar = new(honey: true);
    public readonly Picture rewardImage = new();

    private DailyQuestPopupModel model = null!;
    private Node giftHolder = null!, gift = null!;
    private Tween? _fill;

    /// <summary>
    /// Set by the first claim and not cleared afterwards, so a further click on the claim button
    /// pays nothing; after a repeat the start button takes over.
    /// </summary>
    private bool claimControl;

    /// <summary>A repeat is being handed over: the popup stays until its box stands.</summary>
    private bool closeControl;

    /// <summary>
    /// Midnight has passed: a repeat no longer reopens the scene's button, and a Close that was
    /// held back is made up for once the new box stands.
    /// </summary>
    private bool _dayOver;

    public void Open(DailyQuestPopupModel newModel)
    {
        model = newModel;
        // Comes before ShowQuest and PutGift, which write into the nodes made here.
        Build();
        model.openIcon.SafeInvoke();
        Appear("DailyQuestOpening", SoundManager.instance.SlideIn);
        ShowQuest();
        PutGift();
        if (model.IsComplete) Swap(startButton, claimButton);
        SetBanner(shown: false);
        var timer = new TimerController { timerText = timerText, timeFormat = TimeFormat.WATCH };
        Node.Add(timer);
        timer.StartTimer(Clock.Now.Date.AddDays(1), SetTimerAction);
        // The menu and the end-of-level screen show their quest button only once this is set.
        StandardPlayerPrefsManager.SetFirstDailyPopupShown(1);
    }

    private void Build()
    {
        var panel = MakePanel(DailyQuestUtils.Icon, "DailyQuestOpening", "DailyQuestClosing", Height);
        panel.Add(new Node("Progress", Rect.At(48, 310, 504, 48)) { progressBar, new Node("Count", Rect.Fill) { progressText } });
        panel.Add(new Node("Reward", Rect.At(48, 388, 504, 184))
        {
            new Shape(Look.Row, Look.CardRadius),
            new Node("Icon", Rect.At(232, 48, 88, 88)) { rewardImage },
            new Node("Amount", Rect.At(334, 52, 154, 80)) { rewardText },
        });
        panel.Add(Button(128, 344, startButton, Height).With(static node => node.Name = "Start"));
        // Lies on the same spot as the start button, so only one of them may be visible; Swap
        // changes them over.
        panel.Add(Button(128, 344, claimButton, Height).With(static node => node.Name = "Claim").Hidden());
        panel.Add(giftHolder = new("GiftHolder", Rect.At(88, 404, 150, 150 * GiftBox.Shape.Y / GiftBox.Shape.X)));
        (startButton.Click, claimButton.Click) = (OnStartButtonClicked, OnClaimButtonClicked);
    }

    /// <summary>
    /// Runs at the opening and again after a repeat, so it stops the earlier fill before it sets
    /// the bar back.
    /// </summary>
    private void ShowQuest()
    {
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        startButton.text.SetText(model.startText);
        claimButton.text.SetText(model.claimText);
        rewardImage.Path = "icons/colour/" + PrizeCard.IconOf(model.rewardType);
        rewardText.SetText(PrizeCard.AmountText(model.rewardType, model.rewardAmount));
        progressText.SetText($"{Math.Min(model.currentProgress, model.totalProgress)}/{model.totalProgress}");
        _fill?.Stop();
        progressBar.Share = Share(model.previousProgress);
        // The count is stored as shown only after the bar has filled, so that the next popup
        // animates from there.
        _fill = new Sequence(Node).Rest(0.5f).Then(progressBar.FillTo(Share(model.currentProgress))).Then(DailyQuestUtils.StorePopupPreviousCounts);

        // 5 of 20 gives 0.25 and 23 of 20 gives 1; the divisor is at least 1, so a target of 0
        // can't divide by zero.
        float Share(int count) => Math.Clamp((float)count / Math.Max(1, model.totalProgress), 0, 1);
    }

    /// <summary>
    /// Takes the colour from the model held at this moment, so a box put after a repeat shows the
    /// new round's.
    /// </summary>
    private void PutGift() => giftHolder.Add(gift = new("Gift", Rect.Fill) { new GiftBox(BoxMaterialSet.Of(model.boxColor)) });

    /// <summary>One button takes the other's place; neither answers meanwhile.</summary>
    private void Swap(BrioButton going, BrioButton coming)
    {
        going.interactable = coming.interactable = false;
        // Takes 1.1 game seconds: 0.7 until the old button is gone, 0.4 for the new one to grow
        // from nothing.
        new Sequence(Node).Rest(0.25f).Then(going.Node.ScaleTo(1.1f, 0.2f)).Then(going.Node.ScaleTo(0, 0.25f))
            .Then(() => (going.Node.Active, coming.Node.Active, coming.Node.Scale) = (false, true, default))
            .Then(coming.Node.ScaleTo(1.1f, 0.2f)).Then(coming.Node.ScaleTo(1, 0.2f))
            .Then(() => coming.interactable = true);
    }

    public void OnStartButtonClicked()
    {
        SoundManager.instance.Click();
        // The player may leave even if the next box hasn't landed yet.
        closeControl = false;
        if (!model.isSceneMenu) Close();
        model.startButtonAction();
    }

    // ---- the claim ---------------------------------------------------------------------------------------------

    /// <summary>Pays and moves the quest on in one frame, so that no end of the program comes between.</summary>
    public void OnClaimButtonClicked()
    {
        if (claimControl || Closing) return;
        claimControl = closeControl = true;
        claimButton.interactable = false;
        SoundManager.instance.Click();
        Analytics.LogEvent("daily_quest_claim", new EventParam("type", model.type.ToString()));
        var repeats = StartRepeat();
        // The model is still the finished round's, as it must be here: StartRepeat has already put
        // the next round's reward into DailyQuestUtils.
        RewardAnimationController.instance.Animate([(model.rewardType, model.rewardAmount)], model.dayOfWeek.ToString(), CoinIncreaseSource.DailyQuest,
            customShopButton: null, currencyIncreaseEnable: true, model.boxColor, gift, repeats ? RevealNewBox : null, FadeOpacity);
        if (!repeats)
        {
            model.afterClaimCallBack.SafeInvoke();
            StandardPlayerPrefsManager.SetDailyQuestClaimStatus(1);
            // Releases the hold taken above, or the delayed Close would be refused.
            closeControl = false;
            Invoke(Close, 0.5f);
            return;
        }
        model = DailyQuestPopupHelper.SetDailyQuestPopupModel();
        Invoke(ShowQuest, CoveredAfter);
        Invoke(() => { if (!_dayOver) model.openIcon(); }, CoveredAfter);
        // The start button answers after about 6.6 seconds, 5.5 here and 1.1 in Swap.
        Invoke(() => Swap(claimButton, startButton), StartAfter);
    }

    /// <returns>False: this was the day's last reward.</returns>
    private static bool StartRepeat()
    {
        if (!DailyQuestUtils.IsEndless) return false;
        DailyQuestUtils.ResetDailyQuestProgress();
        StandardPlayerPrefsManager.SetDailyQuestRepeatCount(StandardPlayerPrefsManager.GetDailyQuestRepeatCount() + 1);
        // Loaded after the repeat count is raised, because target and reward grow with it: a base
        // of 20 words and a multiplier of 1.5 make 30 in the first repeat.
        return DailyQuestUtils.DailyQuestControl(PlayerPrefsManager.GetLevel());
    }

    /// <summary>The next box appears in the middle of the screen and flies to its place.</summary>
    private void RevealNewBox()
    {
        if (Closing) return;
        SoundManager.instance.DailyGift();
        gift.Destroy();
        PutGift();
        (gift.Position, gift.Scale) = (default, default);
        // The box swells to twice its size, then flies and shrinks from 0.5 seconds on; the hold
        // ends at 1.25, when the shrinking, over at 1.1, is done.
        new Sequence(gift).Then(gift.ScaleTo(2.2f, 0.25f)).Then(gift.ScaleTo(2, 0.25f))
            .At(0.5f, () => StandartAnims.BezierMove(gift, 0.65f, giftHolder, new Vector2(0, -2)))
            .At(0.5f, gift.ScaleTo(1, 0.6f))
            .At(1.25f, () =>
            {
                closeControl = false;
                if (_dayOver) Close();
            });
    }

    // ---- closing -----------------------------------------------------------------------------------------------

    private void SetTimerAction()
    {
        // Set before Close, which may be refused during a claim; RevealNewBox then reads it and
        // closes.
        _dayOver = true;
        Close();
    }

    public override void Close()
    {
        // closeControl is tested first, so a refused call doesn't begin the closing and a later
        // one can still succeed.
        if (closeControl || !BeginClosing()) return;
        SoundManager.instance.SlideOut();
        SetBanner(shown: true);
        StartRoutine(Vanish("DailyQuestClosing"));
    }
}
