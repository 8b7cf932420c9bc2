using Brio.Tavik.Core;
using Lumo;

/// <summary>Writes the menu's texts in the chosen language.</summary>
public sealed class TextController : SceneSingleton<TextController>
{
    protected override void OnCreate() => instance = this;

    public void SetTexts()
    {
        var menu = LumoMainMenuComponentHolder.instance!;
        menu.playButton.text.SetText($"{BrioUtils.Upper(LanguageScript.LevelText)} {PlayerPrefsManager.GetTotalPlayedLevelCount() + 1}");
        menu.dailyButton.text.SetText(LanguageScript.DailyPuzzleText);
        SetDate();
        menu.joinButton.text.SetText(LanguageScript.JoinText);
        menu.moreGamesButton.text.SetText(BrioUtils.Upper(LanguageScript.MoreGamesText));
        menu.inviteFriendButton.text.SetText(BrioUtils.Upper(LanguageScript.InviteFriendHeader));
        // Members of the first club have two free hints.
        if (UserData.HasPro() && PlayerPrefsManager.GetNewProPopupStatus() == 0)
            LanguageScript.DailyGiftHalfPriceHint = LanguageScript.DailyGiftHalfPriceHint.Replace('1', '2');
        SetBrillianceText();
    }

    /// <summary>Today's leaf on the daily button.</summary>
    public void SetDate() => LumoMainMenuComponentHolder.instance!.calendarButton.Show(CalendarDay.Today);

    /// <summary>How much of the journey the player has seen.</summary>
    public void SetBrillianceText()
    {
        var explore = LumoMainMenuComponentHolder.instance!.exploreButtonHolder;
        var explored = PlayerPrefsManager.GetBrilliance();
        // In capitals, like its neighbours in the dock.
        var name = BrioUtils.Upper(LanguageScript.ExploreText);
        explore.exploreButton.SetTexts(name, explored);
        explore.exploreProButton.SetTexts(name, explored);
    }
}
