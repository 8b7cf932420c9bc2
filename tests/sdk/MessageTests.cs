/*
 * Runs the SDK's player-facing services against a simulated device and clock. Most tests hand a
 * static method to FreshRun.Of, and methods given the same folder form a sequence in which a later
 * run meets what an earlier one stored. Inside a run, fakes, preferences and files are put in
 * place first, SdkRun.Begin starts the SDK at a chosen time, and SdkRun.Wait moves time on so that
 * timeouts and polling can happen. Listeners write into lists, whose final order is compared in
 * one go.
 */
using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Privacy;
using Brio.Tavik.Privacy.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;
using Xunit;
using SdkLanguage = Brio.Tavik.GameData.Language;

/// <summary>Reminders, links, updates, places and the SDK's own texts.</summary>
public class MessageTests : SdkTest
{
    /// <summary>
    /// Keeps reminders in memory by id, so scheduling the same id again replaces the earlier one,
    /// and Set.Count tells how many different ones there are.
    /// </summary>
    internal sealed class Reminders : INotifications
    {
        public Dictionary<int, INotifications.Reminder> Set { get; } = [];
        public bool Available => true;
        public bool? Allowed { get; set; } = true;
        public void Allow() => Allowed = true;
        /// <summary>
        /// Plays the part of a game that was started by tapping a reminder with this intent.
        /// </summary>
        public string? OpeningIntent => "gift";
        public event Action<string>? Opened;
        public void Open(string intent) => Opened?.Invoke(intent);
        public void Schedule(INotifications.Reminder reminder) => Set[reminder.Id] = reminder;
        public void Cancel(int id) => Set.Remove(id);
        public void CancelAll() => Set.Clear();
        public void ClearShown() { }
        /// <summary>
        /// Leaves an entry under id 0 as a trace, so that a test can see the settings were opened.
        /// A second call would throw, as Add refuses a key that exists.
        /// </summary>
        public void OpenSettings() => Set.Add(0, new(0, "settings", "", default, ""));
    }

    [Fact]
    public void Reminders_come_once_and_tell_what_was_opened() => FreshRun.Of(Remind, Folder);

    private static void Remind(string folder)
    {
        // Has to be in place before Begin, so that the start already finds this fake.
        Services.Notifications = new Reminders();
        SdkRun.Begin(folder, FreshRun.Monday);
        var set = ((Reminders)Services.Notifications).Set;
        var time = FreshRun.Monday.AddHours(5);
        var id = NotificationManager.CreateSingleNotification("Hi", "New words", time, "daily");
        // The game stores the id: another run has to find the same one.
        Assert.Equal(-45311668, id);
        // The same title, text, time and intent give the same id, so this replaces the first
        // reminder instead of adding one.
        Assert.Equal(id, NotificationManager.CreateSingleNotification("Hi", "New words", time, "daily"));
        // The time is the present moment and no longer ahead, so nothing is scheduled and 0 comes
        // back. The repeating reminder with two zeros is refused in the same way.
        Assert.Equal(0, NotificationManager.CreateSingleNotification("Hi", "Too late", FreshRun.Monday, "daily"));
        Assert.Equal(0, NotificationManager.CreateRepeatingNotification("Hi", "Never", 0, 0, "hint"));

        // Monday starts at 10:00 UTC, which is 2:00 in this zone. The reminder expected at 2:30
        // therefore shows that local time is used.
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Far", TimeSpan.FromHours(-8), null, null);
        NotificationManager.CreateRepeatingNotification("Hi", "Again", 2, 30, "hint");
        NotificationManager.CreateRepeatingNotification("Hi", "Again", 2, 30, "hint");
        // One is the single reminder, the other the repeating one, whose second call replaced the
        // first.
        Assert.Equal(2, set.Count);
        // No habits are known yet: the same time of day as now, and half an hour.
        Assert.Equal(new DateTime(2024, 1, 16, 2, 30, 0), set.Values.Last().LocalTime);
        NotificationManager.CancelNotification(id);
        Assert.Single(set);

        var heard = new List<string>();
        // The opening intent "gift" has been waiting for 100 seconds by now and still reaches the
        // listener added next.
        SdkRun.Wait(100, 1);
        NotificationManager.AddIntentListener("gift", () => heard.Add("gift"));
        NotificationManager.AddIntentListener("hint", () => heard.Add("old"));
        // Takes the place of the listener before it, so "old" must not turn up in the list.
        NotificationManager.AddIntentListener("hint", () => heard.Add("hint"), overrideExisting: true);
        ((Reminders)Services.Notifications).Open("hint");
        // After 121 seconds the opened intent is too old for a new listener, so "late" isn't
        // heard.
        SdkRun.Wait(121, 1);
        NotificationManager.AddIntentListener("hint", () => heard.Add("late"));
        Assert.Equal(["gift", "hint"], heard);

        ((Reminders)Services.Notifications).Allowed = false;
        // Once the player has refused, asking again leads to the settings, which the fake shows as
        // entry 0.
        NotificationManager.RequestPermission(null);
        Assert.True(set.ContainsKey(0));
    }

