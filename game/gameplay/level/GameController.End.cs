/*
 * Takes a level from each guess to its end. Every hit or miss leads to checkLevelEnd, which calls
 * levelEnd once no word is left; that raises the progress, fills the end-of-level screen and a
 * moment later fires onGameEnd. The static levelToOpen runs through all of it: -1 means the
 * player's own progress, any other number a level played again. The stored level changes midway,
 * so the steps before RaiseLevel see the finished level and those after it the next one.
 */
using System.Collections;
using System.Globalization;
using Brio.Tavik.GameData;
using Lumo;
using SkiaSharp;
using static MainTutorialController;

namespace v2Gameplay;

/// <summary>The end of a level: found words are counted, and the last one raises the player's progress, exactly once.</summary>
public sealed partial class GameController
{
    /// <summary>All words are found; nothing that happens afterwards ends the level again.</summary>
    public bool levelFinished;

    /// <summary>The last word found was the bonus word.</summary>
    public bool isLastWordBonus;

    // ---- words -------------------------------------------------------------------------------------------------

    private void handleWordFound(Word word, SKColor color, bool isMe, bool fromPreview)
    {
        NotificationController.HintNotification();
        VibrationManager.WordVibrate();
        dailyInGameProgressBar?.WordFound();
        var left = LeftWordCount();
        // Set before checkLevelEnd, so that it already holds when the level ends.
        if (mode == GameMode.NORMAL && left == 0) isLastWordBonus = word.bonus;
        // With one word or none left the ribbon stays away, so it never meets the one for the end
        // of the level.
        if (word == game!.words[0] && left > 1)
            GameplayComponentHolder.instance?.longWordRibbon.ActivateRibbon(SelectedLetterBGColor, LanguageScript.longWordRibbonTexts.GetRandomItem());
        checkLevelEnd();
        if (mode == GameMode.NORMAL && butterflyController is { } butterflies)
        {
            butterflies.CheckButterflyFound(BoardController.questionManager!.GetCurrentQuestionCardObject(), isMe);
            butterflies.OnWordFound();
        }
        if (OwnProgress) LevelPersistentStatusManager.instance.FoundWord(true);
    }

    private void handleNotFound()
    {
        // While a word is left this does nothing, so a miss can ask as freely as a hit.
        checkLevelEnd();
        if (OwnProgress) LevelPersistentStatusManager.instance.FoundWord(false);
    }

    public int LeftWordCount() => game!.words.Count(static word => !word.isFound());

    // ---- the end -----------------------------------------------------------------------------------------------

    /// <summary>Ends the level if no word is left.</summary>
    public void checkLevelEnd()
    {
        // Hits, misses and the delayed check at the level's start all arrive here, and the flag
        // lets just one of them through. Without it a later call would raise the progress a second
        // time.
        if (levelFinished || LeftWordCount() > 0) return;
        if (game!.mode == GameMode.NORMAL)
            GameplayComponentHolder.instance?.endGameRibbon?.ActivateRibbon(SelectedLetterBGColor, LanguageScript.endGameRibbonTexts.GetRandomItem());
        BonusWordController.instance.bonusWordButton?.ClickEnabled(enabled: false);
        // Levels that the player solves again count for nothing.
        var own = levelToOpen == -1;
        levelEnd();
        RequestManager.instance.LogRequest();
        if (own && mode == GameMode.DAILY) LevelPersistentStatusManager.instance.CompleteLevelDaily();
        else if (own && mode == GameMode.NORMAL) LevelPersistentStatusManager.instance.CompleteLevelNormal();
        // After the statistics, which ask whether this was the day's first game.
        DailyMetaGameController.instance?.starFound();
    }

    /// <summary>
    /// Does not look at levelFinished itself, so it has to be reached through checkLevelEnd; a
    /// second direct call would raise the level again.
    /// </summary>
    public void levelEnd()
    {
        // What the level finishes depends on the progress before it.
        endType = GetEndType();
        // Set ahead of the steps below, so a checkLevelEnd that comes while they run, or after one
        // of them has failed, returns at once.
        levelFinished = true;
        game!.isEnded = true;
        DailyQuestUtils.Count(DailyQuestType.LEVEL);
        butterflyController?.Node.Destroy();
        if (game.mode == GameMode.NORMAL) RaiseLevel();
        else if (game.mode == GameMode.DAILY)
        {
            MenuController.showDailyCongratsFlag = true;
            SoundManager.instance.GameWin();
        }
        // The end of the level must come whatever its screen's texts and gifts do.
        if (game.mode != GameMode.DAILY) Guard(InitiateLevelEnd);
        // They count the levels that are left.
        Guard(NotificationController.SetNotifications);
        StartRoutine(TellEnd());
        if (game.mode == GameMode.NORMAL) WordLogger.instance?.LogWordList(game);
        FPSManager.hardWakeUp();
        // Comes after the level is raised and the gift is paid, so that both are in place when the
        // save is made.
        PlayGamesPlugin.SaveToCloud();
    }

