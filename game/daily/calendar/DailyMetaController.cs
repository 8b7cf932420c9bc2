using System.Collections;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>The calendar of daily puzzles, a screen of the menu. Its instance is there while it is hidden too; in a level it is null.</summary>
public sealed partial class DailyMetaController : SceneSingleton<DailyMetaController>
{
    private const float FadeTime = 0.75f;

    /// <summary>Game seconds from Play to the choice of a category.</summary>
    private const float HandOverTime = 1;

    /// <summary>A popup stands over it.</summary>
    public static bool popupOpened => PopupManager.instance.HasScreen;

    public List<DailyMetaMonthClass> monthList = [];

    public SelectedDayPanel lowerPartArea = null!;

    public BrioButton backButton = null!, collectionButton = null!, shopButton = null!;

    public bool isOpened;

    /// <summary>It opens or closes.</summary>
    public bool animating;

    private readonly BrioText headerText = new(Look.Heading.At(36).In(Look.White)) { MaxLines = 1 };

    /// <summary>A day's game is being chosen: the calendar takes no input until the player is back.</summary>
    private bool _handingOver;

    /// <summary>The day on which it was opened.</summary>
    private CalendarDay? currentDate;

    /// <summary>The whole screen's fade, and the month's on it; neither cuts the other short.</summary>
    private Tween? _fade, _monthFade;

    /// <summary>Where flying coins land.</summary>
    public Node Coin => shopButton.iconImage!.Node;

    /// <summary>It is open, and no popup, shop or other screen stands over it.</summary>
    public bool IsUncovered => TakesInput && !popupOpened && IsOnTopAt(Position);

    /// <summary>A click counts: it doesn't end a swipe.</summary>
    public bool TakesTaps => TakesInput && !_swiping;

    private bool TakesInput => isOpened && !animating && !_handingOver;

    /// <summary>Stars have yet to fly into the bar; the month stays on screen until then.</summary>
    private bool StarsPending => currentContainer.monthClass is { } month && month.ShownStars < month.Stars;

    /// <summary>The whole screen, hidden.</summary>
    public static Node Make() => new Node("DailyMeta", Rect.Fill) { new DailyMetaController() }.Hidden();

    protected override void OnBuild()
    {
        instance = this;
        Node.BlocksTouches = Node.Covers = true;
    }

    /// <summary>Most menus never show the calendar: its parts are made at the first opening.</summary>
    private void MakeParts()
    {
        Node.Add(CalendarParts.Background());
        Node.Add(CalendarParts.BackButton(BackButtonOnClick).Out(out var back));
        backButton = back.Get<BrioButton>()!;
        collectionButton = new(Look.Glass, CollectionButtonOnClick) { Icon = "framed-picture" };
        Node.Add(new Node("Collection", Rect.OnScreenTop(108, 22, 72, 72)) { collectionButton });
        Node.Add(new Node("Header", Rect.OnScreenTop(255, 30, 240, 56)) { headerText });
        Node.Add(MakeStrip());
        Node.Add(new Node("LowerPart", Rect.OnScreen(30, 1104, 690, 206)) { new SelectedDayPanel(StartButtonClick).Out(out lowerPartArea) });
        Node.Add(ShopButton.Make(Rect.OnScreenTop(526, 26, 200, ShopButton.Height).PivotedAt(1, 0.5f), ShopButtonClick, out shopButton));
    }

    protected override void OnDestroy() => CalendarCell.RemoveListener(TempSetButtons);

    // ---- opening and closing -----------------------------------------------------------------------------------

    public void OpenPanel()
    {
        if (isOpened) return;
        if (Node.Children.Count == 0) MakeParts();
        MenuController.instance!.FadeOutMenu();
        PopupManager.instance.CloseDailyMenuTutorialPopup();
        (isOpened, _handingOver, currentDate) = (true, false, CalendarDay.Today);
        Node.Active = true;
        Node.Alpha = MenuController.fromDailyMeta ? 1 : 0;
        Fade(1, done: null);
        OldCalendarData.MergeStars();
        monthList = DailyMetaMonthClass.UpToToday();
        OldCalendarData.MergeCompletedMonths(monthList);
        SetMonthList();
        headerText.SetText(LanguageScript.DailyPuzzleText);
        ShopButton.Offer(shopButton, plus: true);
        UpdateCoin();
        lowerPartArea.Show(currentContainer.SelectedDay, currentContainer.monthClass!);
        CalendarCell.AddListener(TempSetButtons);
        PopupManager.instance.OpenCalendarTutorialIfDue();
    }

