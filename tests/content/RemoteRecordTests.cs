/*
 * Follows remote values from their text to the typed records in RemoteClasses. The tests write raw
 * text to ModifiedParametersDict or load the shipped values, then read the records, which take up
 * later changes only when UpdateValues is called. The last test covers the small lists packed into
 * strings: with blanks strewn in, they must read the same, both directly and in a played level.
 */
using System.Reflection;
using System.Text.RegularExpressions;
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;

/// <summary>Remote values as records.</summary>
public class RemoteRecordTests
{
    [Fact]
    public void Records_follow_the_remote_values_and_outlive_bad_ones() => FreshRun.Of(Records);

    private static void Records()
    {
        var remote = RemoteConfigPanel.ModifiedParametersDict;
        remote["butterfly_parameters"] = """{"maxReward":80}""";
        remote["connection_manager_params"] = "not JSON";
        remote["rocket_parameters"] = """{"minimum_level":12}""";
        remote["bonusword_parameters"] = """{"enabled":1,"packages":[{"id":1,"starCount":10,"g":40},{"id":2,"r":3}]}""";
        // The remote values have to be set before this first use, as the records are checked below
        // without a call of UpdateValues.
        var records = RemoteClasses.instance;
        // What a remote record leaves out has the record's own default, not that of the game's start.
        Assert.Equal((80, 100), (records.butterflyParameters.maxReward, records.butterflyParameters.maxRewardTimeT1));
        // No remote value is set for these, so their own defaults show: 200 here against 100 for
        // the plain butterfly.
        Assert.Equal((200, 1), (records.goldenButterflyParameters.maxRewardTimeT1, records.goldenButterflyParameters.maxHintReward));
        Assert.Equal((5, 1), (records.connectionManagerParameters.waitingPanelCooldown, records.connectionManagerParameters.waitingPanelActive));
        Assert.Equal((18, 25, 7.5f), (records.inGameRewardedVideoParams.minLevel, records.inGameRewardedVideoParams.coinReward, records.inGameRewardedVideoParams.cooldown));
        Assert.Equal((12, 40, 3), (records.rocketParameters["minimum_level"].IntValue, records.bonusWordParams.packages[0].g, records.bonusWordParams.packages[1].r));

        remote["butterfly_parameters"] = "{\"maxReward\":";
        remote["rocket_parameters"] = "{\"minimum_level\":";
        records.UpdateValues();
        // Text that breaks off must leave the last good values, 80 and 12, rather than fall back
        // to the defaults.
        Assert.Equal((80, 12), (records.butterflyParameters.maxReward, records.rocketParameters["minimum_level"].IntValue));

        // A scene with holder of its own takes over.
        Scenes.Add("Test", scene => scene.Add(new Node { new RemoteClasses() }));
        Stage.Start("Test");
        Assert.NotSame(records, RemoteClasses.instance);
        // The new holder meets the same broken text but has no earlier value to keep, so it shows
        // the default of 50 and not 80.
        Assert.Equal(50, RemoteClasses.instance.butterflyParameters.maxReward);
    }

    [Fact]
    public void The_shipped_values_fit_their_records() => FreshRun.Of(Shipped);

    private static void Shipped()
    {
        // Loads the shipped values first; without them the loop would test nothing that is
        // shipped.
        RemoteConfigManager.EarlyInit();
        foreach (var field in typeof(RemoteClasses).GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            // A value that reaches no field would silently leave the default.
            var before = field.GetValue(RemoteClasses.instance);
            RemoteClasses.instance.UpdateValues();
            // A value that was read replaces the record with a new object, so the same reference
            // means that nothing arrived. This works for fields of reference types only: a boxed
            // value is a new object at each reading.
            Assert.False(ReferenceEquals(before, field.GetValue(RemoteClasses.instance)), field.Name);
        }
        Assert.Equal("EN,AR", RemoteClasses.instance.dailyMetaParameters.availableLanguages);
        Assert.Equal(2, RemoteClasses.instance.wheelExtraLetterPackages.packages[1].x3);
    }

    [Fact]
    public void Blanks_in_lists_change_nothing()
    {
        (string List, Func<string, string> Read)[] lists =
        [
            ("c:200|h:1|r:5", static text => string.Join(' ', PrizeList.Read(text, static coins => coins))),
            ("2-BE,1-G", static text => string.Concat(Enumerable.Range(1, 9).Select(level => new DecypherKeyManager().DecypherEventKey(level, text)))),
            ("25,50,100,180", static text => string.Join(' ', WeeklyEventProgress.ReadThresholds(text))),
            ("1,1,50-3,3,100", static text => string.Join(' ', new InviteFriendParameters { rewardString = text }.Rewards())),
            ("3-1,28-0000001", static text => string.Join(' ', v2Gameplay.NotificationController.FrequencySolver(text))),
        ];
        // Each list is compared with its own compact form, so a new entry needs a reader that
        // turns its whole result into text.
        Assert.All(lists, static list => Assert.Equal(list.Read(list.List), list.Read(SpacedOut(list.List))));
        FreshRun.Of(PlayWithBlanks);
    }

    /// <summary>
    /// Puts a blank on both sides of each separator and at both ends: "3-E,1-B" becomes " 3 - E , 1
    /// - B ".
    /// </summary>
    private static string SpacedOut(string list) => " " + Regex.Replace(list, "[^0-9A-Za-z]", " $0 ") + " ";

    private static void PlayWithBlanks()
    {
        var remote = RemoteConfigPanel.ModifiedParametersDict;
        remote["rocket_parameters"] = $$"""{"rocket_percentages":"{{SpacedOut("100,2")}}"}""";
        remote["level_bonus_events"] = SpacedOut("3-E,1-B");
        remote["accent_popup"] = $$"""{"popup_place":"0","languages":["English"],"levels":["{{SpacedOut("2,12")}}"]}""";
        remote["info_message_parameters"] = $$"""{"isActive":1,"disabledMessages":"{{SpacedOut("5,3")}}"}""";
        PlayerPrefsManager.SetRocketValue(9);
        // The values and the 9 rockets must be in place before the level starts. Level 12 is
        // chosen because the popup's list "2,12" names it.
        LevelRun.Start("English", 12);
        Assert.True(AccentPopupControl.LanguageLevelControl());
        InfoMessageController.instance.DisplayMessage(InfoMessageType.INVALIDWORD, "WORD");
        // The message is among the disabled ones, so no panel may appear; a list misread because
        // of its blanks would let it through.
        Assert.Null(Stage.Find<InfoPanel>());
        LevelRun.Run(9);
        // The entry "100,2" has the whole chance, so two rockets go and 9 become 7.
        Assert.Equal((7, SpecialEventController.EventTypes.Butterfly), (PlayerPrefsManager.GetRocketValue(), SpecialEventController.instance.GetEvent(12)));
    }
}
