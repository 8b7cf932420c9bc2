/*
 * Builds the end-of-level screen on its own, without playing a level. What tells the three views
 * apart is the completed level given to Screen: 9 matches no special level, 10 equals
 * coinGiftLevel and brings prizes, 14 equals bgGiftLevel. The names, texts and pictures are
 * prepared in the same way each time.
 */
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;

/// <summary>The end-of-level screen after an ordinary level, at a gift, and at the end of a set.</summary>
public static class LevelEndViews
{
    [View(Seconds = 3)]
    public static Node LevelEnd() => Screen(9);

    [View(Scene = "forest", Seconds = 6)]
    public static Node LevelEndGift() => Screen(10);

    [View(Scene = "alps", Seconds = 5)]
    public static Node LevelEndSet() => Screen(14);

    private static Node Screen(int level)
    {
        // The order counts: the language is chosen before its strings are parsed, and
        // Games.sections is read only after the games have been parsed.
        RemoteConfigManager.EarlyInit();
        PlayerPrefsManager.SetLang(Look.RightToLeft ? "Arabic" : "English");
        LanguageScript.ParseStrings();
        Games.ParseGameThread();
        PlayerPrefsManager.SetLevel(level + 1, level);
        var set = Games.sections![1].sets[1];
        // Made before the screen, which needs the button's icon as its gemTarget.
        var counter = ShopButton.Make(Rect.OnScreenTop(511, 20, 215, ShopButton.Height).PivotedAt(1, 0.5f), static () => { }, out var button);
        button.text.Text = "1265";
        string[] pictures = ["harbour_01", "dunes_01", "forest_01", "polar_01", "city_01"];
        // Loading is finished before the screen is built, so that its pictures are there from the
        // first frame.
        foreach (var picture in pictures) Picture.Preload("BGImages/" + picture);
        Picture.FinishLoading();
        var screen = new EndGameDPController();
        var node = new Node("EndGame", Rect.Fill) { screen };
        // The first line of TopText becomes the title and the last the location; a text of one
        // line would appear in both places.
        screen.Init(new()
        {
            backgroundSprite = "BGImages/forest_01", countedSetSprite = "BGImages/forest_01", allProgressCountText = "128", cardImages = [.. pictures.Select(static picture => "BGImages/" + picture)], totalSection = 5, currentSetIndex = 2,
            setStartLevel = 5, bgGiftLevel = 14, coinGiftLevel = 10, barLength = 8, completedLevel = level, gemTarget = button.iconImage!.Node,
            giftPrizes = level == 10 ? [(ItemType.GEM, 100), (ItemType.ROCKET, 1)] : [],
            levelText = LanguageScript.LevelText.ToUpperInvariant(), setName = set.SetName, congratulationsText = LanguageScript.CongratulationsText.ToUpperInvariant(),
            levelCompletedText = LanguageScript.LevelCompleteText.Replace("%@", "128"), voyageText = LanguageScript.ExploreText, claimText = LanguageScript.ClaimText,
            collectionHederText = Games.sections[1].Title, bgTitleText = set.TopText.Split('\n')[0].ToUpperInvariant(),
            bgTitleLocationText = set.TopText.Split('\n')[^1].ToUpperInvariant(), bgTitleInfoText = set.BottomText,
        });
        return new("Scene", Rect.Fill) { node, counter };
    }
}