    public void BackButtonOnClick()
    {
        if (!TakesInput || StarsPending) return;
        SoundManager.instance.Click();
        isOpened = false;
        CalendarCell.RemoveListener(TempSetButtons);
        Fade(0, done: () =>
        {
            MenuController.fromDailyMeta = false;
            MenuController.instance!.AfterCloseDailyMeta(shouldAnimateMenu: true);
            Node.Active = false;
        });
    }

    private void Fade(float alpha, Action? done)
    {
        animating = true;
        dragging = _swiping = false;
        _fade?.Stop();
        _fade = Node.FadeTo(alpha, FadeTime).Ease(Ease.OutCubic).OnDone(() =>
        {
            animating = false;
            done?.Invoke();
        });
    }

    protected override void OnUpdate()
    {
        FollowPointer();
        // It never shows yesterday as today, also where the window keeps its focus all night.
        if (currentDate != CalendarDay.Today && IsUncovered) BackButtonOnClick();
    }

    private bool IsOnTopAt(System.Numerics.Vector2 place) => TouchMap.Topmost(place)?.GetInParents<DailyMetaController>() == this;

    // ---- the bar -----------------------------------------------------------------------------------------------

    /// <summary>Shows the coins anew.</summary>
    public void UpdateCoin()
    {
        if (Live) shopButton.text.Text = BrioUtils.SeperateThausand(PlayerPrefsManager.GetCoin());
    }

    public void CollectionButtonOnClick()
    {
        if (!TakesTaps || StarsPending) return;
        SoundManager.instance.Click();
        PopupManager.instance.OpenDailyMetaCollectionPopup();
    }

    public void ShopButtonClick()
    {
        if (TakesTaps && !StarsPending) ShopHelper.instance.OpenShop();
    }

    // ---- playing a day -----------------------------------------------------------------------------------------

    /// <summary>Another day has been selected.</summary>
    public void TempSetButtons() => lowerPartArea.ChangeTo(currentContainer.SelectedDay, currentContainer.monthClass!);

    public void StartButtonClick()
    {
        var day = currentContainer.SelectedDay;
        if (!TakesTaps || currentDate != CalendarDay.Today || day.GameStars > 1) return;
        SoundManager.instance.Click();
        if (!day.IsFree && PlayerPrefsManager.GetCoin() < lowerPartArea.Price)
        {
            ShopHelper.instance.OpenShop();
            return;
        }
        // Without games to choose from nothing is charged.
        if (GameController.dailyPuzzleDataController.ChooseCategories(day.Date, day.Tier) is not [_, _] games) return;
        if (!day.IsFree) Buy(day);
        OfferGames(day, games, HandOverTime);
    }

    private void Buy(CalendarDay day)
    {
        SoundManager.instance.PurchaseComplete();
        PlayerPrefsManager.DecreaseCoin("daily_meta", lowerPartArea.Price, CoinDecreaseSource.DailyMeta, requireLogging: true);
        day.Purchased = true;
        Balances.ShowCoins();
        lowerPartArea.Show(day, currentContainer.monthClass!);
        Analytics.LogEvent("dailymeta_coin_purchase", new EventParam("day", day.Key));
    }

    /// <summary>Opens the choice between two games of a day after some game seconds.</summary>
    public void OfferGames(CalendarDay day, List<DailyGameData> games, float delay)
    {
        _handingOver = true;
        StartRoutine(HandOver(day, games, delay));
    }

    private IEnumerator HandOver(CalendarDay day, List<DailyGameData> games, float delay)
    {
        FadeMonth(0, delay);
        yield return Wait.Seconds(delay);
        MenuController.instance!.questionSelectionController.Show(new(day.Date, games, day.Tier));
    }

    /// <summary>The player has left the choice without a game.</summary>
    public void ComeBack()
    {
        _handingOver = false;
        FadeMonth(1, Look.DimTime);
    }

    private void FadeMonth(float alpha, float seconds)
    {
        _monthFade?.Stop();
        _monthFade = new Sequence(Node).At(0, contentArea.FadeTo(alpha, seconds)).At(0, lowerPartArea.Node.FadeTo(alpha, seconds).Ease(Ease.InCubic));
    }
}
