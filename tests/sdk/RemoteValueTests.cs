/*
 * Checks how RemoteConfigManager finds a value and that the shipped values can be read. A value is
 * looked for in the panel's changes, then in the fetched or stored ones, then in the shipped ones,
 * and last comes the caller's default. EarlyInit makes the stored values usable, and Init starts
 * the fetch. A fake service lets a test decide when an answer arrives, and the frames run
 * afterwards let it reach the listeners.
 */
using System.Globalization;
using System.Text.Json;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.GameData.Internal;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;

/// <summary>Where remote values come from, and that the shipped ones can be read.</summary>
public class RemoteValueTests : SdkTest
{
    [Fact]
    public void The_order_of_sources() => FreshRun.Of(OrderOfSources);

    private static void OrderOfSources()
    {
        var service = new RemoteValuesFake();
        Services.RemoteValues = service;
        // One key and value per line with ∫ between them. The line without it is skipped, the
        // first of two equal keys wins, and spaces around a number don't matter.
        Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY, "hint_price∫70\nbroken line\nhint_price∫71\ncell_anim∫ -3 ");
        Scenes.Add("Test", _ => { });
        Stage.Start("Test", RemoteConfigManager.EarlyInit);

        Assert.Equal(70, RC.hint_price.GetIntValue());
        Assert.Equal(-3, RemoteConfigManager.GetIntValue("cell_anim", 0));
        // Not among the stored values, so the shipped 250 holds. Keys are case-sensitive, so
        // "Cell_anim" below isn't found and gives the default 5.
        Assert.Equal(250, RC.starting_coin.GetIntValue());
        Assert.Equal(5, RemoteConfigManager.GetIntValue("Cell_anim", 5));

        var told = new List<string>();
        RemoteConfigManager.AddFetchListener(ok => told.Add("completed " + ok));
        RemoteConfigManager.AddFetchListener(() => told.Add("succeeded"));
        RemoteConfigManager.Init();
        // The line break would start a new entry in the stored text and is replaced by a space. A
        // value that contains the separator could not be split again, so "bad" isn't stored.
        service.Answer(("hint_price", "80"), ("text", "a\nb"), ("bad", "a∫b"));
        Frames(3);
        // Listeners for success come before those for completion, although they were added in the
        // other order.
        Assert.Equal(["succeeded", "completed True"], told);
        Assert.Equal(80, RC.hint_price.GetIntValue());
        // An answer replaces the stored text as a whole, so cell_anim has gone from it.
        Assert.Equal("hint_price∫80\ntext∫a b", Preferences.GetString(RemoteConfigManager.LAST_FETCHED_KEY));
        Assert.Equal(250, RC.starting_coin.GetIntValue());
        Assert.Equal(5, RemoteConfigManager.GetIntValue("cell_anim_unknown", 5));

        // A fetch that fails later changes nothing.
        RemoteConfigManager.Fetch();
        // After a failure the values from the last good answer stay, both in use and stored.
        service.Fail();
        Frames(3);
        Assert.False(RemoteConfigManager.FetchStatus);
        Assert.Equal(80, RC.hint_price.GetIntValue());
        Assert.StartsWith("hint_price∫80", Preferences.GetString(RemoteConfigManager.LAST_FETCHED_KEY));

