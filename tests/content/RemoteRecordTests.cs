using System.Reflection;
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
        var records = RemoteClasses.instance;
        // What a remote record leaves out has the record's own default, not that of the game's start.
        Assert.Equal((80, 100), (records.butterflyParameters.maxReward, records.butterflyParameters.maxRewardTimeT1));
        Assert.Equal((200, 1), (records.goldenButterflyParameters.maxRewardTimeT1, records.goldenButterflyParameters.maxHintReward));
        Assert.Equal((5, 1), (records.connectionManagerParameters.waitingPanelCooldown, records.connectionManagerParameters.waitingPanelActive));
        Assert.Equal((18, 25, 7.5f), (records.inGameRewardedVideoParams.minLevel, records.inGameRewardedVideoParams.coinReward, records.inGameRewardedVideoParams.cooldown));
        Assert.Equal((12, 40, 3), (records.rocketParameters["minimum_level"].IntValue, records.bonusWordParams.packages[0].g, records.bonusWordParams.packages[1].r));

        remote["butterfly_parameters"] = "{\"maxReward\":";
        remote["rocket_parameters"] = "{\"minimum_level\":";
        records.UpdateValues();
        Assert.Equal((80, 12), (records.butterflyParameters.maxReward, records.rocketParameters["minimum_level"].IntValue));

        // A scene with holder of its own takes over.
        Scenes.Add("Test", scene => scene.Add(new Node { new RemoteClasses() }));
        Stage.Start("Test");
        Assert.NotSame(records, RemoteClasses.instance);
        Assert.Equal(50, RemoteClasses.instance.butterflyParameters.maxReward);
    }

    [Fact]
    public void The_shipped_values_fit_their_records() => FreshRun.Of(Shipped);

    private static void Shipped()
    {
        RemoteConfigManager.EarlyInit();
        foreach (var field in typeof(RemoteClasses).GetFields(BindingFlags.Instance | BindingFlags.Public))
        {
            // A value that reaches no field would silently leave the default.
            var before = field.GetValue(RemoteClasses.instance);
            RemoteClasses.instance.UpdateValues();
            Assert.False(ReferenceEquals(before, field.GetValue(RemoteClasses.instance)), field.Name);
        }
        Assert.Equal("EN,AR", RemoteClasses.instance.dailyMetaParameters.availableLanguages);
        Assert.Equal(2, RemoteClasses.instance.wheelExtraLetterPackages.packages[1].x3);
    }
}