    /// <summary>
    /// In the last row b has no equals sign and is dropped, the first a wins, c ends at its second
    /// equals sign, an empty key is allowed, and what follows a second question mark is ignored.
    /// </summary>
    [Theory]
    [InlineData("lumo://menu?coin=50&campaign_id=x7", "coin=50 campaign_id=x7")]
    [InlineData("lumo://menu", "")]
    [InlineData("lumo://menu?a=1&b&a=2&c=3=4&=5?d=6", "a=1 c=3 =5")]
    public void The_pairs_of_a_link(string link, string pairs) =>
        Assert.Equal(pairs, string.Join(' ', DeeplinkManager.ParseAbsoluteURL(link).Select(pair => $"{pair.Key}={pair.Value}")));

    [Fact]
    public void A_link_waits_ten_minutes_for_who_comes_late() => FreshRun.Of(Links, Folder);

    private static void Links(string folder)
    {
        // The link belongs to the launch, so it has to be on the device before Begin.
        var device = new Desktop { LaunchLink = "lumo://menu?coin=5" };
        Services.Device = device;
        SdkRun.Begin(folder, FreshRun.Monday);
        var heard = new List<string>();
        // The parameter type picks the overload: a dictionary gets the parsed pairs, a string gets
        // the whole link.
        void Listen(string name) => DeeplinkManager.AddListener((Dictionary<string, string> pairs) => heard.Add(name + pairs["coin"]));
        Listen("a");
        DeeplinkManager.AddPersistentListener((string link) => heard.Add("kept"));
        SdkRun.Wait(300, 10);
        // Changing the scene drops the listener "a", which is why there is no a6 later, while the
        // persistent one hears both links.
        Scenes.Load("Menu");
        SdkRun.Wait(0.1f);
        // Joins about 310 seconds after the launch and still gets the first link, as b5.
        Listen("b");
        device.Open("lumo://menu?coin=6");
        // 599 seconds after the second link "c" still gets it. Two more seconds pass the ten
        // minutes, and "d" gets nothing.
        SdkRun.Wait(599, 10);
        Listen("c");
        SdkRun.Wait(2);
        Listen("d");
        Assert.Equal(["a5", "kept", "b5", "kept", "b6", "c6"], heard);
    }

