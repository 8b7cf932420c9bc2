using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools;
using Lumo;
using v2Gameplay;

/// <summary>From the menu's scene to a menu that can be used; on the very first run, to the first level.</summary>
public sealed partial class MenuController
{
    /// <summary>Stored at the first start after the installation, for players who are still being sorted by what they manage.</summary>
    private static readonly UserDifficultySegmentation Newcomer = UserDifficultySegmentation.INPROGRESS;

    private static bool _begun;

    /// <summary>A new player chooses a language here and never sees the menu behind it.</summary>
    private bool _onlyLanguages;

    /// <summary>A new player is on the way to the first level, and the menu stays under its cover.</summary>
    private bool _firstRun;

    /// <summary>The menu has had its first frame, in which it reads what other scenes have handed over.</summary>
    public bool HasStarted { get; private set; }

    /// <summary>A new player still has to choose a language.</summary>
    private static bool LanguageMissing => PlayerPrefsManager.GetLang().Length == 0;

    /// <summary>Another player begins: the next menu is the first one of the run, and no scene has told it anything.</summary>
    public static void BeginAnew()
    {
        _begun = fromGame = fromGameToSections = fromDaily = fromSettingtoDaily = fromDailyReminderToDaily = SectionController.setCompleted = false;
        GameController.HandOver();
        GameController.dailyMetaDate = default;
        PopupManager.PopupShown = true;
    }

    // ---- before the scene's objects are made -------------------------------------------------------------------

    /// <summary>Gets what the menu shows: languages, texts and the catalogue of levels. What is saved is brought up to this version first.</summary>
    public static void Prepare()
    {
        Clock.Scale = 1;
        LanguageSelectScript.ParseLangData();
        VibrationManager.Init();
        if (PlayerPrefsManager.GetLastPlayedVersion() != Services.Device.AppVersion)
        {
            PlayerPrefsManager.SetLastPlayedVersion();
            PlayerPrefsManager.SetLastPlayedMode(GameMode.NORMAL);
        }
        var firstRun = PlayerPrefsManager.IsFirstRun() == 0;
        blackScreenFirstOpening = firstRun;
        if (firstRun) PlayerPrefsManager.SetFirstDayForFortunewheel(1);
        else PlayerPrefsManager.SetFirstOpen(0);
        if (!_begun) BeginRun();
        _begun = true;

        // A save from another device may name a language that this one has no levels in.
        if (!LanguageMissing && !Games.HasCatalogue) PlayerPrefsManager.SetLang("");
        if (LanguageMissing && !LanguageChoice) PlayerPrefsManager.SetLang(LanguageSelectScript.DeviceLanguage());
        LanguageScript.ParseStrings();
        if (!LanguageMissing && !Games.IsCurrent) Games.ParseGameThread();
        RedeemController.TakeGrantedLevel();
    }

    private static void BeginRun()
    {
        if (PlayerPrefsManager.GetFirstOpen() == -1)
        {
            TestMode.SetABTestEnabled(true);
            PlayerPrefsManager.LimitExtraWords();
            PlayerPrefsManager.SetHippo();
            PlayerPrefsManager.SetUserDifficultySegmentation(Newcomer);
            PlayerPrefsManager.SetDailyPlayed(0);
            PlayerPrefsManager.SetFirstOpen(1);
            PlayerPrefsManager.ActivateFortuneWheelDailyCount();
        }
        RequestManager.instance.GetLogRequest();
        _ = LogRateCalculator.instance;
        // It has to hear of every long pause, also before the first popup.
        _ = PopupManager.instance;
        _ = InviteFriend.instance;
    }

    // ---- once they are there -----------------------------------------------------------------------------------

    protected override void OnCreate()
    {
        instance = this;
        if (LanguageMissing)
        {
            _onlyLanguages = true;
            OpenLanguagePopup(fromMenu: false);
            return;
        }
        if (fromGameToSections || SectionController.setCompleted) OpenNewSectionPanel();
        if (blackScreenFirstOpening) BeginFirstRun();
        LevelPersistentStatusManager.instance.StopTimer();
        NotificationController.Init();
    }

