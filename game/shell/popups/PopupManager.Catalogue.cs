using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using static MainTutorialController;

/// <summary>The popups that the hub can open, each with what it says and does.</summary>
public sealed partial class PopupManager
{
    private AndroidExitPopupScript? androidExitPopup;
    private CrossPromotionPopupScript? crossPromotionPopup;
    private DeeplinkPopupScript? deeplinkPopup;
    private NoConnectionPopupScript? noConnectionPopup;
    private GameplaySettingsPopup? gameplaySettingsPopup;
    private RocketTutorialPopupScript? rocketTutorialPopup;
    private SetTutorialPopup? setTutorialPopup;
    private HippoExtraWordPopupScript? hippoExtraWordPopup;
    private NoThreeWordPopupScript? threeWordPopup;

    // ---- leaving the game --------------------------------------------------------------------------------------

    public void OpenAndroidExitPopup()
    {
        var popup = View(ref androidExitPopup);
        OpenFadePanel(0);
        popup.Open(new()
        {
            headerText = LanguageScript.ExitHeader,
            infoText = LanguageScript.ExitText,
            yesText = LanguageScript.YesText,
            noText = LanguageScript.NoText,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            clickSound = SoundManager.instance.Click,
            closeCallback = CloseFadePanel,
        });
    }

    // ---- no connection -----------------------------------------------------------------------------------------

    public void OpenNoConnectionPopup(NoConnectionPopupModel model)
    {
        if (TopPopup is NoConnectionPopupScript) return;
        var popup = View(ref noConnectionPopup);
        OpenFadePanel(DrawOrder.TopDim);
        popup.Open(model);
    }

    public void CloseNoConnectionPopup() => CloseFadePanel();

    // ---- the level map -----------------------------------------------------------------------------------------

    /// <param name="closed">Called once it has been closed.</param>
    public void OpenSetTutorialPopup(Action closed)
    {
        var popup = View(ref setTutorialPopup);
        OpenFadePanel(0);
        popup.Open(() =>
        {
            CloseFadePanel();
            closed();
        });
    }

    // ---- other games -------------------------------------------------------------------------------------------

    public void OpenCrossPromotionPopup()
    {
        var popup = View(ref crossPromotionPopup);
        OpenFadePanel(0);
        popup.Open(new()
        {
            headerText = BrioUtils.Upper(LanguageScript.MoreGamesText),
            popupOpenSound = SoundManager.instance.SlideOut,
            popupCloseSound = SoundManager.instance.SlideIn,
            afterCloseCallback = CloseFadePanel,
        });
    }

    // ---- a gift through a link ---------------------------------------------------------------------------------

    /// <param name="deeplinkDict">What the link says.</param>
    public void OpenDeeplinkPopup(Dictionary<string, string> deeplinkDict)
    {
        var popup = View(ref deeplinkPopup);
        OpenShopHolder();
        OpenFadePanel(0);
        popup.Open(new()
        {
            deeplinkDict = deeplinkDict,
            headerText = BrioUtils.Upper(LanguageScript.WeMissedYouText),
            infoText = LanguageScript.WelcomeBackGiftText,
            claimText = BrioUtils.Upper(LanguageScript.ClaimText),
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            currencyClaimSound = SoundManager.instance.CoinGained,
            setCampaignAction = SetCampaignAction,
            coinClaimCallback = CoinClaimCallback,
            rocketClaimCallback = RocketClaimCallback,
            closeCallback = CloseDeeplinkPopup,
            afterCloseCallback = static () =>
            {
                if (MenuController.instance.Alive()) MenuController.instance.isDeeplinkPopupOpened = false;
                FortuneWheelHelper.instance?.CheckDailyGift(control: false);
            },
        });
    }

    /// <summary>The same campaign gives nothing twice.</summary>
    public void SetCampaignAction(string id)
    {
        SoundManager.instance.Click();
        PlayerPrefsManager.SetCampaignID(id);
        PlayerPrefsManager.SetOwnedCampaign(PlayerPrefsManager.GetOwnedCampaign() + 1);
    }

