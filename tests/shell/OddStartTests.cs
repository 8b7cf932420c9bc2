/*
 * Starts the game under unusual conditions and checks that it still reaches a state the player can
 * use. The tests prepare the data folder or the services first, let the shell run inside
 * FreshRun.Of, and then look at preferences and panels. Where something must survive from one run
 * to the next, FreshRun.Of is called several times with the same folder, and what was stored there
 * links the runs. The delayed cloud answers matter: they decide whether a save arrives after the
 * menu or during the first question.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Privacy;
using Brio.Tavik.Privacy.Internal;
using Lumo;
using Xunit;

/// <summary>Starts that are not the usual one: another device's save, another advertising id, an odd folder.</summary>
public class OddStartTests : SdkTest
{
    [Theory]
    [InlineData("Arabic")]
    [InlineData("Klingon")]
    public void A_restored_save_is_played_in_its_language_or_asks_for_one(string language) => FreshRun.Of(Restore, Folder, language);

    private static void Restore(string folder, string language)
    {
        // The delay leaves time to write the save below after the menu has opened and before the
        // cloud answers.
        ShellRun.StartAtMenu(folder, level: 3, services: """{"faults":{"cloud":{"delay":5}}}""");
        // This hint belongs to the player at level 3. It must be gone after the restore, which the
        // last check looks at.
        PlayerPrefsManager.AddHint(1, 1);
        var english = Games.sections![0].Title;
        DataFolder.Write("services/cloud/me/" + PlayGamesPlugin.FILE_SAVE_NAME, $$"""{"level":40,"infinite_level_loop_count":0,"language":"{{language}}"}""");
        Assert.True(LevelRun.Until(static () => PlayerPrefsManager.GetLevel() == 40, 30));
        Finger.Wait(3);
        // A known language shows in the translated section title. An unknown one, such as Klingon,
        // must open the choice of languages instead.
        if (language == "Arabic") Assert.NotEqual(english, Games.sections[0].Title);
        else Assert.True(MenuController.instance!.newLanguagePanel.Node.Active);
        Assert.Equal("", PlayerPrefsManager.GetHint());
    }

    [Fact]
    public void A_save_that_arrives_at_the_first_question_answers_it() => FreshRun.Of(RestoreAtQuestion, Folder);

    private static void RestoreAtQuestion(string folder)
    {
        // The folder has to be chosen before the write, or the save would not land where the start
        // looks for it.
        DataFolder.Use(folder);
        DataFolder.Write("services/cloud/me/" + PlayGamesPlugin.FILE_SAVE_NAME, """{"level":40,"infinite_level_loop_count":0,"language":"Arabic"}""");
        ShellRun.Start(folder, services: """{"faults":{"cloud":{"delay":5}}}""");
        ShellRun.AwaitLanguages();
        // Proves that the question was there before the save arrived: the player is still new and
        // English. The test gives no answer afterwards, so it is the save that leads on to the
        // menu.
        Assert.Equal((1, "English"), (PlayerPrefsManager.GetLevel(), PlayerPrefsManager.GetLang()));
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady, 30));
        Assert.Equal((40, "Arabic", "العب"), (PlayerPrefsManager.GetLevel(), PlayerPrefsManager.GetLang(), LanguageScript.PlayText));
    }

    /// <summary>As an earlier version took them over from a damaged cloud save.</summary>
    [Theory]
    [InlineData("x|,{", int.MinValue)]
    [InlineData("", int.MaxValue)]
    [InlineData("|", -1)]
    [InlineData("7|,5", 0)]
    public void Damaged_values_never_stop_the_menu(string text, int number)
    {
        // Damaging and playing are separate runs, so the second one meets the values while it
        // starts, as a player would.
        FreshRun.Of(Damage, Folder, text, number);
        FreshRun.Of(Play, Folder);

        static void Damage(string folder, string text, int number)
        {
            ShellRun.StartAtMenu(folder, level: 50);
            // Language, level and loop count are left out here. The level gets its number
            // separately below, so the row with -1 starts the menu at level -1.
            foreach (var value in CloudValues.All.Where(static value => value.Key is not ("language" or "level" or "infinite_level_loop_count")))
                if (value.IsNumber) Preferences.SetInt(value.Key, number);
                else Preferences.SetString(value.Key, text);
            Preferences.SetString("hiddenlevellevel", text);
            Preferences.SetInt("level", number);
            ShellRun.End();
        }

        static void Play(string folder)
        {
            ShellRun.Start(folder);
            Assert.True(LevelRun.Until(static () => ShellRun.MenuReady));
            ShellRun.PlayLevel();
        }
    }

    [Fact]
    public void With_a_known_country_consent_waits_for_the_advertising_id()
    {
        // The first run gives consent. Deleting the advertising id then leaves a folder in which
        // consent is stored but the id is not, and the second run must show the panel again.
        FreshRun.Of(Start, Folder, true);
        File.Delete(Path.Combine(Folder, "services", "adid.json"));
        FreshRun.Of(Start, Folder, false);

        static void Start(string folder, bool first)
        {
            ShellRun.Start(folder, "de-DE", services: """{"country":{"code":"DE"}}""");
            // Checked right after the start, before any waiting: what depends on consent must not
            // have begun by then.
            Assert.False(Initializer.PostPrivacySystemsInitialized);
            Assert.True(LevelRun.Until(static () => BasePrivacyManager.PrivacyPanel.Alive()));
            if (first) PrivacyManager.ApplyConsent();
            Finger.Wait(0.5f);
            ShellRun.End();
        }
    }

    [Fact]
    public void A_semicolon_in_the_data_folder_s_name_does_no_harm()
    {
        // A semicolon separates the entries of a connection string, so a path could be cut there.
        // Each run must find the count of the one before: 0, then 1, then 2.
        for (var run = 0; run < 3; run++) FreshRun.Of(Count, Path.Combine(Folder, "a;b"), run);

        static void Count(string folder, int run)
        {
            DataFolder.Use(folder);
            Preferences.Open();
            Assert.Equal(run, Preferences.GetInt("runs"));
            Preferences.SetInt("runs", run + 1);
            Preferences.Close();
        }
    }

    [Fact]
    public void The_back_key_is_the_penalty_panel_s_ok() => FreshRun.Of(Penalised, Folder);

    private static void Penalised(string folder)
    {
        ShellRun.StartAtMenu(folder);
        var panel = PenaltyPanel.Make();
        ShellRun.Canvas.Add(panel);
        panel.Get<PenaltyPanel>()!.Open(PunishmentType.WAIT);
        // This key press comes right after the panel opens and must not close it, not even late,
        // as the check after the wait shows. The second press closes it and must leave no popup on
        // top.
        ShellRun.Back();
        Finger.Wait(6);
        Assert.True(panel.Active);
        ShellRun.Back();
        Assert.Equal((false, null), (panel.Active, PopupManager.instance.TopPopup));
    }
}