    /// <summary>A new player gets to the first level without ever seeing the menu.</summary>
    private void BeginFirstRun()
    {
        _firstRun = true;
        blackScreenFirstOpening = false;
        PopupManager.instance.OpenLoadingPanelFirst();
        PlayerPrefsManager.SetFirstRun();
        PlayerPrefsManager.LimitExtraWords();
        GameController.HandOver();
        StartRoutine(OpenFirstLevel());
    }

    private static IEnumerator OpenFirstLevel()
    {
        yield return Wait.Seconds(0.1f);
        for (var frame = 0; frame < 5; frame++) yield return null;
        yield return LoadGameSceneAsync();
    }

    protected override void OnStart()
    {
        HasStarted = true;
        Ads.Banner.Hide();
        if (_onlyLanguages)
        {
            SoundManager.instance.PlayMusic(1);
            return;
        }
        StartRoutine(LookEachSecond());
        try
        {
            if (!Appear()) return;
        }
        catch (Exception error)
        {
            // The rest of the menu works all the same.
            Journal.Error("The menu's first frame", error);
        }
        VibrationManager.GetDefaultVibrateStatus();
        if (!_firstRun) StartRoutine(GreetLater(fromGame));
        NotificationPopupController.NotificationReward();
        AssetBundleHelper.CheckBGAssetBundles();
        SceneLogger.LogScreen(SceneLoggerEnum.MENU);
        StartRoutine(OpenCalendarFromSettings());
    }

    /// <param name="covered">The cover of a level has to open first.</param>
    private IEnumerator GreetLater(bool covered)
    {
        yield return covered ? Wait.Seconds(0.75f) : null;
        MenuPopupControl();
    }

    /// <returns>False: another screen covers the menu.</returns>
    private bool Appear()
    {
        GemSegmentationController.SetSegmentationType();
        if (ComesFromCalendar) ReturnToCalendar();
        if (fromDailyReminderToDaily)
        {
            fromDailyReminderToDaily = false;
            DailyPuzzleButtonClicked(delay: false);
        }
        SoundManager.instance.PlayMusic(1);
        SetTexts();
        TextController.instance?.SetTexts();
        if (SectionController.setCompleted || fromGameToSections || ComesFromCalendar) return false;
        AnimateMenu();
        DeeplinkManager.AddListener(DeeplinkPopupControl);
        return true;
    }

    /// <summary>Shows the balances and the player's status anew.</summary>
    public void SetTexts()
    {
        FortuneWheelHelper.UpdateTexts();
        UpdateShopPlus();
        Widgets.joinButton.Node.Active = !Brio.Tavik.Core.UserData.HasPro();
        Widgets.shopButton.text.Text = BrioUtils.SeperateThausand(PlayerPrefsManager.GetCoin());
        Widgets.exploreButtonHolder.SetExplorerButtonStatus(Landscapes);
        DailyMetaController.instance?.UpdateCoin();
    }

    /// <summary>Lets the menu slide in; its buttons work once it is there.</summary>
    public void AnimateMenu() => StartRoutine(SlideIn());

    private IEnumerator SlideIn()
    {
        animating = true;
        SetButtonStatus(false);
        FadeInMenu();
        if (Widgets.joinButton.Live)
        {
            Widgets.joinButton.FadeLabelIn();
            StartRoutine(Widgets.joinButton.ShrinkLater(() => isWheelOpened));
        }
        Widgets.exploreButtonHolder.SetExplorerButtonStatus(Landscapes);
        if (fromGame)
        {
            PopupManager.instance.OpenLoadingPanel();
            yield return Wait.Seconds(0.2f);
            fromGame = false;
        }
        if (!SplashScript.splashShown) yield return Wait.Seconds(SplashScript.splashTime);
        SoundManager.instance.SlideIn();
        yield return Wait.Seconds(0.1f);
        animBG.Node.Active = false;
        yield return Wait.Seconds(0.8f);
        SetButtonStatus(true);
        animating = false;
    }

    /// <summary>A link to the game may bring a gift, each campaign once.</summary>
    public void DeeplinkPopupControl(Dictionary<string, string> parameters)
    {
        if (PlayerPrefsManager.GetOwnedCampaign() >= RC.available_campaign_numbers.GetIntValue()) return;
        if (!parameters.TryGetValue("campaign_id", out var id) || $",{PlayerPrefsManager.GetCampaignIDs()},".Contains($",{id},")) return;
        PopupManager.instance.OpenDeeplinkPopup(parameters);
    }
}
