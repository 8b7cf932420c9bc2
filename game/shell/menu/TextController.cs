using System.Globalization;
using Lumo;

/// <summary>Writes the menu's texts in the chosen language.</summary>
public sealed class TextController : Component
{
    public static TextController? instance;

    protected override void OnCreate() => instance = this;

    public void SetTexts()
    {
        var menu = LumoMainMenuComponentHolder.instance!;
        var culture = BrioUtils.GetCultureInfo(PlayerPrefsManager.GetLang());
        menu.playButton.text.SetText($"{LanguageScript.LevelText.ToUpper(culture)} {PlayerPrefsManager.GetTotalPlayedLevelCount() + 1}");
        SetBrillianceText();
    }

    /// <summary>How much of the journey the player has seen.</summary>
    public void SetBrillianceText()
    {
        var explore = LumoMainMenuComponentHolder.instance!.exploreButtonHolder;
        var seen = PlayerPrefsManager.GetBrilliance();
        foreach (var button in new[] { explore.exploreButton, explore.exploreProButton })
        {
            button.voyageText.SetText(LanguageScript.ExpeditionText);
            button.levelText.Text = seen.ToString(CultureInfo.InvariantCulture);
            button.levelText.Node.Active = seen > 0;
        }
    }
}
