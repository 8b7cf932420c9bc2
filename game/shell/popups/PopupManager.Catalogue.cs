/*
 * Opens popups by one pattern: View finds or makes the popup of a kind and sets its dim, then Open
 * gets a model with texts, sounds and callbacks. The popups shown here call back to change coins,
 * rockets and stored flags, so those changes are kept in this class. With the default dim, View
 * also closes the shop and the settings first.
 */
using Brio.Tavik.GameData;
using codesubmodule;
using static MainTutorialController;

/// <summary>The popups that the hub can open, each with what it says and does.</summary>
public sealed partial class PopupManager
{
    /// <summary>
    /// These fields outlive a scene and are passed to View by reference. It puts a new popup in
    /// when the old one is gone or closing, so a field need not be cleared, but one that is set may
    /// still hold a dead popup.
    /// </summary>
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
        View(ref androidExitPopup).Open(new()
        {
            headerText = LanguageScript.ExitHeader,
            infoText = LanguageScript.ExitText,
            yesText = LanguageScript.YesText,
            noText = LanguageScript.NoText,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            clickSound = SoundManager.instance.Click,
        });
    }

    // ---- no connection -----------------------------------------------------------------------------------------

    public void OpenNoConnectionPopup(NoConnectionPopupModel model)
    {
        // Stops a repeated call from playing the sound and the clip again. Only the top counts: a
        // closing popup is passed over, and the call then makes a new one.
        if (TopPopup is NoConnectionPopupScript) return;
        // The dim moves to this order while the popup needs it, and so covers what is drawn below
        // it, not just what lies below the usual dim.
        View(ref noConnectionPopup, DrawOrder.TopDim).Open(model);
    }

    // ---- the level map -----------------------------------------------------------------------------------------

    /// <param name="closed">Called once it has been closed.</param>
    public void OpenSetTutorialPopup(Action closed) => View(ref setTutorialPopup).Open(closed);

    // ---- other games -------------------------------------------------------------------------------------------

    public void OpenCrossPromotionPopup()
    {
        View(ref crossPromotionPopup).Open(new()
        {
            headerText = BrioUtils.Upper(LanguageScript.MoreGamesText),
            popupOpenSound = SoundManager.instance.SlideOut,
            popupCloseSound = SoundManager.instance.SlideIn,
        });
    }

    // ---- a gift through a link ---------------------------------------------------------------------------------

    public bool DeeplinkPopupActive() => deeplinkPopup is { HasScreen: true };

    /// <param name="deeplinkDict">What the link says.</param>
    public void OpenDeeplinkPopup(Dictionary<string, string> deeplinkDict)
    {
        // The coins are raised above the dim, so that the player can see them while the gift is
        // open. The dictionary goes along as it is; the popup reads the amounts from it, once to
        // show them and again to claim them.
        View(ref deeplinkPopup, coins: DrawOrder.AboveDim).Open(new()
        {
            deeplinkDict = deeplinkDict,
            headerText = BrioUtils.Upper(LanguageScript.WeMissedYouText),
            infoText = LanguageScript.WelcomeBackGiftText,
            claimText = LanguageScript.ClaimText,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            currencyClaimSound = SoundManager.instance.CoinGained,
            setCampaignAction = SetCampaignAction,
            coinClaimCallback = CoinClaimCallback,
            rocketClaimCallback = RocketClaimCallback,
            afterCloseCallback = static () => FortuneWheelHelper.instance?.CheckDailyGift(control: false),
        });
    }

    /// <summary>The same campaign gives nothing twice.</summary>
    public void SetCampaignAction(string id)
    {
        // The claim calls this last, after the rockets and the coins. The count goes up by one on
        // each call, so it relies on a popup being claimed only once.
        SoundManager.instance.Click();
        PlayerPrefsManager.SetCampaignID(id);
        PlayerPrefsManager.SetOwnedCampaign(PlayerPrefsManager.GetOwnedCampaign() + 1);
    }

    /// <summary>
    /// The popup calls this only with an amount above 0. The coins are shown after the increase, so
    /// that the new balance is seen.
    /// </summary>
    public void CoinClaimCallback(int amount)
    {
        PlayerPrefsManager.IncreaseCoin("deeplinkPopup", amount, CoinIncreaseSource.DeepLink, requireLogging: true, onlyLog: false);
        Balances.ShowCoins();
    }

    public void RocketClaimCallback(int amount) =>
        PlayerPrefsManager.IncreaseRocket("deeplinkPopup", amount, CoinIncreaseSource.DeepLink, requireLogging: true, onlyLog: false);

    // ---- settings of a level -----------------------------------------------------------------------------------

    public void OpenGameplaySettingsPopup(SettingsPopupModel model) => View(ref gameplaySettingsPopup).Open(model);

    // ---- words that are not on the board -----------------------------------------------------------------------

    /// <summary>The bank's view, for the words that it shows.</summary>
    public HippoExtraWordPopupScript InstantiateExtraHippoPopup() => View(ref hippoExtraWordPopup, coins: DrawOrder.AboveDim);

    public void OpenExtraHippoPopup(HippoPopupModel model)
    {
        // Lifts the bank's button above the dim before its view opens. Opening does not undo this;
        // CloseHippoHolder puts the button back.
        OpenHippoHolder();
        InstantiateExtraHippoPopup().Open(model);
    }

    /// <summary>
    /// False as long as none was made. Closing is not asked for here, unlike in TopPopup.
    /// </summary>
    public bool NoThreeWordPopupActive() => threeWordPopup is { Live: true };

    public void OpenThreeWordPopup()
    {
        // The texts carry "%@" where the number belongs, so "%@ letters" would become "3 letters".
        // Outside a level the icon is null.
        View(ref threeWordPopup).Open(new()
        {
            headerText = LanguageScript.XLetterToastHeader.Replace("%@", "3"),
            infoText = LanguageScript.XLetterToastText.Replace("%@", "3"),
            okText = LanguageScript.GotIt,
            noThreeWordIcon = GameplayComponentHolder.instance?.hippoButton?.nothreeword,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            OpeningCallback = static () =>
            {
                // Nothing is stored until the popup runs this, so building the model alone does
                // not mark it as seen.
                PlayerPrefsManager.SetThreeWordPopup(1);
                GameAnimController.instance?.EnableExtraForThreeWordPopup();
            },
        });
    }

    // ---- the first rockets -------------------------------------------------------------------------------------

    public void OpenRocketTutorialPopup() => View(ref rocketTutorialPopup).Open(SetRocketTutorialModel());

    public RocketTutorialPopupModel SetRocketTutorialModel()
    {
        // Without the JSON or the key this is the default value. If its StringValue is null,
        // Replace just drops the "%@" from the text, and the badge stays empty.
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
                // The count was read once, when the model was made, so the rockets given and the
                // value stored match the number on the badge, even if the settings change while
                // the popup is open.
                SetDone(Tutorials.FreeRocketTutorial);
                PlayerPrefsManager.IncreaseRocket("tutorial", count.IntValue, CoinIncreaseSource.Tutorial, requireLogging: true, onlyLog: false);
                PlayerPrefsManager.SetRocketTutorialValue(count.IntValue);
            },
            rocketHolderOpenCallback = static control => GameMenuController.instance?.OpenRocketHolder(control),
            afterCloseCallback = static () => GameplayComponentHolder.instance?.rocketButton.slideAnimator?.SendBackInstant(),
        };
    }
}
