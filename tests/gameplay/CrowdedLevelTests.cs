/*
 * Plays level 45 on a Saturday, in English and in Arabic, with a gift, an offer, rockets, hints
 * and a hammer all in play. The remote parameters are set before the menu starts and the player's
 * stock before PlayLevel, so that the level opens with both. Then two popups are closed, the
 * hammer opens a cell with a star, and hints solve the rest up to the end screen.
 */
using Brio.Tavik.Admin;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>A weekend's level in which every feature wants something at once.</summary>
public class CrowdedLevelTests : SdkTest
{
    /// <summary>
    /// Distinct is needed because a crossing is listed by each of its words.
    /// </summary>
    private static Cell[] Cells => [.. GameController.game!.words.SelectMany(static word => word.cells).Distinct()];

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Gift_offer_rockets_hammer_and_hints_leave_each_other_alone(string language) => FreshRun.Of(Play, Folder, language);

    private static void Play(string folder, string language)
    {
        var remote = RemoteConfigPanel.ModifiedParametersDict;
        remote["welcome_gift_parameters"] = """{"isActive":1,"targetLevel":45,"availableToInappUsers":1,"coinAmount":50}""";
        remote["pro_popup_parameters"] = """{"enabled":1,"startingLevel":40,"maxShown":3,"cooldown":"07:00:00","levelStart":1}""";
        ShellRun.StartAtMenu(folder, level: 45, language, GoalRun.Saturday);
        Preferences.Delete("welcome_gift_count");
        PlayerPrefsManager.SetProPopupOpenCount(0);
        PlayerPrefsManager.IncreaseRocket("test", 3, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
        PlayerPrefsManager.IncreaseHint("test", 40, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
        ShellRun.PlayLevel();
        LevelRun.Run(5);
        var popups = PopupManager.instance;
        // Counts down so that a failure tells how many popups should still be open, 2 and then 1.
        // The dim has to outlast the first one and be gone after the second.
        for (var open = 2; open > 0; open--)
        {
            Assert.True(popups.TopPopup is not null && popups.fadePanel!.Active, $"{open} popups should be open over the dim");
            ShellRun.Back();
            LevelRun.Run(4);
        }
        Assert.False(popups.fadePanel!.Active || GameController.instance!.tutorialControl);
        Assert.Contains(Cells, static cell => cell.hinted);
        Assert.Contains(Cells, static cell => cell.clovered);

        var holder = GameplayComponentHolder.instance!;
        var gem = Cells.First(static cell => cell.hasStar && cell.isItHintable());
        Finger.Tap(holder.hammerButton.Node);
        LevelRun.Run(1);
        // What it can't open stays dark.
        Assert.All(Cells, static cell => Assert.Equal(cell.clovered, cell.Node.Layer < DrawOrder.Dim));
        Finger.Tap(gem.bg);
        LevelRun.Run(3.5f);
        Assert.True(gem.hinted && !gem.hasStar);
        // Choosing with the hammer puts cells on layers of their own; after the strike none may
        // keep one.
        Assert.All(Cells, static cell => Assert.Null(cell.Node.Layer));

        LevelRun.Solve(each: () =>
        {
            var word = GameController.game!.currentSelectedWord!;
            LevelRun.Run(1);
            // The bound of one tap per letter ends the loop even if a hint has no effect, and a
            // word that is found sooner ends it early.
            for (var i = 0; i < word.length && !word.found; i++)
            {
                Finger.Tap(holder.hintButton.Node);
                LevelRun.Run(0.6f);
            }
            // After the last word the level is finished and no swipe need be possible again, so
            // either state ends the wait.
            LevelRun.Until(static () => LevelRun.MaySwipe || GameController.instance!.levelFinished);
        });
        Assert.DoesNotContain(Cells, static cell => cell.clovered || cell.hasStar);
        Assert.True(LevelRun.Until(static () => EndGameDPController.instance is { ButtonsShown: true }));
        Assert.Equal(46, PlayerPrefsManager.GetLevel());
    }
}
