using Brio.Tavik.Admin;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Steps that the tests and views of a level's rewards share.</summary>
internal static class RewardRun
{
    public static int Coins => PlayerPrefsManager.GetCoin();

    public static string Counter => GameplayComponentHolder.instance!.shopButton.text.Text;

    public static ButterflyController Butterflies => GameController.instance!.butterflyController!;

    public static ButterflyRewardController Package => ObjectHolder.instance!.butterflyReward!;

    public static Node BonusRing => ObjectHolder.instance!.bonusWordButton!;

    public static IngameRewardedCoinController Offer => GameplayComponentHolder.instance!.rewardedButton!.Node.Get<IngameRewardedCoinController>()!;

    /// <summary>The offer has slid in, and nothing covers it.</summary>
    public static bool OfferStands => Offer.button is { interactable: true, slideAnimator.isAnimating: false } && Player.OnTop(Offer.Node);

    public static void Remote(string key, string value) => RemoteConfigPanel.ModifiedParametersDict[key] = value;

    public static void Await(Func<bool> condition, float seconds = 10) => Assert.True(LevelRun.Until(condition, seconds), "Waited in vain");

    /// <summary>Loads the player's next level, after making it this one.</summary>
    public static void Enter(int level)
    {
        PlayerPrefsManager.SetLevel(level, level - 1);
        Replay(-1);
    }

    /// <param name="level">-1 for the player's own.</param>
    public static void Replay(int level)
    {
        var before = GameController.instance;
        GameController.levelToOpen = level;
        Scenes.Load(GameScene.Name);
        Await(() => GameController.instance != before && v2Gameplay.BoardController.instance!.inited);
        LevelRun.Run(2.5f);
    }

    public static void SwipeAnswer()
    {
        Await(static () => LevelRun.MaySwipe);
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
    }

    /// <summary>Solves clues until the level's butterfly comes, and waits for it to land.</summary>
    public static void LetButterflyLand()
    {
        LevelRun.Run(3.2f);
        while (Butterflies.createdButterfly is null && GameController.instance!.LeftWordCount() > 1) SwipeAnswer();
        Await(static () => Butterflies.isButterflyWaitingOnCard);
    }

    public static void CatchButterfly()
    {
        LetButterflyLand();
        SwipeAnswer();
    }

    /// <summary>Brings the bonus word's clue to the top by a tap on its cell.</summary>
    public static Word AskForBonusWord()
    {
        var word = GameController.game!.words.Single(static word => word.rawBonus);
        Await(static () => v2Gameplay.BoardController.questionManager!.nextQuestionAvailable);
        Finger.Tap(word.cells[0].bg);
        LevelRun.Run(2);
        return word;
    }

    /// <summary>A button of the popup on top, once it stands there.</summary>
    public static Node PopupButton(string path)
    {
        Await(() => PopupManager.instance.TopPopup?.Node.Find(path) is { ActiveInHierarchy: true } button && Player.OnTop(button));
        LevelRun.Run(0.3f);
        return PopupManager.instance.TopPopup!.Node.Find(path)!;
    }

    public static void TapOffer()
    {
        Await(static () => OfferStands, 20);
        Finger.Tap(Offer.Node);
    }

    /// <summary>A free gift's button, once it leads to an ad.</summary>
    public static Node WatchButton(ItemType gift)
    {
        var button = PopupButton($"Panel/{gift}/Watch");
        Await(() => button.Get<BrioButton>()!.Usable);
        return button;
    }

    public static OysterScript PlaceOyster(Word word, bool open) =>
        OysterController.instance!.PlaceOyster(word.cells.First(static cell => !cell.IsCrossing()).bg, open);
}
