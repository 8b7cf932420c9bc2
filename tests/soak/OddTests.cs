/*
 * Plays three unusual courses of events through simulated pointer, window and back key input, and
 * checks that progress survives them. Each fact hands a static method and the test's folder to
 * FreshRun.Of; the method starts the game at the menu, directly or through Enter, and steps game
 * time with LevelRun.Run between inputs. The closing check of Journal.Errors makes a logged error
 * fail a run whose visible result is right.
 */
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>What players do that no rule expects.</summary>
public class OddTests : SdkTest
{
    [Fact]
    public void A_word_lifted_while_the_level_is_left_is_found_there_and_nowhere_else() => FreshRun.Of(LiftLate, Folder);

    private static void LiftLate(string folder)
    {
        var word = Enter(folder);
        var way = LevelRun.Way(word.word);
        Pointer.Down(way[0].X, way[0].Y);
        foreach (var place in way)
        {
            Pointer.Move(place.X, place.Y);
            LevelRun.Run(0.1f);
        }
        // The finger is still down here, so the word is complete but not handed in until the lift
        // 1.2 seconds into the leaving.
        ShellRun.Back();
        LevelRun.Run(1.2f);
        Pointer.Up(way[^1].X, way[^1].Y);
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady, 5));
        // The count is read once, before cells are taken out. A pooled cell still marked as found
        // or showing its letter would carry the late word onto another board.
        for (var i = CellPooler.instance.cells.Count; i > 0; i--) Assert.False(CellPooler.instance.GetCell().Get<Cell>() is { found: true } or { TextShown: true });
        Finger.Tap(LumoMainMenuComponentHolder.instance!.playButton.Node);
        LevelRun.Run(3);
        // Comparing the whole list catches a lost word as well as an extra one.
        Assert.Equal([word.word], GameController.game!.words.Where(static one => one.isFound()).Select(static one => one.word));
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void A_word_can_be_spelled_on_while_the_window_changes() => FreshRun.Of(SpellAndResize, Folder);

    private static void SpellAndResize(string folder)
    {
        var word = Enter(folder);
        var way = LevelRun.Way(word.word);
        Pointer.Down(way[0].X, way[0].Y);
        for (var i = 1; i < way.Length; i++)
        {
            // Each letter gets another window shape: 750 by 1300 for the second, 900 by 1100 for
            // the third.
            Stage.Resize(600 + 150 * i, 1500 - 200 * i);
            LevelRun.Run(0.1f);
            // The letters have other places now.
            var place = LevelRun.Way(word.word)[i];
            Pointer.Move(place.X, place.Y);
            LevelRun.Run(0.1f);
        }
        Assert.Equal(word.word, Writer.instance!.word);
        // The lift is far from the last letter, so the word has to count by what was spelled, not
        // by where the finger ends.
        Pointer.Up(0, 0);
        LevelRun.Run(0.1f);
        Assert.True(word.found);
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void A_change_of_language_keeps_the_place_in_the_journey() => FreshRun.Of(KeepPlace, Folder);

    private static void KeepPlace(string folder)
    {
        ShellRun.StartAtMenu(folder, 270);
        ChangeLanguage("Arabic");
        Finger.Tap(LumoMainMenuComponentHolder.instance!.playButton.Node);
        LevelRun.Run(4);
        // Level 270 is being played, so 269 are behind the player, in the new language too.
        Assert.Equal((GameScene.Name, 269), (Scenes.Active, PlayerPrefsManager.GetTotalPlayedLevelCount()));
        ShellRun.Back();
        LevelRun.Run(4);
        ChangeLanguage("English");
        Assert.Equal(("LEVEL 270", 270, 0), (LumoMainMenuComponentHolder.instance.playButton.text.Text, PlayerPrefsManager.GetLevel(), Journal.Errors));
    }

    /// <summary>
    /// The name only checks the outcome; ChooseOtherLanguage picks without it. The menu must be
    /// open.
    /// </summary>
    private static void ChangeLanguage(string name)
    {
        Wanderer.ChooseOtherLanguage();
        Assert.Equal(name, PlayerPrefsManager.GetLang());
        Finger.Tap(MenuController.instance!.newLanguagePanel.Node.Find("Play")!);
        LevelRun.Run(3);
    }

    /// <summary>Goes into a level in which the back key works already.</summary>
    /// <returns>The word that is asked for.</returns>
    private static Word Enter(string folder)
    {
        ShellRun.StartAtMenu(folder, 30);
        Finger.Tap(LumoMainMenuComponentHolder.instance!.playButton.Node);
        LevelRun.Run(4);
        return GameController.game!.currentSelectedWord!;
    }
}
