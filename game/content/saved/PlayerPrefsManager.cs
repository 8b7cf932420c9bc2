using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;
using v2Gameplay;

/// <summary>
/// Everything that the player owns and has reached, by name. Each value is one row of a table: its key, and what it reads
/// as until it is stored. This file has the balances; the others go by feature.
/// </summary>
public static partial class PlayerPrefsManager
{
    /// <summary>Free hints of a level for a member of the club.</summary>
    private const int ProHints = 2;

    internal static readonly Balance Coins =
        new("coin", new("coin", () => RC.starting_coin.GetIntValue()), new("coin_diff"));
    internal static readonly Balance Hints = new("hint", new("hint_value"), new("hint_diff"));
    internal static readonly Balance Hammers = new("hammer", new("hammer_value"), new("hammer_diff"));
    internal static readonly Balance Rockets = new("rocket", new("rocket_value"), new("rocket_diff"));
    private static readonly SavedInt FreeSpins = new("free_spincount");
    private static readonly SavedInt ProHint = new("pro_hints");

    private static SavedInt HiddenProHint(string setid) => new("hidden_pro_hints_" + setid);

    // ---- balances ----------------------------------------------------------------------------------------------

    public static int GetCoin() => Coins.Held.Value;
    public static int GetHintValue() => Hints.Held.Value;
    public static int GetHammerValue() => Hammers.Held.Value;
    public static int GetRocketValue() => Rockets.Held.Value;
    public static int GetFreeSpinCount() => FreeSpins.Value;

    // The balance alone: no difference for the server, no event.

    public static void SetRocketValue(int val) => Rockets.Held.Value = val;
    public static void SetFreeSpinCount(int val) => FreeSpins.Value = val;

    // ---- gains and spends --------------------------------------------------------------------------------------
    // "mode" is the place in the game that the event names. With "onlyLog" nothing changes, only the event is sent.

    public static void IncreaseCoin(string mode, int amount, CoinIncreaseSource source, bool requireLogging, bool onlyLog)
    {
        IncreaseCoin(mode, amount, source.ToString(), requireLogging, onlyLog);
        GemSegmentationController.SetSegmentationType();
    }

    public static void IncreaseCoin(string mode, int amount, string source, bool requireLogging, bool onlyLog) =>
        Coins.Increase(mode, amount, source, requireLogging, onlyLog);

    public static void IncreaseHint(string mode, int amount, CoinIncreaseSource source, bool requireLogging, bool onlyLog) =>
        IncreaseHint(mode, amount, source.ToString(), requireLogging, onlyLog);

    public static void IncreaseHint(string mode, int amount, string source, bool requireLogging, bool onlyLog) =>
        Hints.Increase(mode, amount, source, requireLogging, onlyLog);

    public static void IncreaseHammer(string mode, int amount, CoinIncreaseSource source, bool requireLogging, bool onlyLog) =>
        IncreaseHammer(mode, amount, source.ToString(), requireLogging, onlyLog);

    public static void IncreaseHammer(string mode, int amount, string source, bool requireLogging, bool onlyLog) =>
        Hammers.Increase(mode, amount, source, requireLogging, onlyLog);

    public static void IncreaseRocket(string mode, int amount, CoinIncreaseSource source, bool requireLogging, bool onlyLog) =>
        IncreaseRocket(mode, amount, source.ToString(), requireLogging, onlyLog);

    public static void IncreaseRocket(string mode, int amount, string source, bool requireLogging, bool onlyLog) =>
        Rockets.Increase(mode, amount, source, requireLogging, onlyLog);

    public static void DecreaseCoin(string mode, int amount, CoinDecreaseSource source, bool requireLogging) =>
        Coins.Decrease(mode, amount, source.ToString(), requireLogging);

    public static void DecreaseHint(string mode, int amount, FreeHintType type, bool requireLogging) =>
        Hints.Decrease(mode, amount, type.ToString(), requireLogging);

    public static void DecreaseHammer(string mode, int amount, FreeHintType type, bool requireLogging) =>
        Hammers.Decrease(mode, amount, type.ToString(), requireLogging);

    public static void DecreaseRocket(string mode, int amount, FreeHintType type, bool requireLogging) =>
        Rockets.Decrease(mode, amount, type.ToString(), requireLogging);

    // Wheel prizes that are no balance: only the event.

    public static void FortunewheelLightining(string mode, int amount, string source) => LogPrize(mode, "lightining", source);
    public static void FortunewheelGift(string mode, int amount, string source) => LogPrize(mode, "gift", source);

    private static void LogPrize(string mode, string prize, string source) => Analytics.LogGameCurrencyChangeEvent(mode, prize, 0, source);

    // ---- changes that the level server has not confirmed -------------------------------------------------------

    public static void ClearCoinDiff() => Coins.Unconfirmed.Value = 0;

    // ---- prices and the club's free hints ----------------------------------------------------------------------

    /// <summary>Coins for one hint; 0 while the club's free hints of this level last, and half of it in a sale.</summary>
    public static int GetHintPrice()
    {
        var ordinary = !GameController.daily && !GameController.dailyMeta;
        var free = GameController.mode == GameMode.HIDDEN
            ? GetHiddenProHint(GameController.adventureSetId) > 0 && ordinary && v2Gameplay.BoardController.instance is not { oldLevel: true }
            : GetProHint() > 0 && ordinary && GameController.levelToOpen == -1;
        var price = RC.hint_price.GetIntValue();
        return free ? 0 : HintSaleEnd > Clock.UtcNow ? (price + 1) / 2 : price;
    }

    public static int GetFreezeHintPrice() => 100;
    public static int GetProHint() => ProHint.Value;
    public static void ResetProHint() => ProHint.Value = UserData.HasPro() && GetNewProPopupStatus() == 0 ? ProHints : 0;
    public static void UseProHint() => ProHint.Value = Math.Clamp(ProHint.Value - 1, 0, ProHints);
    public static int GetHiddenProHint(string setid) => HiddenProHint(setid).Value;

    // ---- club and ads ------------------------------------------------------------------------------------------

    /// <summary>Grants the club for some days and shows it on the screen that is open.</summary>
    public static void SetFreeProDate(int day)
    {
        if (day == 0) return;
        UserData.SetTempPro(day);
        if (MenuController.instance.Alive())
        {
            MenuController.instance.SetTexts();
            MenuItemArranger.instance?.Arrange();
        }
        else if (GameMenuController.instance.Alive())
        {
            ResetProHint();
            GameMenuController.instance.updateHintPrice();
            GameMenuController.instance.updateCoin(false);
            v2Gameplay.WheelController.instance?.RearrangeLetters();
        }
    }

    /// <summary>No banner: the player is not far enough for one, or has none for good.</summary>
    public static bool GetNoAd() => Ads.ProgressRequiredForBanner > 0 || UserData.HasNoAds();
}
