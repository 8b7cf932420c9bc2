/*
 * Plays levels to their end and follows the end screen through its buttons: Next, Claim, the links
 * and the way home. EndLevel solves the running level and returns the button to tap, and the cases
 * go on from there with taps and timed waits. A new level counts as begun once
 * GameController.instance has levelFinished at false. Cases that play a level again get a folder
 * of their own, which is deleted after ShellRun.End. The prize lists are read without playing.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>From the last word of a level to the first of the next: what the player sees, gets and taps.</summary>
public class LevelEndTests
{
    /// <summary>
    /// Null both for a missing node and for an inactive one, so callers can wait for a button to
    /// come or check that it stays away.
    /// </summary>
    private static Node? Button(string name) => Stage.Find("Canvas/Enviroment/EndGame/" + name) is { ActiveInHierarchy: true } button ? button : null;

    /// <summary>Solves the level that starts now and waits for the button of the screen that follows.</summary>
    private static Node EndLevel()
    {
        // Expects a level that has just been started. Claim is preferred to Next, because at a
        // gift the way on opens only after the claim.
        LevelRun.Run(2);
        v2Gameplay.BoardController.instance!.finishGame();
        Assert.True(LevelRun.Until(() => Button("Next") is not null || Button("Claim") is not null, 8));
        LevelRun.Run(0.3f);
        return Button("Claim") ?? Button("Next")!;
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void The_road_leads_over_gifts_and_sets(string language) => FreshRun.Of(Road, language);

    private static void Road(string language)
    {
        LevelRun.Start(language, 1);
        var gifts = "";
        for (var level = 1; level <= 13; level++)
        {
            var button = EndLevel();
            if (button.Name == "Claim")
            {
                gifts += level + " ";
                Finger.Tap(button);
                Assert.True(LevelRun.Until(() => Button("Next") is not null, 1));
                LevelRun.Run(0.3f);
            }
            Finger.Tap(Button("Next")!);
            // An ordinary end has 1.5 seconds to bring the next level, any other kind gets 12. The
            // message names the level at which the road stopped.
            Assert.True(LevelRun.Until(() => GameController.instance is { levelFinished: false }, GameController.endType == EndType.Level ? 1.5f : 12), "level " + level);
        }
        Assert.Equal(("4 8 12 ", 14, 0), (gifts, PlayerPrefsManager.GetLevel(), Journal.Errors));
    }

    [Theory]
    [InlineData(false, "world-map")]
    [InlineData(true, "crown")]
    public void The_way_to_the_map_wears_a_crown_for_club_members(bool member, string icon) => FreshRun.Of(Explore, member, icon);

    private static void Explore(bool member, string icon)
    {
        LevelRun.Start("English", 2);
        // Membership is set before the level ends, because the icon on the end screen depends on
        // it.
        if (member) UserData.SetPro();
        EndLevel();
        LevelRun.Run(1);
        var explore = Button("Buttons/Links/Explore")!;
        Assert.Contains(explore.All<Picture>(), picture => picture.Path == "icons/colour/" + icon);
        Finger.Tap(explore);
        Assert.True(LevelRun.Until(static () => Scenes.Active == MenuScene.Name && MenuController.fromGameToSections, 5));
    }

    [Fact]
    public void While_the_way_is_barred_the_screen_stays() => FreshRun.Of(Barred);

    private static void Barred()
    {
        LevelRun.Start("English", 2);
        var next = EndLevel();
        // Set only when the screen is already up, so it is the tap on Next that meets the bar. The
        // button must stay fully visible and work once the parameters are cleared.
        RemoteConfigPanel.ModifiedParametersDict["interstitial_place"] = "1";
        Finger.Tap(next);
        LevelRun.Run(3);
        Assert.Equal((1, false), (next.Alpha, GameController.instance is { levelFinished: false }));
        RemoteConfigPanel.ModifiedParametersDict.Clear();
        Finger.Tap(next);
        Assert.True(LevelRun.Until(() => GameController.instance is { levelFinished: false }, 1.5f));
    }

    [Fact]
    public void The_settings_button_leads_home_from_the_corner() => FreshRun.Of(Home);

    private static void Home()
    {
        LevelRun.Start("English", 2);
        var (back, home) = (GameplayComponentHolder.instance!.backButton, GameplayComponentHolder.instance.menuButton);
        LevelRun.Run(2);
        // The back button's place during play is the target: the home button is first seen more
        // than 1 unit to its left and must end within 0.01 of it.
        var corner = back.Position;
        v2Gameplay.BoardController.instance!.finishGame();
        Assert.True(LevelRun.Until(() => EndGameDPController.instance!.Live));
        LevelRun.Run(0.5f);
        Assert.True(home.Position.X < corner.X - 1);
        Assert.True(LevelRun.Until(() => Button("Next") is not null));
        LevelRun.Run(1.5f);
        Assert.InRange((home.Position - corner).Length(), 0, 0.01f);
        Finger.Tap(home.Node);
        Assert.True(LevelRun.Until(static () => Scenes.Active == "Menu", 5));
    }

    [Fact]
    public void A_gift_is_paid_with_its_level_and_shown_at_the_claim() => FreshRun.Of(Gift);

    private static void Gift()
    {
        LevelRun.Start("English", 8);
        var (coins, rockets) = (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetRocketValue());
        var claim = EndLevel();
        // The coins are in the account before the claim, but the counter must keep the old sum
        // until then, even after Balances.Show.
        var paid = PlayerPrefsManager.GetCoin() - coins;
        Assert.InRange(paid, 80, 120);
        Balances.Show();
        Assert.Equal(BrioUtils.SeperateThausand(coins), GameplayComponentHolder.instance!.shopButton.text.Text);
        // The second tap must add nothing: the sum stays at what was already paid, with one rocket
        // more than before the level.
        Finger.Tap(claim);
        Finger.Tap(claim);
        LevelRun.Run(4);
        Assert.Equal((coins + paid, rockets + 1), (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetRocketValue()));
        Assert.Equal((BrioUtils.SeperateThausand(coins + paid), 0), (GameplayComponentHolder.instance!.shopButton.text.Text, Journal.Errors));
    }

    [Theory]
    [InlineData("8, 1.2")]
    [InlineData("4, 2.4")]
    public void What_has_left_for_the_next_level_stays_away(string levelAndPause) => FreshRun.Of(Away, levelAndPause);

    private static void Away(string levelAndPause)
    {
        // The text holds a level and the pause between Claim and Next: "8, 1.2" taps Next 1.2
        // seconds after the claim on level 8.
        var parts = levelAndPause.Split(", ");
        LevelRun.Start("English", int.Parse(parts[0]));
        Finger.Tap(EndLevel());
        LevelRun.Run(float.Parse(parts[1]));
        Finger.Tap(Button("Next")!);
        // The screen has 0.4 seconds to leave. For the next 0.7 no late step of the gift's display
        // may bring the links or the gift back.
        LevelRun.Run(0.4f);
        Assert.False(LevelRun.Until(static () => Button("Buttons") is not null || Button("Gift") is not null, 0.7f));
    }

    [Fact]
    public void Once_the_next_level_is_chosen_nothing_else_opens() => FreshRun.Of(Hasty);

    private static void Hasty()
    {
        LevelRun.Start("English", 2);
        var next = EndLevel();
        LevelRun.Run(1);
        // Looked up before Next is tapped, since Button finds active nodes only. Its own tap then
        // falls on a screen that is already leaving.
        var words = Button("Buttons/Links/Words")!;
        Finger.Tap(next);
        Finger.Tap(words);
        LevelRun.Run(0.5f);
        Assert.Null(Stage.Find<QuestionViewer>());
    }

    [Fact]
    public void An_unopened_gift_is_kept_and_a_level_solved_again_brings_none() => FreshRun.Of(Again, Directory.CreateTempSubdirectory("gift").FullName);

    private static void Again(string folder)
    {
        ShellRun.StartAtMenu(folder, 8);
        var before = PlayerPrefsManager.GetCoin();
        ShellRun.PlayLevel();
        v2Gameplay.BoardController.instance!.finishGame();
        // No frame has run since finishGame, so the new level and the gift's coins must be stored
        // at once. That is why leaving with the gift unopened loses nothing, as the menu's counter
        // shows below.
        var coins = PlayerPrefsManager.GetCoin();
        Assert.Equal(9, PlayerPrefsManager.GetLevel());
        Assert.InRange(coins - before, 80, 120);
        Assert.True(LevelRun.Until(() => Button("Claim") is not null));
        ShellRun.Back();
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady));
        Assert.Equal(BrioUtils.SeperateThausand(coins), LumoMainMenuComponentHolder.instance!.shopButton.text.Text);

        GameController.levelToOpen = 3;
        Scenes.Load(GameScene.Name);
        // The tuple is evaluated from left to right, so the coins are read after the replay has
        // ended.
        Assert.Equal(("Next", coins), (EndLevel().Name, PlayerPrefsManager.GetCoin()));
        ShellRun.End();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Level 285 is the 165th again: after 280 play goes round from 161.</summary>
    [Theory]
    [InlineData(53, 10, "LEVEL 11", 11)]
    [InlineData(53, 52, "LEVEL 53", -1)]
    [InlineData(285, 12, "LEVEL 13", 13)]
    [InlineData(285, 164, "LEVEL 285", -1)]
    [InlineData(285, 280, "LEVEL 285", -1)]
    [InlineData(281, 280, "LEVEL 281", -1)]
    public void After_a_level_that_is_played_again_Next_opens_what_it_names(int own, int again, string name, int opened) =>
        FreshRun.Of(NextAfterReplay, Directory.CreateTempSubdirectory("again").FullName, own, again, name, opened);

    /// <summary>
    /// A positive opened is the number of the level after the replayed one; -1 means that Next
    /// leads to the player's own level. The round from 161 to 280 has 120 levels, so 285 is 285 -
    /// 120 = 165, and a replay of 164 leads there. After 280 no level follows, which gives -1 too.
    /// </summary>
    private static void NextAfterReplay(string folder, int own, int again, string name, int opened)
    {
        ShellRun.StartAtMenu(folder, 8);
        PlayerPrefsManager.SetLevelNumber(own);
        RewardRun.Replay(again);
        var next = EndLevel();
        LevelRun.Run(1);
        Assert.Equal(name, next.Get<BrioButton>()!.text.Text);
        Assert.Contains($"Level {again} completed", EndGameDPController.instance!.Node.All<Label>().Select(static label => label.Text));
        Finger.Tap(next);
        Assert.True(LevelRun.Until(static () => GameController.instance is { levelFinished: false }, 12));
        // The count of played levels must still be own - 1: a replay adds nothing to it.
        Assert.Equal((opened, own - 1), (GameController.levelToOpen, PlayerPrefsManager.GetTotalPlayedLevelCount()));
        ShellRun.End();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The player's next level comes after a gift, brings one, begins a set, and lies past all levels.</summary>
    [Theory]
    [InlineData(41, "0/8 4/8")]
    [InlineData(48, "7/8 3/8")]
    [InlineData(53, "4/8 0/8")]
    [InlineData(281, "4/8 8/8")]
    public void A_level_that_is_played_again_moves_no_bar(int own, string bars) => FreshRun.Of(StillBars, Directory.CreateTempSubdirectory("again").FullName, own, bars);

    /// <summary>
    /// The first figure in bars is for the gift, the second for the set. With own at 48, 47 levels
    /// are done: 7 of 8 towards the gift and 3 of 8 in the set. At 53 a new set stands at 0/8,
    /// while past all levels the set's bar stays full.
    /// </summary>
    private static void StillBars(string folder, int own, string bars)
    {
        ShellRun.StartAtMenu(folder, 8);
        PlayerPrefsManager.SetLevel(own, -1);
        RewardRun.Replay(5);
        v2Gameplay.BoardController.instance!.finishGame();
        var screen = EndGameDPController.instance!;
        Assert.True(LevelRun.Until(() => screen.Live));
        // Collects each distinct pair of counts over 600 frames. A bar that moved for even one
        // frame would add a second entry and fail the comparison with the single expected one.
        HashSet<string> seen = [];
        for (var i = 0; i < 600; i++)
        {
            LevelRun.Frame();
            seen.Add($"{Count("GiftCount")} {Count("SetCount")}");
            Assert.Null(Button("Claim"));
        }
        Assert.Equal([bars], seen);
        Assert.NotNull(Button("Next"));
        ShellRun.End();
        Directory.Delete(folder, recursive: true);

        string Count(string name) => screen.Node.GetAllChilds().First(part => part.Name == name).Get<BrioText>()!.Text;
    }

    [Fact]
    public void Prize_lists_are_read_with_care() => FreshRun.Of(Prizes);

    private static void Prizes()
    {
        (string Prizes, string Pool, string Paid)[] lists =
        [
            ("c:1|r:2|s:1", "30", "GEM60 ROCKET2 SPIN1"),
            ("c:0|r:2", "30", "ROCKET2"),
            ("c:1|r:1|m:1|h:5", "30", "GEM60 ROCKET1 HAMMER1"),
            ("c:x|r:|m|r:-3|q:4|h:3", "30", "HINT3"),
            ("c:1|h:1", "many", "HINT1"),
            ("", "", ""),
        ];
        // The rows show the rules. "c:0" gives no coins, and a fourth prize is dropped. A value
        // that is missing, negative or no number, or an unknown letter, costs only its own entry,
        // so "h:3" survives in the fourth row. A pool of "many" loses the coins but not the hint.
        Finger.Open();
        foreach (var (prizes, pool, expected) in lists)
        {
            RemoteConfigPanel.ModifiedParametersDict["endgame_prize"] = prizes;
            RemoteConfigPanel.ModifiedParametersDict["endgame_prizepool"] = pool;
            // The function passed in doubles the coins, so a pool of 30 comes out as GEM60; the
            // other amounts are taken from the list as they stand.
            Assert.Equal(expected, string.Join(" ", EndGameGift.DrawPrizes(static coins => 2 * coins).Select(static prize => $"{prize.Type}{prize.Amount}")));
        }
        // Unreadable entries are skipped without an error in the journal.
        Assert.Equal(0, Journal.Errors);
    }
}
