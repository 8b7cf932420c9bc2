/// <summary>What days in the club bring a player who has joined it through its newer offer: a daily gift in place of free hints.</summary>
public sealed class InviteFriendProInfoPopup : ProInfoPopupScript
{
    protected override IEnumerable<(string Icon, string Text)> Benefits()
    {
        var club = RemoteClasses.instance.proPopupParameters;
        if (club.coinAmount != 0 || club.rocketAmount != 0)
        {
            yield return ("coin", Daily(club.coinAmount, LanguageScript.GemText, LanguageScript.GemsText));
            yield return ("rocket", Daily(club.rocketAmount, LanguageScript.FireworkText, LanguageScript.FireworksText));
        }
        yield return ("no-ads", LanguageScript.RemoveAdsText);
        yield return ("crown", LanguageScript.BadgeText);
        yield return ("framed-picture", LanguageScript.SpecialBackgroundText);
    }

    // Turkish counts with the singular.
    private static string Daily(int amount, string one, string several) =>
        $"{LanguageScript.DailyText}: {(PlayerPrefsManager.GetLang() == "Turkish" ? BrioUtils.Upper(one) : several)} x{amount}";
}
