using System.Collections;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>The event's main screen: the clovers against the thresholds, the next prize, and its collection.</summary>
public sealed partial class WeeklyEventProgressPopup : WeeklyEventPopup
{
    /// <summary>Game seconds from the bubble's return until the button answers again.</summary>
    private const float EnableDelay = 1.2f;

    private readonly WeeklyEventProgress _progress = Data.Progress;

    /// <summary>The goods of each prize as the bubble shows them, and so as they are paid, whatever has changed since.</summary>
    private readonly List<(ItemType Type, int Amount)>[] _prizes = [.. Data.Progress.Thresholds.Select(static (_, prize) => WeeklyEventBox.GoodsOf(prize))];

    /// <summary>The prize that Collect pays, whichever one the bubble shows.</summary>
    private int prizeNumber;

    private bool _inGameOpened;

    /// <summary>The opening, a claim or a preview: one at a time.</summary>
    private Routine? _busy;

    private Routine? _enabling;

    /// <summary>The finger is on a marker.</summary>
    private bool _held;

    public override bool ClosesOnDimTap => true;

    public override bool ClosesAtLevelEnd => true;

    /// <param name="inGameOpen">From the button in a running level.</param>
    public void Open(bool inGameOpen)
    {
        _inGameOpened = inGameOpen;
        SoundManager.instance.Click();
        Appear("PopupOpen", SoundManager.instance.SlideIn);
        SetLeftText();
        SetBar();
        SetBanner(shown: false);
        _busy = StartRoutine(Begin());
    }

    private IEnumerator Begin()
    {
        yield return Wait.Seconds(0.5f);
        SetButtons();
    }

    private void SetButtons()
    {
        prizeNumber = _progress.Prize;
        var finished = _progress.IsFinished;
        claimButton.Node.Active = _progress.IsRewardReady;
        continueButton.Node.Active = !finished && !_progress.IsRewardReady;
        closeButton.Node.Active = congratzPopup.Active = finished;
        continueButton.Usable = true;
        _enabling = StartRoutine(EnableLater());
        if (!finished) OpenBubble(prizeNumber);
        else
        {
            Entrance.Open(congratzPopup);
            confetti.Burst(90);
        }
    }

    private IEnumerator EnableLater()
    {
        yield return Wait.Seconds(EnableDelay);
        claimButton.Usable = continueButton.Usable = true;
    }

    private void DisableButtons()
    {
        _enabling?.Stop();
        claimButton.Usable = continueButton.Usable = false;
    }

    // ---- the buttons -------------------------------------------------------------------------------------------

    public void OnClaimButtonClicked()
    {
        if (Closing || !_progress.IsReached(prizeNumber) || _progress.IsTaken(prizeNumber)) return;
        var sounds = SoundManager.instance;
        DisableButtons();
        sounds.Click();
        if (prizeNumber == stages.Count - 1) sounds.WeeklyEventPrize4Open();
        else sounds.WeeklyEventPrizeOpen();
        PlayerPrefsManager.SetWeeklyGameTutorialOpened(1);
        Analytics.LogEvent("weekly_event", new("event_id", _progress.EventId), new("count", _progress.Count));
        WeeklyEventBox.Grant(_progress.EventId, prizeNumber, _prizes[prizeNumber]);
        Balances.Show();
        Data.UpdateState();
        WeeklyEventManager.instance?.SetMenuIcon();
        WeeklyEventGameManager.instance?.RefreshButtons();
        _busy?.Stop();
        _busy = StartRoutine(ShowClaim());
    }

    private IEnumerator ShowClaim()
    {
        bubble.Close(collected: true);
        confetti.Burst(40);
        yield return Wait.Seconds(0.5f);
        SetLeftText();
        if (_progress.IsTaken(prizeNumber)) stages[prizeNumber].Claim();
        yield return Wait.Seconds(1.6f);
        SetButtons();
    }

    public void OnContinueButtonClicked()
    {
        SoundManager.instance.Click();
        // A finished set has its film, to which only the end screen's own button leads.
        if (Scenes.Active == GameScene.Name && (_inGameOpened || GameController.endType is EndType.Set or EndType.Section))
        {
            Close();
            return;
        }
        DisableButtons();
        MenuController.PrepareNextLevel();
        StartRoutine(MenuController.LoadGameSceneAsync());
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        SoundManager.instance.SlideOut();
        SetBanner(shown: true);
        StartRoutine(Vanish("PopupClose"));
    }

    // ---- a look at another prize -------------------------------------------------------------------------------

    private void StartPreview(int prize)
    {
        if (_busy is { Done: false } || prize == prizeNumber || _progress.IsFinished) return;
        _held = true;
        _busy = StartRoutine(Preview(prize));
    }

    private IEnumerator Preview(int prize)
    {
        DisableButtons();
        yield return ChangeBubble(prize);
        yield return Wait.Seconds(0.75f);
        yield return Wait.Until(() => !_held);
        yield return ChangeBubble(prizeNumber);
        _enabling = StartRoutine(EnableLater());
    }

    private IEnumerator ChangeBubble(int prize)
    {
        bubble.Close(collected: false);
        yield return Wait.Seconds(1);
        OpenBubble(prize);
    }
}
