/*
 * Gives each kind of reminder its header and info, chosen by names in two remote records and
 * worded in the player's language. SetNotifications calls SetNotificationTexts before it schedules
 * anything, because Schedule reads the same records and skips a kind whose header or info is null.
 */
using System.Globalization;
using System.Text;
using Brio.Tavik.GameData;

namespace v2Gameplay;

/// <summary>What the reminders say.</summary>
public static partial class NotificationController
{
    /// <summary>Reads the remote records anew and words the reminders for the player's progress.</summary>
    public static void SetNotificationTexts()
    {
        // A missing record becomes an empty one: its fields then read as null, and no hour means
        // no reminder.
        _repeatingNotification = RC.repeating_notifications.GetJsonDictionary() ?? [];
        _dailySingleNotifications = RC.daily_single_notifications.GetJsonDictionary() ?? [];
        SetJourneyTexts();
        DailyGame.Header = getEmojiByUnicode(LanguageScript.NotificationsDailyTop);
        DailyGame.Info = getEmojiByUnicode(LanguageScript.NotificationsDailyBottom);
        // A missing field leaves the header null, which keeps the whole kind from being set; any
        // name but "DailyGiftTop" picks the second text.
        DailyGift.Header = Text(_dailySingleNotifications, "daily_gift_header_text") switch
        {
            null => null,
            "DailyGiftTop" => getEmojiByUnicode(LanguageScript.NotificationsDailyGiftTop),
            _ => getEmojiByUnicode(LanguageScript.NotificationsDailyGift2Top),
        };
        DailyGift.Info = Text(_dailySingleNotifications, "daily_gift_info_text") switch
        {
            null => null,
            "DailyGiftBottom" => getEmojiByUnicode(LanguageScript.NotificationsDailyGiftBottom),
            _ => getEmojiByUnicode(LanguageScript.NotificationsDailyGift2Bottom),
        };
        // Only the info is set here, as the header names a word of the running level and is made
        // by HintNotification.
        Hint.Info = LanguageScript.NotificationsHintBottomText;
    }

    private static void SetJourneyTexts()
    {
        // Without sections the journey's texts stay as they were, null at first.
        if (Games.sections is not { Count: > 0 } sections) return;
        // After the last level, play goes on where the loop begins.
        var loopStart = Math.Min(MenuController.infiniteLevelStartCount, PlayerPrefsManager.CountLevels());
        // With 1000 levels, a player at 1001 is worded as being at loopStart, which Math.Min keeps
        // within the catalogue.
        var level = PlayerPrefsManager.GetLevel() > PlayerPrefsManager.CountLevels() ? loopStart : PlayerPrefsManager.GetLevel();
        var index = SectionOf(level);
        // After the last section, the next one is that in which the loop begins.
        var (section, next) = (sections[index], sections[index + 1 < sections.Count ? index + 1 : SectionOf(loopStart)]);
        // The current level counts as left: at level 18 of a section that ends with 20, this is 3.
        var levelsLeft = (section.LastLevel - level + 1).ToString(CultureInfo.InvariantCulture);
        Repeating.Header = Text(_repeatingNotification, "notification_header_text") switch
        {
            null => null,
            "ProgressTop" => LanguageScript.NotificationsProgressTop.Replace("%@", section.Title).Replace("@%", levelsLeft),
            "Missed1Top" => getEmojiByUnicode(LanguageScript.NotificationsMissed1Top),
            _ => LanguageScript.NotificationsMissed2Top.Replace("%@", section.Title),
        };
        // The placeholders differ from the header's: here "@%" is the current section and "%@" the
        // next, while in "ProgressTop" they are the section and the number of levels left, the
        // other way round.
        Repeating.Info = Text(_repeatingNotification, "notification_info_text") switch
        {
            null => null,
            "ProgressBottom" => getEmojiByUnicode(LanguageScript.NotificationsProgressBottom),
            "Missed1Bottom" => getEmojiByUnicode(LanguageScript.NotificationsMissed1Bottom),
            _ => getEmojiByUnicode(LanguageScript.NotificationsMissed2Bottom).Replace("@%", section.Title).Replace("%@", next.Title),
        };

        // A level without info counts as being in the first section.
        static int SectionOf(int level) => BrioUtils.getLevelInfo(level)?[0] ?? 0;
    }

    /// <summary>Replaces code points such as "[U+1F600]" by their characters; a text with one that can't be read stays as it is.</summary>
    public static string getEmojiByUnicode(string notificationText)
    {
        var result = new StringBuilder();
        // "Hi [U+1F600]!" falls into "Hi ", "U+1F600" and "!". Brackets around anything else are
        // lost, unless the text is returned unchanged.
        foreach (var piece in notificationText.Split('[', ']'))
        {
            if (!piece.Contains("U+")) result.Append(piece);
            else if (int.TryParse(piece.Replace("U+", ""), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var code) && Rune.IsValid(code))
                result.Append(char.ConvertFromUtf32(code));
            else return notificationText;
        }
        return result.ToString();
    }
}