    [Fact]
    public void A_new_version_is_noticed_before_the_next_one_is_asked_for()
    {
        FreshRun.Of(Updated, Folder);
        FreshRun.Of(Forced, Folder);

        static void Updated(string folder)
        {
            // A stored version that differs from the running one is what makes this the first
            // launch after an update. It has to be written before Begin reads it, and the listener
            // has to be there by then too.
            Preferences.SetString(Updater.VERSION_KEY, "0.1");
            var told = 0;
            Updater.AddUpdateListener(() => told++);
            File.WriteAllText(Path.Combine(folder, "remote.json"), "{\"QEL_force_update\":1}");
            SdkRun.Begin(folder, FreshRun.Monday, "{\"remoteConfig\":\"remote.json\"}");
            Assert.True(Updater.IsFirstLaunchAfterUpdate);
            // Checking again must neither clear the flag nor tell the listener a second time.
            Updater.CheckUpdate();
            Assert.True(Updater.IsFirstLaunchAfterUpdate);
            Assert.Equal(1, told);
            SdkRun.End();
        }

        static void Forced(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday, "{\"remoteConfig\":\"remote.json\"}");
            // The run before has stored the current version, so nothing counts as updated any
            // more. remote.json is still in the folder and asks for the popup.
            Assert.False(Updater.IsFirstLaunchAfterUpdate);
            // The popup doesn't come before the systems that wait for the privacy step have
            // started.
            Initializer.PostPrivacyInitializeSystems();
            SdkRun.Wait(0.1f);
            var popup = Updater.UpdatePopup!;
            SdkRun.Press(popup.All<Button>().Last().Node);
            Assert.False(popup.Alive());
            // The closed popup is still the one held, so a second check in the same run doesn't
            // open another.
            Updater.CheckUpdate();
            Assert.Same(popup, Updater.UpdatePopup);
        }
    }

    [Fact]
    public void An_update_is_asked_for_after_consent_and_no_longer_than_it_is_wanted()
    {
        // Two pairs of runs with a folder each: both begin with a stored value of 2, and then the
        // service answers 1 in one and 0 in the other.
        FreshRun.Of(AskBoth, Folder);
        FreshRun.Of(Fetch, Folder, 1);
        FreshRun.Of(AskBoth, Path.Combine(Folder, "other"));
        FreshRun.Of(Fetch, Path.Combine(Folder, "other"), 0);

        static void AskBoth(string folder)
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(Path.Combine(folder, "remote.json"), "{\"QEL_force_update\":2}");
            SdkRun.Begin(folder, FreshRun.Monday, """{"remoteConfig": "remote.json", "country": {"code": "DE"}}""");
            PrivacyManager.AskConsentAsync();
            SdkRun.Wait(1);
            // Just one of the two may be on screen. The update popup waits until the privacy panel
            // has gone, which the revoked consent brings about.
            Assert.Equal((true, false), (BasePrivacyManager.PrivacyPanel.Alive(), Updater.UpdatePopup.Alive()));
            PrivacyManager.RevokeConsent();
            SdkRun.Wait(1);
            Assert.Equal((false, true), (BasePrivacyManager.PrivacyPanel.Alive(), Updater.UpdatePopup.Alive()));
            SdkRun.End();
        }

        // The last run's values hold until this run's have come.
        static void Fetch(string folder, int wanted)
        {
            File.WriteAllText(Path.Combine(folder, "remote.json"), $$"""{"QEL_force_update": {{wanted}}}""");
            // The delay of three seconds leaves a gap in which this run has just the stored 2 to
            // go by, so the popup must already be there after one second.
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(1), """{"remoteConfig": "remote.json", "faults": {"remoteConfig": {"delay": 3}}}""");
            PrivacyManager.AskConsentAsync();
            SdkRun.Wait(1);
            var before = Updater.UpdatePopup;
            Assert.True(before.Alive());
            SdkRun.Wait(3);
            // The fetched value closes the old popup in both cases. With 1 a new one opens in its
            // place, with 0 none does.
            Assert.Equal((false, wanted != 0), (before.Alive(), Updater.UpdatePopup.Alive()));

            // Hours later the values are fetched again.
            File.WriteAllText(Path.Combine(folder, "remote.json"), "{}");
            // Four hours pass, then the game goes to the background and returns, which starts the
            // next fetch. The 70 seconds leave room for the three seconds of delay. The file is
            // now empty, so the popup has to go.
            SdkRun.Wait(4 * 3600, 600);
            SdkRun.Away(10);
            SdkRun.Wait(70, 0.25f);
            Assert.False(Updater.UpdatePopup.Alive());
            SdkRun.End();
        }
    }

    [Fact]
    public void The_country_is_asked_for_once_a_week()
    {
        FreshRun.Of(Lookup, Folder);
        FreshRun.Of(TwoDaysLater, Folder);
        FreshRun.Of(TenDaysLater, Folder);

        static void Lookup(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday, "{\"country\":{\"code\":\"US\",\"region\":\"CA\"}}");
            Assert.Equal(new LocationData("US", "CA", true), GeoLocation.GetLocationData());
            SdkRun.End();
        }

        static void TwoDaysLater(string folder)
        {
            // The service would now say FR, but an answer two days old is still good, so the
            // stored region CA stays.
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(2), "{\"country\":{\"code\":\"FR\"}}");
            Assert.Equal("CA", GeoLocation.GetLocationData().Region);
            SdkRun.End();
        }

        static void TenDaysLater(string folder)
        {
            // The Turkish culture is what the country is guessed from when the service is slow.
            Services.Device = new Desktop(new CultureInfo("tr-TR"));
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(10), "{\"faults\":{\"country\":{\"delay\":6}},\"country\":{\"code\":\"FR\"}}");
            // After ten days the stored answer is no longer fresh, so a new request is under way,
            // though the answer still counts as confident.
            Assert.True(!GeoLocation.IsFresh() && GeoLocation.IsConfident() && GeoLocation.IsRequesting);
            var told = new List<LocationData>();
            // The caller waits four seconds and the service takes six. The caller is therefore
            // told the guess TR once, and the FR that comes later is stored without a second call.
            GeoLocation.RequestCountryCodeAsync(told.Add, 4);
            SdkRun.Wait(3.9f);
            Assert.Empty(told);
            SdkRun.Wait(4);
            Assert.Equal([new LocationData("TR", "", false)], told);
            Assert.Equal("FR", GeoLocation.GetLocationData().CountryCode);
        }
    }

    [Fact]
    public void Connections_are_polled_and_changes_told() => FreshRun.Of(Connections, Folder);

    private static void Connections(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday, "{\"online\":false}");
        var told = new List<string>();
        // Bound to the scene, so loading "Menu" below removes it before the connection changes.
        ConnectionListener.AddListener(on => told.Add("scene " + on));
        ConnectionListener.AddPersistentListener(on => told.Add("kept " + on));
        Brio.Tavik.Core.Internal.CoroutineManager.InvokeAfterConnection(() => told.Add("waited"));
        Assert.False(ConnectionListener.Reachable);
        // Longer than the shipped polling interval of five seconds, so at least one poll happens.
        // The state stays offline, and nothing is told.
        SdkRun.Wait(6);
        Scenes.Load("Menu");
        // Without the setting the real network decides, so the expected list depends on the
        // machine: with no network nothing changes and the list stays empty.
        var online = System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();
        ServiceSettings.Use("{}");
        SdkRun.Wait(6);
        Assert.Equal(online ? ["kept True", "waited"] : [], told);
    }

    [Fact]
    public void Texts_follow_the_device_and_missing_ones_show() => FreshRun.Of(Texts);

    private static void Texts()
    {
        Journal.ToConsole = false;
        Services.Device = new Desktop(new CultureInfo("ar-EG"));
        // A key that doesn't exist gives "%@", which makes a missing text visible on the screen.
        Assert.Equal(("العب", true, "%@"), (InternalLocalization.GetText("privacy_play"), InternalLocalization.RightToLeft, InternalLocalization.GetText("?")));
        // Has to be set before the node opens, as the name is put into the text there.
        TavikData.Instance.PublisherName = "Acme";
        var (title, about) = (new Label(), new Label());
        Finger.Open(new Node("Texts")
        {
            new Node("Title") { title, new InternalLocalizedText("privacy_play") },
            new Node("About") { about, new InternalPubLocalizedText("privacy_about_text") },
        });
        Assert.Equal("العب", title.Text);
        Assert.Contains("Acme", about.Text);
        // Each language needs the same keys as English, so a text added to one table has to be
        // added to the others.
        foreach (var (language, table) in ResourceData.Instance.InternalLocalizationData)
            Assert.Equal(ResourceData.Instance.InternalLocalizationData["English"].Keys, table.Keys);

        DeveloperData.Instance.LocalizationData["Turkish"] = new() { ["hi"] = "Selam" };
        Preferences.SetString(Localization.LANGUAGE_KEY, "Klingon");
        // A stored language that can't be understood falls back to English, not to the device's
        // Arabic, and is removed. The text "hi" was added for Turkish, so English shows it as
        // missing.
        Assert.Equal((SdkLanguage.English, "%@"), (Localization.GetLanguage(), Localization.GetText("hi")));
        Assert.False(Preferences.Has(Localization.LANGUAGE_KEY));
        var shown = "";
        // The listener is told the new text when the language changes, without asking for it.
        Localization.AddListener("hi", text => shown = text);
        Localization.SetLanguage(SdkLanguage.Turkish);
        Assert.Equal("Selam", shown);
    }
}