    /// <summary>
    /// Logs what a step throws and goes on, so a failing screen does not keep onGameEnd and the
    /// cloud save from running. Steps called without it, such as RaiseLevel, still stop the rest
    /// when they throw.
    /// </summary>
    private static void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Journal.Error("End of a level", error);
        }
    }

    private static void RaiseLevel()
    {
        // A level played again moves just levelToOpen, say from 12 to 13, and leaves the stored
        // level alone. If 13 is the player's own next level, Resolve turns it back to -1 and own
        // progress goes on.
        if (levelToOpen != -1) levelToOpen++;
        else
        {
            // Kept before SetLevel overwrites it, because the invitation's target is compared with
            // the level just solved and not with the next one.
            var completed = PlayerPrefsManager.GetLevel();
            PlayerPrefsManager.SetLevel(completed + 1, -1);
            PlayerPrefsManager.ResetProHint();
            // With 500 levels, solving number 500 stores 501, and this is the one moment that gets
            // logged.
            if (PlayerPrefsManager.GetLevel() == PlayerPrefsManager.CountLevels() + 1) Analytics.LogLastLevelPlayedEvent();
            if (completed == RemoteClasses.instance.inviteFriendParameters.targetLevel)
                InviteFriend.instance.SendTargetReachedEvent($"level_reached_{completed}");
        }
        if (RemoteClasses.instance.RemindersBringRockets) PlayerPrefsManager.SetFreeRocketFirstTime(1);
    }

    /// <summary>
    /// Listeners hear of the end a quarter of a second after levelEnd, when the progress is already
    /// raised and the screen is filled.
    /// </summary>
    private IEnumerator TellEnd()
    {
        yield return Wait.Seconds(0.25f);
        onGameEnd?.Invoke(game!);
    }

    /// <summary>
    /// Must run before RaiseLevel, as it reads the stored level as the one being played.
    /// </summary>
    private static EndType GetEndType()
    {
        if (game!.mode != GameMode.NORMAL) return EndType.Level;
        var stored = PlayerPrefsManager.GetLevel();
        // With 500 levels the divisor is 502, so stored numbers up to 501 pass unchanged.
        var played = levelToOpen != -1 ? levelToOpen : stored % (PlayerPrefsManager.CountLevels() + 2);
        var inSet = BrioUtils.getLevelInfo(played)?[2] ?? 1;
        // Level info holds the indices of section, set and level, counted from 0. In a set of 20
        // levels the last has index 19, and 19 + 1 = 20 means that the set is done.
        if (inSet + 1 != set!.TotalLevelCount) return EndType.Level;
        // The set's index is tested in the same way: index 4 of 5 sets closes the section. Without
        // level info the sum is null, which equals no count, so the answer is Set.
        return BrioUtils.getLevelInfo(stored)?[1] + 1 == section!.sets.Count ? EndType.Section : EndType.Set;
    }

    // ---- the end-of-level screen -------------------------------------------------------------------------------

    private static void InitiateLevelEnd()
    {
        // Without an end screen the method stops here, and no gift is drawn or paid either.
        if (GameplayComponentHolder.instance?.endgame is not { } screen) return;
        var (sounds, holder, bar) = (SoundManager.instance, GameplayComponentHolder.instance, AnimController.instance!);
        var next = PlayerPrefsManager.GetLevel();
        // RaiseLevel has already run: after solving 12 the stored level is 13, so one is taken off
        // to get back to 12. A level played again has not moved it, so it is used as it stands.
        var counted = OwnProgress ? next - 1 : next;
        var sections = Games.sections!;
        // With sets of 10, 20 and 20 levels and 35 counted, the next gift lies in the middle of
        // the third set, at 40, and the bar is 10 + 10 = 20 long.
        var (gift, barLength) = GiftBar.After(counted, [.. sections.Select(static section => section.sets.ConvertAll(static one => one.TotalLevelCount))],
            MenuController.infiniteLevelStartCount, PlayerPrefsManager.IsInfiniteLevelPlaying());
        // A number without level info falls back to the last set of the last section.
        var countedSet = BrioUtils.getLevelInfo(counted) is [var inSections, var inSets, _] ? sections[inSections].sets[inSets] : sections[^1].sets[^1];
        // The first line becomes the title and the second the location, which stays empty if there
        // is no second line.
        string[] title = set!.TopText.Split('\n');
        screen.Init(new()
        {
            backgroundSprite = Background,
            countedSetSprite = AssetBundleHelper.GetBackground(countedSet.bgImage, false),
            cardImages = [.. section!.sets.Select(static one => AssetBundleHelper.GetBackground(one.bgImage, false))],
            currentSetIndex = Math.Max(0, section.sets.IndexOf(set)),
            totalSection = section.sets.Count,
            completedLevel = counted,
            playedAgain = !OwnProgress,
            barLength = barLength,
            setStartLevel = countedSet.FirstLevel,
            coinGiftLevel = gift,
            bgGiftLevel = countedSet.LastLevel,
            settingsBrioButton = holder.menuButton,
            nextLevelButtonClickFunc = GameMenuController.instance!.NextLevelButtonOnClick,
            rocketButtonOnClick = PopupManager.instance.OpenRocketBuyPopup,
            openShopAction = bar.ShowShop,
            hideShopAction = bar.HideShop,
            openSettingsAction = bar.ShowSettings,
            hideSettingAction = bar.HideSettings,
            butterflyButtonEnable = instance!.butterflyController is { } butterflies ? butterflies.EnableButterflyRewardButton : null,
            gemTarget = holder.shopButton.iconImage!.Node,
            setEndGameMusicVolume = static () => SoundManager.instance.SetMusicVolume(0.8f),
            endGameSound = sounds.EndGame,
            endGameCoinSound = sounds.EndGameCoinClaim,
            endGameBGSound = sounds.EndGameBGClaim,
            endGameButtonShineSound = sounds.EndGameButtonShine,
            coinGainSound = sounds.CoinGained,
            endGameBGClaimSound = sounds.EndGameBGClaimAfterCollect,
            buttonEntrySound = sounds.ButtonEntryAnimSound,
            allProgressCountText = PlayerPrefsManager.GetBrilliance().ToString(CultureInfo.InvariantCulture),
            levelText = BrioUtils.Upper(LanguageScript.LevelText),
            setName = countedSet.SetName,
            congratulationsText = BrioUtils.Upper(LanguageScript.CongratulationsText),
            levelCompletedText = LanguageScript.LevelCompleteText.Replace("%@", (LevelNumber - 1).ToString(CultureInfo.InvariantCulture)),
            voyageText = LanguageScript.ExploreText,
            claimText = LanguageScript.ClaimText,
            collectionHederText = section.Title,
            bgTitleText = BrioUtils.Upper(title[0]),
            bgTitleLocationText = BrioUtils.Upper(title.ElementAtOrDefault(1) ?? ""),
            bgTitleInfoText = set.BottomText,
            rocketHolderControl = RocketHolderControlForEndGame(),
            giftPrizes = OwnProgress && gift == counted ? GiveEndGameRewards() : [],
        });
    }

    /// <summary>The free rockets are used up, or the player knows where there are more.</summary>
    private static bool RocketHolderControlForEndGame() =>
        Done(Tutorials.FreeRocketTutorial) && PlayerPrefsManager.GetRocketValue() == 0 || Done(Tutorials.ShopRocketTutorial);

    /// <summary>Draws and pays the end-of-level gift in the frame that raises the level, so that leaving before its claim loses nothing.</summary>
    private static List<(ItemType Type, int Amount)> GiveEndGameRewards()
    {
        // Reached only when the level just solved in the player's own progress is itself the
        // gift's level; otherwise the screen gets an empty list.
        var prizes = EndGameGift.DrawPrizes(GemSegmentationController.GetRichMoreRewardIntValue);
        // The coins are noted as held back before the loop pays them, so the amount is already
        // known when the balance rises.
        GameMenuController.instance!.coinsHeldBack = PrizeCard.CoinsIn(prizes);
        foreach (var (type, amount) in prizes) RewardAnimationHelper.GivePrize(type, amount, "endGame", CoinIncreaseSource.EndGame);
        return prizes;
    }
}
