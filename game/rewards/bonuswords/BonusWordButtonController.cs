using Lumo;
using v2Gameplay;

/// <summary>The ring beside the wheel that the gems of bonus words fill. It leads to their prize.</summary>
public sealed class BonusWordButtonController : Component
{
    /// <summary>Game seconds after which a ring that is full from the start draws the eye.</summary>
    private const float ReminderDelay = 10;

    private Node _ready = null!;
    private Tween? _fill;

    public readonly ProgressRing progressBar = new("gem-stone");
    public readonly BrioButton button = new();

    protected override void OnBuild()
    {
        // Gems fly to the first child.
        Node.Add(new Node("Ring", Rect.Fill) { progressBar });
        Node.Add(new Node("Ready", Rect.At(58, 0, 42, 42)) { new Picture("icons/colour/wrapped-gift") }.Hidden().Out(out _ready));
        Node.Add(button);
        button.Click = OnClick;
    }

    protected override void OnCreate()
    {
        progressBar.Share = BonusWordController.instance.GetShare();
        _ready.Active = IsReadyRewardCollect();
        WordController.instance!.onWordFound += OnWordFound;
        Invoke(Remind, ReminderDelay);
    }

    private void OnWordFound(Word word, SkiaSharp.SKColor color, bool isMe, bool fromPreview)
    {
        if (!word.bonus) return;
        IncreaseProgress(word.cells.Count(static cell => cell.hasStar));
        foreach (var cell in word.cells) cell.hasStar = false;
        progressBar.Node.PunchScale(new(0.2f), 0.6f, 2).Delay(0.8f);
    }

    public void IncreaseProgress(int stars)
    {
        PlayerPrefsManager.SetCurrentBonusProgress(PlayerPrefsManager.GetCurrentBonusProgress() + stars);
        PlayerPrefsManager.BonusCollectedLevel.Value = PlayerPrefsManager.GetLastBonusWordLevel();
        if (Live) UpdateProgressBar(1);
    }

    public void UpdateProgressBar(float seconds)
    {
        _fill?.Stop();
        _ready.Active &= IsReadyRewardCollect();
        _fill = Tweens.Number(Node, progressBar.Share, BonusWordController.instance.GetShare(), seconds, share => progressBar.Share = share).OnDone(Remind);
    }

    public bool IsReadyRewardCollect() => BonusWordController.instance.GetShare() >= 1;

    private void Remind()
    {
        _ready.Active = IsReadyRewardCollect();
        if (_ready.Active) Wiggle.Play(_ready);
    }

    public void ClickEnabled(bool enabled) => button.interactable = enabled;

    /// <summary>Opens the popup. The ring is lifted above its dim, so a later tap closes it.</summary>
    public void OnClick()
    {
        var hub = PopupManager.instance;
        if (hub.isBonusWordPanelOpen) hub.CloseTopPopup();
        else hub.OpenBonusWordPopup();
    }
}
