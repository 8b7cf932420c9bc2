using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>When the starter pack is offered: at the one moment that its remote record names. A yes is booked as shown.</summary>
public static class StarterPackPopupControl
{
    private static Dictionary<string, JsonObject>? starterPack;
    private static long _levelStartFrame = -1;

    /// <summary>This level's start has said yes already. It holds only in that frame.</summary>
    private static bool levelStartControl => _levelStartFrame == Clock.Frame;

    private static int Shown => PlayerPrefsManager.GetStarterPackPopupOpenCount();

    private static bool ShownAtThisLevel => PlayerPrefsManager.GetStarterPackLastPopupOpenLevel() == UserData.GetProgress();

    public static bool SessionStartStarterPack() =>
        IsDue("session_start") && PlayerPrefsManager.GetDaily() == Clock.Now.Day
        && (!PopupManager.PopupShown || Field("menu_enterance") is not (0 or null)) && IsFarEnough() && Book();

    public static bool SetEndStarterPack() => IsDue("set_end") && IsFarEnough() && Book();

    public static bool LevelEndStarterPack() => IsDue("level_end") && IsOnInterval() && Book();

    /// <summary>A level's start asks twice; the second answer repeats the first and books nothing.</summary>
    public static bool LevelStartStarterPack()
    {
        if (levelStartControl)
        {
            _levelStartFrame = -1;
            return true;
        }
        if (!IsDue("level_start") || !(ShownAtThisLevel && Shown > 0 || IsOnInterval())) return false;
        _levelStartFrame = Clock.Frame;
        return Book();
    }

    /// <summary>This player may buy it at all.</summary>
    internal static bool IsOnSale(Dictionary<string, JsonObject>? record) =>
        Goods.Number(record, "enabled") == 1 && ShopHelper.instance.StarterGoods is not null && PlayerPrefsManager.GetStarterPackPurchased() != 1
        && Goods.Number(record, "non_purchaser_enabled") is { } onlyNewBuyers && (onlyNewBuyers != 1 || RevenueTracker.GetTotalPurchased() <= 0);

    private static bool IsDue(string moment)
    {
        starterPack = RC.starter_pack.GetJsonDictionary();
        return IsOnSale(starterPack) && starterPack!.GetValueOrDefault("activate_event").StringValue == moment && Shown < Field("max_shown");
    }

    private static bool IsFarEnough() => UserData.GetProgress() >= Field("starting_level") + (long?)Field("level_interval") * Shown && !ShownAtThisLevel;

    private static bool IsOnInterval()
    {
        if (Field("starting_level") is not { } first || Field("level_interval") is not { } interval) return false;
        var beyond = (long)UserData.GetProgress() - first;
        return beyond >= 0 && (interval == 0 ? beyond : beyond % interval) == 0 && !ShownAtThisLevel;
    }

    private static bool Book()
    {
        PlayerPrefsManager.SetStarterPackPopupOpenCount(Shown + 1);
        PlayerPrefsManager.SetStarterPackLastPopupOpenLevel(UserData.GetProgress());
        return true;
    }

    /// <summary>Null, with which no comparison holds, if the record lacks it.</summary>
    private static int? Field(string name) => Goods.Number(starterPack, name);
}
