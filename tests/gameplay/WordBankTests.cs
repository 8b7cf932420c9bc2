/*
 * Starts a level on prepared preferences and checks how the bank of extra words fills and how it
 * is emptied. Each fact hands a static method to FreshRun, which runs it in a process of its own,
 * so the game's statics begin anew. Both bodies write their preferences before LevelRun.Start.
 */
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The bank of extra words keeps what was saved up, and pays it once.</summary>
public class WordBankTests
{
    private static HippoExtraWordPopupScript? Bank => Stage.Find<HippoExtraWordPopupScript>();

    [Fact]
    public void The_bank_pays_a_coin_for_each_word_once() => FreshRun.Of(Pay);

    private static void Pay()
    {
        Preferences.SetInt("hippo_extras", 7);
        Preferences.SetString("found_extra", "OAR|SAIL|");
        Preferences.SetString("found_rewarded_extra", "OAR|");
        PlayerPrefsManager.OnFirstExtraFound();
        LevelRun.Start("English", 12);
        LevelRun.Run(3);
        var coins = PlayerPrefsManager.GetCoin();
        Finger.Tap(GameplayComponentHolder.instance!.hippoButton!.Node);
        LevelRun.Run(1);
        // Maps each listed word to the number of children in its row: OAR, already rewarded, has
        // its text alone, while SAIL has a second child beside it.
        var marks = Bank!.Node.All<BrioText>().Where(static text => text.Node.Name == "ExtraWordText").ToDictionary(static text => text.Text, static text => text.Node.Parent!.Children.Count);
        Assert.Equal(new() { ["OAR"] = 1, ["SAIL"] = 2 }, marks);

        Bank.CollectButtonClicked();
        Bank.CollectButtonClicked();
        // The pay is the saved count of 7, not one coin for the single unrewarded word, and the
        // second click adds nothing.
        Assert.Equal((coins + 7, 0), (PlayerPrefsManager.GetCoin(), ExtraWordController.GetHippoExtras()));
        LevelRun.Run(4);
        Assert.Null(Bank);
        Assert.False(GameController.instance!.tutorialControl);
        Assert.Equal(["OAR", "SAIL", ""], SaveLoad.instance!.GetFoundRewardedExtras());
    }

    [Fact]
    public void A_word_beyond_the_board_fills_the_bank_up_to_its_limit() => FreshRun.Of(Fill);

    private static void Fill()
    {
        Preferences.SetInt("hippo_extras", 24);
        LevelRun.Start("English", 12);
        LevelRun.Run(3);
        var bank = GameplayComponentHolder.instance!.hippoButton!;
        Assert.False(bank.Node.Active);
        foreach (var word in new[] { "OAR", "SAIL" })
        {
            WordController.instance!.extraFound(word);
            LevelRun.Run(1);
            // The first word lifts 24 to 25; the second is still recorded as found but leaves the
            // count there.
            Assert.Equal((25, 1), (ExtraWordController.GetHippoExtras(), bank.Fill.Share));
        }
        Assert.True(bank.Node.Active);
        Assert.Equal(["OAR", "SAIL", ""], SaveLoad.instance!.GetFoundExtras());
    }
}
