using System.Text;
using Lumo;
using Xunit;

/// <summary>The local services do their job from files in the data folder, and answer a frame later at the earliest.</summary>
public sealed class ServiceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("lumo-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static void Use(string folder, string settings = "{}")
    {
        Journal.ToConsole = false;
        DataFolder.Use(folder);
        ServiceSettings.Use(settings);
    }

    /// <summary>Asks, makes sure that the answer doesn't come within the call, and waits for it.</summary>
    private static T Ask<T>(Action<Action<T>> question, float atLeast = 0)
    {
        var answers = new List<T>();
        question(answers.Add);
        Assert.Empty(answers);
        var asked = Clock.Real;
        for (var i = 0; i < 1000 && answers.Count == 0; i++) Stage.Frame(0.016f);
        Assert.True(Clock.Real - asked >= atLeast);
        return Assert.Single(answers);
    }

    [Fact]
    public void An_edited_remote_file_counts_at_the_next_fetch() => FreshRun.Of(Fetch, _folder);

    private static void Fetch(string folder)
    {
        Use(folder);
        var file = Path.Combine(folder, "services", "remote.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        var values = Services.RemoteValues;
        Ask<bool>(answer => values.SetDefaults(new Dictionary<string, string> { ["coins"] = "10", ["old"] = "x" }, () => answer(true)));

        Assert.Equal(IRemoteValues.Status.Success, Next());
        Assert.Empty(values.Keys);
        Assert.Equal("10", values.GetText("coins"));

        File.WriteAllText(file, """{"coins": 20, "offer": { "price": 1.5, "name": "عرض" }, "on": true, "gone": null}""");
        Assert.Equal(IRemoteValues.Status.Success, Next());
        Assert.Equal(["20", """{"price":1.5,"name":"عرض"}""", "true", "", "x"], new[] { "coins", "offer", "on", "gone", "old" }.Select(values.GetText));
        Assert.Equal(3, values.Keys.Count);

        File.WriteAllText(file, "{\"coins\": 3");
        Assert.Equal(IRemoteValues.Status.Failure, Next());
        Assert.Equal("20", values.GetText("coins"));
        Assert.Equal("20", new LocalRemoteValues().GetText("coins"));

        IRemoteValues.Status Next() => Ask<IRemoteValues.Status>(answer => values.FetchAndActivate(() => answer(values.LastStatus)));
    }

    [Fact]
    public void A_saved_game_comes_back_whole_even_if_its_file_was_cut_off() => FreshRun.Of(SaveInCloud, _folder);

    private static void SaveInCloud(string folder)
    {
        Use(folder);
        var saves = Services.CloudSaves;
        Assert.Equal(ICloudSaves.Status.AuthenticationError, Ask<ICloudSaves.Status>(answer => saves.Open("game", (status, _) => answer(status))));
        Assert.True(Ask<bool>(saves.SignIn));
        var save = Ask<ICloudSave?>(answer => saves.Open("game", (_, opened) => answer(opened)))!;
        Assert.Empty(Read());
        Commit("""{"level":1}""");
        Commit("""{"level":2}""");
        Commit("""{"level":2}""");
        Assert.Equal("""{"level":2}""", Read());
        File.WriteAllText(Path.Combine(folder, "services", "cloud", "me", "game"), "");
        Assert.Equal("""{"level":1}""", Read());

        ServiceSettings.Use("""{"faults": {"cloud": {"fail": true, "delay": 2}}}""");
        Assert.Equal(ICloudSaves.Status.InternalError, Ask<ICloudSaves.Status>(answer => save.Commit([1], answer), atLeast: 2));
        ServiceSettings.Use("""{"cloud": {"user": ""}}""");
        Assert.False(Ask<bool>(saves.SignIn));

        string Read() => Ask<string>(answer => save.Read((_, data) => answer(Encoding.UTF8.GetString(data))));
        void Commit(string text) => Assert.Equal(ICloudSaves.Status.Success, Ask<ICloudSaves.Status>(answer => save.Commit(Encoding.UTF8.GetBytes(text), answer)));
    }

    [Fact]
    public void A_file_that_is_held_for_a_moment_is_replaced_all_the_same() => FreshRun.Of(ReplaceHeld, _folder);

    private static void ReplaceHeld(string folder)
    {
        Use(folder);
        // Here a folder in its place stands for a virus scanner that holds the file.
        var held = Directory.CreateDirectory(Path.Combine(folder, "file"));
        using var scanner = new Timer(_ => held.Delete(), null, 300, Timeout.Infinite);
        Assert.True(DataFolder.Write("file", "new"));
        Assert.Equal("new", DataFolder.Read("file"));
    }

    [Fact]
    public void Events_are_one_line_each_with_their_types() => FreshRun.Of(WriteEvents, _folder);

    private static void WriteEvents(string folder)
    {
        FreshRun.ExpectErrors("It broke");
        Use(folder);
        Clock.Set(new DateTime(2026, 12, 24, 18, 0, 0));
        Services.Analytics.Log("level_started", [new("level", 3L), new("share", 0.5), new("level", "\"three\"\n"), new("odd", double.NaN)]);
        Services.Analytics.SetProperty("group", null);
        Services.Analytics.SetCrashUserId("me");
        Journal.Error("It broke");
        Assert.Equal(
            [
                """{"time":"2026-12-24T18:00:00Z","event":"level_started","values":[["level","long",3],["share","double",0.5],["level","text","\"three\"\n"],["odd","text","NaN"]]}""",
                """{"time":"2026-12-24T18:00:00Z","property":"group","value":null}""",
            ], File.ReadAllLines(Path.Combine(folder, "services", "analytics.jsonl")));
        Assert.Contains("user \"me\": It broke", File.ReadAllText(Path.Combine(folder, "services", "crash.log")));
    }

    [Fact]
    public void The_advertising_id_stays_until_its_file_is_gone() => FreshRun.Of(AskForId, _folder);

    private static void AskForId(string folder)
    {
        Use(folder);
        var file = Path.Combine(folder, "services", "adid.json");
        var first = Id();
        Assert.Equal(first, Id());
        File.Delete(file);
        Assert.NotEqual(first, Id());
        File.WriteAllText(file, """{"id": "x", "limit": true}""");
        Services.AdvertisingId.Get((_, _, _) => Assert.Fail("Nothing may be told"));
        for (var i = 0; i < 10; i++) Stage.Frame(0.016f);
        Assert.Equal(0, Journal.Errors);

        static string Id() => Ask<string>(answer => Services.AdvertisingId.Get((id, _, _) => answer(id)));
    }

    [Theory]
    [InlineData("{}", "fail", "")]
    [InlineData("""{"country": {"code": "DE", "region": "BY"}}""", "success", "DE")]
    [InlineData("""{"country": {"code": "DE"}, "faults": {"country": {"fail": true}}}""", "fail", "")]
    [InlineData("""{"country": {"url": "http://127.0.0.1:1/"}}""", "fail", "")]
    public void The_country_comes_from_the_settings_or_not_at_all(string settings, string status, string country) =>
        FreshRun.Of(AskForCountry, settings, status, country);

    private static void AskForCountry(string settings, string status, string country)
    {
        ServiceSettings.Use(settings);
        ICountryLookup.Reply? reply = null;
        Services.Country.Lookup(4, answer => reply = answer);
        Assert.Null(reply);
        RealTime.Until(() => reply is not null);
        Assert.Equal((status, country), (reply!.Status, reply.CountryCode));
    }

    [Fact]
    public void The_country_tells_its_whole_distance_from_utc() => FreshRun.Of(AskForOffset);

    private static void AskForOffset()
    {
        ServiceSettings.Use("""{"country": {"code": "TR"}}""");
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Three", TimeSpan.FromHours(3), "", "");
        var offsets = new HashSet<int>();
        for (var i = 0; i < 100; i++) Services.Country.Lookup(1, reply => offsets.Add(reply.Offset));
        Stage.Frame(0.016f);
        Assert.Equal([3 * 3600], offsets);
    }

    [Fact]
    public void Of_a_repeated_member_the_later_one_counts() => FreshRun.Of(ReadTwice);

    private static void ReadTwice() =>
        Assert.Equal("second", Services.Attribution.ToMap("""{"campaign": "first", "campaign": "second"}""")["campaign"]);

    [Theory]
    [InlineData("de-AT", "AT", "de", "German", "EUR")]
    [InlineData("ar", "SA", "ar", "Arabic", "SAR")]
    [InlineData("nb-NO", "NO", "nb", "Norwegian", "NOK")]
    [InlineData("", "US", "en", "English", "USD")]
    // Spoken in no one country, and in one that the system doesn't know.
    [InlineData("eo", "US", "eo", "Esperanto", "USD")]
    [InlineData("qu", "US", "qu", "Quechua", "USD")]
    public void Region_and_language_come_from_the_system(string culture, string region, string language, string name, string currency)
    {
        var device = new Desktop(new(culture));
        Assert.Equal((region, language, name, currency), (device.Region, device.Language, device.LanguageName, device.CurrencyCode));
    }
}
