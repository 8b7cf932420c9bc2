/*
 * Pays the welcome gift and supplies the model for its popup. WelcomeGiftControl checks the
 * conditions, pays and counts; its result tells the caller whether there is something to show. The
 * saved count bars a second gift.
 */
using Brio.Tavik.GameData;
using Lumo;

/// <summary>Grants coins once, when the player starts one particular level.</summary>
public static class WelcomeGiftController
{
    private static readonly CoinGiftRules Rules = new(RC.welcome_gift_parameters, CoinIncreaseSource.WelcomeGift);
    private static readonly SavedInt Count = new("welcome_gift_count");

    private static WelcomeGiftPopupModel? model;

    /// <summary>Pays the gift if it is due; its popup only shows the coins.</summary>
    public static bool WelcomeGiftControl()
    {
        // The level must equal targetLevel exactly, so a player already past it gets nothing.
        if (GetWelcomeGiftCount() != 0 || PlayerPrefsManager.GetLevel() != Rules["targetLevel"] || !Rules.IsOffered) return false;
        Rules.Pay("welcomeGift");
        IncreaseWelcomeGiftCount();
        return true;
    }

    public static int GetWelcomeGiftCount() => Count.Value;

    public static void IncreaseWelcomeGiftCount() => Count.Value++;

    public static WelcomeGiftPopupModel SetCoinRefillPopupModel()
    {
        // The amount is fixed at first use, while the texts are set at each call and so follow the
        // language.
        model ??= new() { value = Rules.Coins, coinClaimCallback = CreateDummyAnim };
        model.headerText = BrioUtils.Upper(LanguageScript.CongratulationsText);
        model.topContentText = LanguageScript.WelcomeGiftText1;
        model.botContentText = LanguageScript.WelcomeGiftText2;
        model.buttonText = LanguageScript.CollectText;
        return model;
    }

    public static void CreateDummyAnim(Node startTransform) => Rules.ShowFlight(startTransform, new(2, 3));
}
