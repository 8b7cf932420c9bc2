/*
 * Plays levels and checks how often the gems of a bonus word count towards the stored progress,
 * and when a full progress pays. Each test hands a private method to FreshRun.Of; it begins with
 * LevelRun.Start and then moves between levels with Enter or Replay. Progress and goods are read
 * from the player's stored values, so a change of level, of language or a second visit can be
 * compared with what was there before.
 */
using Lumo;
using v2Gameplay;
using Xunit;
using static RewardRun;

/// <summary>The gems of bonus words, and the box that they fill.</summary>
public class BonusWordTests
{
    private static int Stars => PlayerPrefsManager.GetCurrentBonusProgress();

    private static (int, int, int) Goods => (Coins, PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetRocketValue());

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Each_gem_counts_once_however_its_letter_is_shown(string language) => FreshRun.Of(Gems, language);

    private static void Gems(string language)
    {
        LevelRun.Start(language, 24);
        PlayerPrefsManager.SetCoin(1000);
        LevelRun.Run(2);
        Assert.False(BonusRing.Active);
        Enter(25);
        var word = AskForBonusWord();
        Finger.Tap(GameplayComponentHolder.instance!.hintButton.Node);
        // Checked before the wait for the CoinAnim, so the gem must be stored at once and not when
        // the animation ends.
        Assert.Equal(1, Stars);
        Await(static () => Stage.Find<CoinAnim>() is not null, 0.3f);
        word.cells.First(static cell => cell.isItHintable()).OnCellClicked();
        Assert.Equal(2, Stars);

        Enter(25);
        word = AskForBonusWord();
        SwipeAnswer();
        LevelRun.Run(2);
        // For a word of five letters this is 5 and not 7: the two gems counted before the level
        // was left aren't added again.
        Assert.Equal(word.length, Stars);
        Assert.Equal((float)word.length / BonusWordController.instance.GetBonusPackage()!.starCount, BonusRing.Get<BonusWordButtonController>()!.progressBar.Share, 3);

        // Neither the rest of the level nor solving it again brings more.
        Enter(25);
        LevelRun.Solve();
        Replay(25);
        Assert.DoesNotContain(GameController.game!.words.SelectMany(static word => word.cells), static cell => cell.bonus);
        LevelRun.Solve();
        Assert.Equal(word.length, Stars);
    }

    [Fact]
    public void Who_is_led_back_gets_them_there_too() => FreshRun.Of(LedBack);

    private static void LedBack()
    {
        // The player has met gems at 175, and the much lower level 25 must still offer a bonus
        // word.
        LevelRun.Start("English", 175);
        LevelRun.Run(2);
        Assert.Contains(GameController.game!.words, static word => word.bonus);
        Enter(25);
        Assert.Contains(GameController.game.words, static word => word.bonus);
    }

    [Fact]
    public void Changing_the_language_brings_no_second_helping_of_gems() => FreshRun.Of(Languages);

    private static void Languages()
    {
        // Nothing is lost by a change before the first gem.
        LevelRun.Start("Arabic", 25);
        LevelRun.Run(2);
        EnterIn("English", 25);
        var word = AskForBonusWord();
        SwipeAnswer();
        Assert.Equal(word.length, Stars);

        // Once the English gems are taken, level 25 has none in either language. Arabic has them
        // again at level 30, so it is the level that is used up and not the language.
        Assert.False(EnterIn("Arabic", 25));
        Assert.False(EnterIn("English", 25));
        LevelRun.Solve();
        Assert.Equal(word.length, Stars);
        Assert.True(EnterIn("Arabic", 30));

        // True if the board has gems.
        static bool EnterIn(string language, int level)
        {
            // Language, strings and the cleared sections come before Enter, so that the level is
            // built for the new language.
            PlayerPrefsManager.SetLang(language);
            LanguageScript.ParseStrings();
            Games.sections = null;
            Enter(level);
            return GameController.game!.words.Exists(static word => word.bonus);
        }
    }

    [Fact]
    public void A_full_ring_is_emptied_only_when_its_box_pays_and_that_once() => FreshRun.Of(Box);

    private static void Box()
    {
        // The player holds package 7: 10 stars for 50 coins, no hint and 2 rockets. Package 5 is
        // what an unknown id falls back to further down.
        Remote("bonusword_parameters", """{"enabled":1,"packages":[{"id":5,"starCount":30,"g":1},{"id":7,"starCount":10,"g":50,"h":0,"r":2}]}""");
        PlayerPrefsManager.SetBonusWordPackageID(7);
        PlayerPrefsManager.SetCurrentBonusProgress(9);
        LevelRun.Start("English", 25);
        LevelRun.Run(2);
        var (coins, hints, rockets) = Goods;
        Finger.Tap(BonusRing);
        Finger.Tap(PopupButton("Panel/GiftBox"));
        Assert.IsType<BonusWordPopupController>(PopupManager.instance.TopPopup);

        // Left before it is collected, and then collected.
        PlayerPrefsManager.SetCurrentBonusProgress(12);
        // Both rounds open the gift, and neither may change the goods or the 12 stars. The second
        // Enter abandons the first gift uncollected.
        for (var visit = 0; visit < 2; visit++)
        {
            Enter(25);
            Finger.Tap(BonusRing);
            var gift = PopupButton("Panel/GiftBox");
            // The display stops at the package's 10 although 12 stars are stored.
            Assert.Equal("10/10", gift.Parent!.Find("Count")!.Get<BrioText>()!.Text);
            Finger.Tap(gift);
            // A second call after the tap must not open a second gift, which Assert.Single shows
            // below.
            gift.GetInParents<BonusWordPopupController>()!.OnGiftBoxButtonClicked();
            PopupButton("Collect");
            Assert.Equal(((coins, hints, rockets), 12), (Goods, Stars));
        }
        var box = Assert.Single(Scenes.Root!.All<BonusWordGiftPopup>());
        Finger.Tap(PopupButton("Collect"));
        box.CollectButtonOnClick();
        // Collecting twice pays once, and the 12 stars fall to 0: the two above 10 aren't kept.
        Assert.Equal(((coins + 50, hints, rockets + 2), 0), (Goods, Stars));
        LevelRun.Run(4);
        Assert.Equal((BrioUtils.SeperateThausand(coins + 50), false, null), (Counter, GameController.instance!.tutorialControl, Stage.Find<Popup>()));

        PlayerPrefsManager.SetBonusWordPackageID(99);
        Assert.Equal(5, BonusWordController.instance.GetBonusPackage()!.id);
        // An empty list, null and a package without a starCount each leave the level without a
        // ring.
        foreach (var packages in new[] { "[]", "null", """[{"id":1,"g":50}]""" })
        {
            Remote("bonusword_parameters", $$"""{"enabled":1,"packages":{{packages}}}""");
            Enter(30);
            Assert.False(BonusRing.Active, packages);
        }
    }
}