    public void CoinClaimCallback(int amount)
    {
        PlayerPrefsManager.IncreaseCoin("deeplinkPopup", amount, CoinIncreaseSource.DeepLink, requireLogging: true, onlyLog: false);
        Balances.ShowCoins();
    }

    public void RocketClaimCallback(int amount) =>
        PlayerPrefsManager.IncreaseRocket("deeplinkPopup", amount, CoinIncreaseSource.DeepLink, requireLogging: true, onlyLog: false);

    public void CloseDeeplinkPopup()
    {
        CloseShopHolder();
        CloseFadePanel();
    }

    // ---- settings of a level -----------------------------------------------------------------------------------

    public void OpenGameplaySettingsPopup(SettingsPopupModel model)
    {
        var popup = View(ref gameplaySettingsPopup);
        OpenFadePanel(0);
        popup.Open(model);
    }

    public void CloseGameplaySettingsPopup() => CloseFadePanel();

    // ---- words that are not on the board -----------------------------------------------------------------------

    /// <summary>The bank's view, for the words that it shows.</summary>
    public HippoExtraWordPopupScript InstantiateExtraHippoPopup() => View(ref hippoExtraWordPopup);

    public void OpenExtraHippoPopup(HippoPopupModel model)
    {
        var popup = View(ref hippoExtraWordPopup);
        OpenShopHolder();
        OpenHippoHolder();
        OpenFadePanel(0);
        popup.Open(model);
    }

    public void CloseExtraHippoPopup()
    {
        CloseShopHolder();
        CloseHippoHolder();
        CloseFadePanel();
    }

    public bool NoThreeWordPopupActive() => threeWordPopup is { Live: true };

    public void OpenThreeWordPopup()
    {
        var popup = View(ref threeWordPopup);
        OpenFadePanel(0);
        popup.Open(new()
        {
            headerText = LanguageScript.XLetterToastHeader.Replace("%@", "3"),
            infoText = LanguageScript.XLetterToastText.Replace("%@", "3"),
            okText = LanguageScript.GotIt,
            noThreeWordIcon = GameplayComponentHolder.instance?.hippoButton?.nothreeword,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            OpeningCallback = static () =>
            {
                PlayerPrefsManager.SetThreeWordPopup(1);
                GameAnimController.instance?.EnableExtraForThreeWordPopup();
            },
            afterCloseCallback = CloseFadePanel,
        });
    }

    // ---- the first rockets -------------------------------------------------------------------------------------

    public void OpenRocketTutorialPopup()
    {
        var popup = View(ref rocketTutorialPopup);
        OpenFadePanel(0);
        popup.Open(SetRocketTutorialModel());
    }

    public RocketTutorialPopupModel SetRocketTutorialModel()
    {
        var count = RC.rocket_parameters.GetJsonDictionary()?.GetValueOrDefault("rocket_tutorial_count") ?? default;
        return new()
        {
            headerText = LanguageScript.FireworksText,
            infoText = LanguageScript.FireworkTutorialText.Replace("%@", count.StringValue),
            claimText = LanguageScript.ClaimText,
            badgeText = count.StringValue ?? "",
            amount = count.IntValue,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            rocketIncreaseCallback = () =>
            {
                SetDone(Tutorials.FreeRocketTutorial);
                PlayerPrefsManager.IncreaseRocket("tutorial", count.IntValue, CoinIncreaseSource.Tutorial, requireLogging: true, onlyLog: false);
                PlayerPrefsManager.SetRocketTutorialValue(count.IntValue);
            },
            rocketHolderOpenCallback = static control => GameMenuController.instance?.OpenRocketHolder(control),
            afterCloseCallback = () =>
            {
                GameplayComponentHolder.instance?.rocketButton.slideAnimator?.SendBackInstant();
                CloseFadePanel();
            },
        };
    }
}
