/*
 * Checks what is left behind when a player goes back to the menu: no interstitial, no tutorial
 * marked as done, no rocket on a pooled cell. Each test hands a static method to FreshRun.Of,
 * which starts at the menu, plays with ShellRun and LevelRun, and looks at the state afterwards.
 */
using Brio.Tavik.Core;
using codesubmodule;
using Lumo;
using Xunit;
using static MainTutorialController;

/// <summary>A player who leaves a level takes nothing along, and is shown nothing behind the cover.</summary>
public class LeavingTests : SdkTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_interstitial_comes_only_to_a_player_who_stays(bool leaves) => FreshRun.Of(Interstitial, Folder, leaves);

    private static void Interstitial(string folder, bool leaves)
    {
        ShellRun.StartAtMenu(folder, level: 43);
        UserData.SetProgress(43);
        AdRun.BeginSecondSession();
        ShellRun.PlayLevel();
        // Long enough for an interstitial to be due.
        Stage.Frame(600);
        LevelRun.Solve(rest: 1);
        if (leaves) ShellRun.Back();
        // A player who stays must see an ad within three seconds; for one who left, the whole
        // three seconds have to pass without any.
        Assert.Equal(!leaves, LevelRun.Until(static () => AdRun.Showing is not null, 3));
    }

    [Theory]
    [InlineData(Tutorials.ShopRocketTutorial)]
    [InlineData(Tutorials.HammerTutorial)]
    public void A_tutorial_that_was_waiting_is_not_used_up(Tutorials tutorial) => FreshRun.Of(Waiting, Folder, (int)tutorial);

    private static void Waiting(string folder, int tutorial)
    {
        ShellRun.StartAtMenu(folder, level: 45);
        ShellRun.PlayLevel();
        LevelRun.Run(3);
        // Takes back the mark of this one tutorial, so that Done at the end can tell whether it
        // was set on the way.
        Preferences.Delete("tutorial_" + tutorial);
        if (tutorial == (int)Tutorials.ShopRocketTutorial)
        {
            LevelRun.Solve();
            // Going back before the end screen waits would let the test pass without meeting its
            // case.
            Assert.True(LevelRun.Until(static () => EndGameDPController.instance is { waitsForTutorial: true }));
        }
        else
        {
            // The hammer tutorial is requested while the wheel takes no input, so it has to wait.
            v2Gameplay.WheelController.instance!.DisableWheelInput(0.5f);
            MainTutorialController.instance!.OpenHammerTutorial();
        }
        ShellRun.Back();
        Assert.True(LevelRun.Until(static () => Scenes.Active == MenuScene.Name));
        Assert.False(Done((Tutorials)tutorial));
    }

    [Fact]
    public void A_rocket_that_lands_meanwhile_does_not_stay_on_its_cell() => FreshRun.Of(Rockets, Folder);

    private static void Rockets(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 45);
        PlayerPrefsManager.IncreaseRocket("test", 5, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
        ShellRun.PlayLevel();
        // Five rockets were given, so fewer than five means that one has been spent.
        Assert.True(LevelRun.Until(static () => PlayerPrefsManager.GetRocketValue() < 5));
        v2Gameplay.BoardController.animations!.SendAllToPool();
        Scenes.Load(MenuScene.Name);
        LevelRun.Run(1);
        // The count is read once at the start, so taking cells out can't shorten the loop.
        for (var i = CellPooler.instance.cells.Count; i > 0; i--) Assert.Empty(CellPooler.instance.GetCell().All<RocketAnimController>());
    }
}
