using System.Globalization;
using Brio.Tavik.Core;
using Lumo;
using static MainTutorialController;

/// <summary>When the club is offered, and what its members get.</summary>
public static class ProPopupController
{
    private const string DayPattern = "MM/dd/yyyy", TimePattern = "MM/dd/yyyy HH:mm:ss";

    /// <summary>What the club's popup has last shown: a purchase brings that, whatever a fetch has changed since.</summary>
    internal static (int Coins, int Rockets)? Promised { get; set; }

    /// <summary>The gift of one day.</summary>
    internal static (int Coins, int Rockets) Gift => (Math.Max(0, Parameters.coinAmount), Math.Max(0, Parameters.rocketAmount));

    private static ProPopupParameters Parameters => RemoteClasses.instance.proPopupParameters;

    internal static string Today => Clock.Now.ToString(DayPattern, CultureInfo.InvariantCulture);

    private static bool NewDayNoted => PlayerPrefsManager.GetDaily() == Clock.Now.Day;

    // ---- offers: a yes is booked as shown ----------------------------------------------------------------------

    public static bool SessionStartProPopup() => NewDayNoted && !PopupManager.PopupShown && Offer(Parameters.sessionStart);

    public static bool MenuStartProPopup() => NewDayNoted && Offer(Parameters.menuStart);

    public static bool LevelStartProPopup() => Offer(Parameters.levelStart);

    private static bool Offer(int allowedNow)
    {
        var shown = PlayerPrefsManager.GetProPopupOpenCount();
        if (UserData.HasPro() || Parameters.enabled != 1 || PlayerPrefsManager.GetLevel() < Parameters.startingLevel) return false;
        if (allowedNow != 1 || shown >= Parameters.maxShown || !CooldownControl()) return false;
        PlayerPrefsManager.SetLastProPopupOpenDate(Clock.Now.ToString(TimePattern, CultureInfo.InvariantCulture));
        PlayerPrefsManager.SetProPopupOpenCount(shown + 1);
        PlayerPrefsManager.SetLastProPopupOpenLevel(UserData.GetProgress());
        return true;
    }

    /// <summary>True if the club was never offered, or long enough ago.</summary>
    public static bool CooldownControl()
    {
        var stored = PlayerPrefsManager.GetLastProPopupOpenDate();
        if (stored.Length == 0) return true;
        if (Parameters.cooldown?.Split(':') is not [var days, var hours, var minutes, ..]) return false;
        var now = Clock.Now;
        if (!DateTime.TryParseExact(stored, TimePattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var last)) last = now;
        return (now - last).TotalMinutes > (Part(days, 0) * 24 + Part(hours, 24)) * 60 + Part(minutes, 0);

        static long Part(string text, int otherwise) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
    }

    // ---- members -----------------------------------------------------------------------------------------------

    /// <summary>What buying the club grants: the membership, and today's gift.</summary>
    public static void Join()
    {
        UserData.SetPro();
        GiveGift(Promised ?? Gift, Today);
        PlayerPrefsManager.SetNewProPopupStatus(1);
        PlayerPrefsManager.ResetProHint();
    }

    /// <summary>Hands out a member's gift of the day, once; true if a popup was opened for it.</summary>
    public static bool ProPopupClaimControl()
    {
        if (!UserData.HasPro() || PlayerPrefsManager.GetProPopupPrize(Today) != 0 || PlayerPrefsManager.GetNewProPopupStatus() != 1) return false;
        if (Parameters.claimPopup == 1)
        {
            PopupManager.instance.OpenProPopupClaim();
            return true;
        }
        GiveGift(Gift, Today);
        Balances.Show();
        return false;
    }

    internal static void GiveGift((int Coins, int Rockets) gift, string day)
    {
        PlayerPrefsManager.SetProPopupPrize(day, 1);
        RewardAnimationHelper.IncreaseCurrency([(ItemType.GEM, gift.Coins), (ItemType.ROCKET, gift.Rockets)], "pro_popup", CoinIncreaseSource.ProPopup);
        SetDone(Tutorials.FreeRocketTutorial);
    }
}