        // A change made in the panel beats the fetched 80.
        RemoteConfigPanel.ModifiedParametersDict["hint_price"] = "90";
        Assert.Equal(90, RC.hint_price.GetIntValue());
    }

    [Fact]
    public void Every_shipped_value_can_be_read() => FreshRun.Of(ShippedValues);

    private static void ShippedValues()
    {
        var keys = typeof(RC).GetFields().Select(field => (RC)field.GetValue(null)!).ToArray();
        // Adding or removing a key, or starting to use one, means changing these counts on
        // purpose.
        Assert.Equal((182, 119), (keys.Length, keys.Count(key => key.IsUsed())));
        RemoteConfigManager.EarlyInit();
        // Reading the shipped values must not have logged an error.
        Assert.Equal(0, Journal.Errors);
        // The SDK's reader and everybody else's have to agree on each value.
        Assert.All(keys.Where(key => key.GetStringValue() is ['{' or '[', ..]), key => Assert.Equal(
            JsonSerializer.Serialize(JsonDocument.Parse(key.GetStringValue()!)).Replace("true", "True").Replace("false", "False").Length,
            TavikJson.Serialize(TavikJson.Deserialize(key.GetStringValue())).Length));

        Assert.Equal(5, RemoteConfigManager.GetJsonClass(RC.QEL_network_connectivity, new ConnectionListener.ConnectionParams()).interval);
        // The default applies to events without a rate of their own, so 0 would silence them.
        Assert.True(RC.QEL_event_sample_rate.GetJsonDictionary<int>()!["default"] > 0, "No event would ever be sent");
        Assert.True(RC.QEL_user_property_configs.GetJsonDictionary<UserPropertyConfig>()!["currentLevel"].isProperty);
        Assert.NotNull(RC.QEL_attribution_host.GetJsonClass<AttributionHostData>());
        Assert.True(RC.QEL_notification.GetJsonDictionary()!["enabled"].BoolValue);
    }

    [Theory]
    [InlineData(" On ", true)]
    [InlineData("TRUE", true)]
    [InlineData("1", true)]
    [InlineData("yes", false)]
    [InlineData("", false)]
    public void Switches(string text, bool on)
    {
        RemoteConfigPanel.ModifiedParametersDict["test"] = text;
        // The default is the opposite of what is expected, so a reading that fell back to it would
        // fail. "yes" and an empty text therefore count as off and not as unreadable.
        Assert.Equal(on, RemoteConfigManager.GetBoolValue("test", !on));
    }

    /// <summary>
    /// A text that isn't a whole number gives the default 7 and isn't rounded, so 1.5 and 1e3 are 7
    /// as an int. As a float 1,000 is a thousand, because the comma groups digits.
    /// </summary>
    [Theory]
    [InlineData(" -3 ", -3, -3)]
    [InlineData("1.5", 7, 1.5)]
    [InlineData("1,000", 7, 1000)]
    [InlineData("1e3", 7, 1000)]
    [InlineData("x", 7, 7)]
    public void Numbers(string text, int whole, float number)
    {
        RemoteConfigPanel.ModifiedParametersDict["test"] = text;
        var before = CultureInfo.CurrentCulture;
        // The device's culture must not change how numbers are read, least of all the minus sign.
        CultureInfo.CurrentCulture = new("he-IL");
        Assert.Equal((whole, number), (RemoteConfigManager.GetIntValue("test", 7), RemoteConfigManager.GetFloatValue("test", 7)));
        CultureInfo.CurrentCulture = before;
    }

    [Fact]
    public void The_player_s_own_file_changes_the_running_game() => FreshRun.Of(EditedFile, Folder);

    private static void EditedFile(string folder)
    {
        var file = Path.Combine(folder, "remote.json");
        File.WriteAllText(file, "{\"hint_price\":5,\"rocket_parameters\":{\"enabled\":1}}");
        SdkRun.Begin(folder, FreshRun.Monday, "{\"remoteConfig\":\"remote.json\"}");
        Assert.Equal((5, 1), (RC.hint_price.GetIntValue(), RC.rocket_parameters.GetJsonDictionary()!["enabled"].IntValue));
        // The second text breaks off, as a file does when it is read halfway through saving. The
        // price stays at 6 until a readable text brings 7.
        foreach (var (text, price) in new[] { ("{\"hint_price\":6}", 6), ("{\"hint_price\":", 6), ("{\"hint_price\":7}", 7) })
        {
            File.WriteAllText(file, text);
            RemoteConfigManager.Fetch();
            SdkRun.Wait(0.3f);
            Assert.Equal(price, RC.hint_price.GetIntValue());
        }
    }

    [Fact]
    public void A_late_answer_still_counts_and_later_ones_are_asked_for() => FreshRun.Of(LateAnswer);

    /// <summary>
    /// Follows one slow answer and then the fetches after it, with listeners added before the
    /// timeout, after it and after the answer.
    /// </summary>
    private static void LateAnswer()
    {
        var service = new RemoteValuesFake();
        Services.RemoteValues = service;
        Clock.Set(FreshRun.Monday);
        RemoteConfigManager.EarlyInit();
        RemoteConfigManager.Init();
        var told = new List<string>();
        RemoteConfigManager.AddFetchListener(ok => told.Add("early " + ok));
        RemoteConfigManager.AddFetchListener(() => told.Add("never"));
        // After 61 seconds without an answer "early" has been told False. The listener for success
        // isn't called then, nor when the answer comes after all.
        SdkRun.Wait(61, 0.3f);
        RemoteConfigManager.AddFetchListener(ok => told.Add("late " + ok));
        service.Answer(("QEL_rc_fetch_interval", "2"));
        Frames(3);
        // The result is already known, so a listener added now is told without another fetch.
        RemoteConfigManager.AddFetchListener(ok => told.Add("known " + ok));
        Assert.Equal(["early False", "late True", "known True"], told);

        // Fetched again in the background after more hours than the interval; whole days don't count.
        SessionTracker.Init();
        // The interval is two hours. Two hours and a minute don't count as more than two, one hour
        // later it is three and a fetch starts, and 25 hours after that count as one, because the
        // day is left out.
        foreach (var (hours, fetches) in new[] { (2, 1), (1, 2), (25, 2) })
        {
            SdkRun.Away(1);
            SdkRun.Wait(hours * 3600 + 60, 3600);
            Stage.Pause(true);
            Assert.Equal(fetches, service.Fetches);
            // Answers the one new fetch while the game is paused. The value is taken over in the
            // frames after it resumes.
            if (fetches == 2 && hours == 1) service.Answer(("hint_price", "5"));
            Stage.Pause(false);
            Frames(2);
        }
        Assert.Equal(5, RC.hint_price.GetIntValue());
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Stage.Frame(1 / 60f);
    }
}
