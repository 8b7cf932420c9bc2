/*
 * Turns the state held in DailyQuestUtils into the model that the popup shows, with callbacks that
 * spare the popup from knowing whether it stands in the menu or in a level.
 * SetDailyQuestPopupModel picks the scene's button and the way onward, then fills in counts,
 * reward and texts, while Info words the progress. It reads the quest that DailyQuestControl
 * loaded last and doesn't load one itself, so the loading has to come first.
 */
using Lumo;
using static LanguageScript;

/// <summary>Describes today's quest for its popup.</summary>
public static class DailyQuestPopupHelper
{
    /// <summary>
    /// Indexed by the repeat count modulo the length: repeats 0 to 3 go from red to light blue, and
    /// repeat 4 is red again.
    /// </summary>
    private static readonly BoxColor[] boxes = [BoxColor.RED, BoxColor.PINK, BoxColor.DARKBLUE, BoxColor.LIGHTBLUE];

    public static DailyQuestPopupModel SetDailyQuestPopupModel()
    {
        // Without a menu button the end screen's is taken, which may be null too; the icon
        // callbacks then do nothing.
        var menuButton = DailyQuestMenuManager.instance?.dailyQuestEventButton;
        var button = menuButton ?? (DailyQuestButton?)DailyQuestGameManager.dailyQuestInGameButton;
        var (current, total) = (DailyQuestUtils.Counters?.PopupCount.Value ?? 0, DailyQuestUtils.dailyCount);
        return new()
        {
            openIcon = () => button?.OpenIcon(),
            afterClaimCallBack = () => button?.CloseIcon(),
            startButtonAction = menuButton is not null ? StartFromMenu : static () => GameplayComponentHolder.instance!.endgame!.NextLevelButtonOnClick(),
            isSceneMenu = menuButton is not null,
            dayOfWeek = button is { Node.Active: true } ? DailyQuestButton.dayOfWeek : Clock.Now.DayOfWeek,
            type = DailyQuestUtils.type,
            previousProgress = DailyQuestUtils.Counters?.PopupPrevious.Value ?? 0,
            currentProgress = current,
            totalProgress = total,
            rewardType = DailyQuestUtils.rewardType switch
            {
                DailyQuestRewardType.SPIN => ItemType.SPIN,
                DailyQuestRewardType.ROCKET => ItemType.ROCKET,
                DailyQuestRewardType.HINT => ItemType.HINT,
                _ => ItemType.GEM,
            },
            rewardAmount = DailyQuestUtils.rewardAmount,
            boxColor = boxes[StandardPlayerPrefsManager.GetDailyQuestRepeatCount() % boxes.Length],
            headerText = BrioUtils.Upper(Clock.Now.DayOfWeek switch
            {
                DayOfWeek.Tuesday => TuesdayRibbon1,
                DayOfWeek.Wednesday => WednesdayRibbon1,
                DayOfWeek.Thursday => ThursdayRibbon1,
                _ => MondayRibbon1,
            }),
            infoText = Info(current, total),
            startText = BrioUtils.Upper(current > 0 && current < total ? ContinueText : LetsGoText),
            claimText = ClaimText,
        };
    }

    private static string Info(int current, int total)
    {
        if (current >= total) return DailyQuestUtils.IsEndless ? QuestEndlessText : QuestFinishText;
        var (task, text) = DailyQuestUtils.type switch
        {
            DailyQuestType.WORD => (QuestWordText, QuestWordCount),
            DailyQuestType.BUTTERFLY => (QuestButterflyText, QuestButterflyCount),
            _ => (QuestLevelText, QuestLevelCount),
        };
        if (current <= 0) return task;
        var left = BrioUtils.SeperateThausand(total - current);
        // With 5 of 20 done, 15 takes the place of "%@", in bold except in the languages that get
        // it without tags.
        return text.Replace("%@", BrioUtils.IsItWeirdLanguage() ? left : $"<b>{left}</b>");
    }

    private static void StartFromMenu()
    {
        MenuController.PrepareNextLevel();
        MenuController.instance!.GoToGameScreen();
    }
}
