using Lumo;

/// <summary>Pays rewards into the player's balances, and knows where the running scene shows them.</summary>
public sealed class RewardAnimationHelper : Kept<RewardAnimationHelper>
{
    /// <summary>The running scene's.</summary>
    public RewardAnimationControllerModel model = null!;

    private static bool InGame => Scenes.Active == GameScene.Name;

    protected override void OnCreate()
    {
        MakeModel();
        Scenes.ActiveChanged += (_, _) => MakeModel();
    }

    // Texts and sounds are taken anew with each scene: the language may have changed.
    private void MakeModel()
    {
        var sounds = SoundManager.instance;
        RewardAnimationController.instance.SetModel(model = new()
        {
            animationParent = GetAnimationParent(),
            currencyIncreaseAction = IncreaseCurrency,
            updateCurrencyContainer = UpdateCurrencyContainers,
            updateShopContainer = UpdateShopContainer,
            shopButton = GetShopHolder(),
            claimText = LanguageScript.ClaimText,
            tapCollectText = LanguageScript.GiftboxOpenText,
            clickSound = sounds.Click,
            shineSound = sounds.EndGameButtonShine,
            boxOpenSound = sounds.ClaimOpenBoxSound,
            boxGemShownSound = sounds.ClaimBoxGemShownSound,
            boxGemDiffuseSound = sounds.ClaimBoxGemDiffuseSound,
            boxCurrencyShownSound = sounds.ClaimBoxCurrencyShownSound,
            gemDiffuseSound = sounds.ClaimGemDiffuseSound,
            currencyShownSound = sounds.ClaimCurrencySound,
        });
    }

    /// <summary>The running scene's place for popups and gifts.</summary>
    public static Node? GetAnimationParent() => PopupManager.instance.scaleHelper;

    /// <summary>The running scene's coin counter.</summary>
    public static BrioButton? GetShopHolder() => InGame ? GameplayComponentHolder.instance?.shopButton
        : DailyMetaController.instance is { Live: true } calendar ? calendar.shopButton : LumoMainMenuComponentHolder.instance?.shopButton;

    // ---- paying ------------------------------------------------------------------------------------------------

    /// <param name="eventSource">The place in the game, for the statistics.</param>
    public static void IncreaseCurrency(List<(ItemType Type, int Amount)> items, string eventSource, CoinIncreaseSource currencySource)
    {
        foreach (var (type, amount) in items) GiveRewards(type, amount, eventSource, currencySource);
    }

    public static void GiveRewards(ItemType type, int prizeAmount, string eventSource, CoinIncreaseSource currencySource)
    {
        switch (type)
        {
            case ItemType.SPIN:
                PlayerPrefsManager.SetFreeSpinCount(PlayerPrefsManager.GetFreeSpinCount() + prizeAmount);
                break;
            case ItemType.HAMMER:
                PlayerPrefsManager.IncreaseHammer(eventSource, prizeAmount, currencySource, requireLogging: true, onlyLog: false);
                break;
            case ItemType.HINT:
                PlayerPrefsManager.IncreaseHint(eventSource, prizeAmount, currencySource, requireLogging: true, onlyLog: false);
                break;
            case ItemType.ROCKET:
                PlayerPrefsManager.IncreaseRocket(eventSource, prizeAmount, currencySource, requireLogging: true, onlyLog: false);
                break;
            case ItemType.GEM:
                PlayerPrefsManager.IncreaseCoin(eventSource, prizeAmount, currencySource, requireLogging: true, onlyLog: false);
                break;
        }
    }

    /// <summary>Pays a prize. A player who wins hammers or rockets this way no longer gets the tutorial that gives the first ones.</summary>
    public static void GivePrize(ItemType type, int amount, string eventSource, CoinIncreaseSource currencySource)
    {
        GiveRewards(type, amount, eventSource, currencySource);
        if (type == ItemType.HAMMER) MainTutorialController.SetDone(MainTutorialController.Tutorials.EarlyHammerTutorial);
        if (type == ItemType.ROCKET) MainTutorialController.SetDone(MainTutorialController.Tutorials.FreeRocketTutorial);
    }

    // ---- showing balances --------------------------------------------------------------------------------------

    /// <summary>Shows the boosters' counts anew.</summary>
    public static void UpdateCurrencyContainers() => Balances.ShowBoosters();

    /// <summary>Shows the coins anew.</summary>
    public static void UpdateShopContainer() => Balances.ShowCoins();
}
