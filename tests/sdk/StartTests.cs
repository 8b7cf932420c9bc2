/*
 * Checks how the SDK behaves around its start: a service that throws, the log and its levels,
 * listeners, delayed calls, the choice of service classes, the screen's orientation and the
 * network clock. Tests that need a running SDK call SdkRun.Begin, and put their replacements and
 * settings in place first if the start itself has to meet them. The others call the tools
 * directly. Stage frames move virtual time on; only the web request has to be awaited in real
 * time.
 */
using System.Reflection;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;
using Xunit;

/// <summary>How the SDK comes up, logs and calls its listeners.</summary>
public class StartTests : SdkTest
{
    [Fact]
    public void A_service_that_fails_is_reported_and_the_next_one_starts()
    {
        FreshRun.Of(Broken, Folder);
        var report = Assert.Single(SdkRun.Events(Folder), name => name.StartsWith("QEL_init_error"));
        Assert.StartsWith("QEL_init_error method=Brio.Tavik.GameData.Attribution.Init error=System.InvalidOperationException: Out of order", report);

        static void Broken(string folder)
        {
            FreshRun.ExpectErrors("Out of order");
            // Has to be in place before Begin, which starts the services. From here on, any call
            // on the attribution service throws.
            Services.Attribution = DispatchProxy.Create<IAttributionService, OutOfOrder>();
            Log.SetLogRate(LogLevel.Error);
            var errors = new List<string>();
            Journal.Written += (level, text) => { if (level == Journal.Level.Error) errors.Add(text); };
            SdkRun.Begin(folder, FreshRun.Monday);
            Assert.StartsWith("TAVIK/DATA: Brio.Tavik.GameData.Attribution.Init method is broken: System.InvalidOperationException", errors[0]);
            // Shows that the start went on past the broken service. The systems that come after
            // privacy are a separate step and stay down until they are called for.
            Assert.True(NotificationManager.Initialized);
            Assert.False(Initializer.PostPrivacySystemsInitialized);
            Initializer.PostPrivacyInitializeSystems();
            Assert.True(Initializer.PostPrivacySystemsInitialized);
        }
    }

    /// <summary>
    /// Must stay open to inheritance, because DispatchProxy.Create derives a class from it.
    /// </summary>
    public class OutOfOrder : DispatchProxy
    {
        protected override object? Invoke(MethodInfo? method, object?[]? arguments) => throw new InvalidOperationException("Out of order");
    }

    [Fact]
    public void Testers_see_the_log_but_not_the_dialog_of_their_tool() => FreshRun.Of(Testers, Folder);

    /// <summary>
    /// The development build raises the log to Info. The dialog is found by the name set in
    /// DeveloperData and switched off, even though it joins the stage only after the start.
    /// </summary>
    private static void Testers(string folder)
    {
        DeveloperData.Instance.TestToolDialog = "ToolDialog";
        SdkRun.Begin(folder, FreshRun.Monday, "{\"developmentBuild\":true}");
        Assert.Equal(LogLevel.Info, Log.Level);
        var dialog = new Node("ToolDialog");
        Stage.Keep(dialog);
        SdkRun.Wait(0.1f);
        Assert.False(dialog.Active);
    }

    [Fact]
    public void The_level_decides_what_is_written() => FreshRun.Of(Levels);

    /// <summary>
    /// The first use of the log creates its instance, which explains the first line. The error
    /// isn't written at the level set by default, while Any is, with null as empty text. At Warning
    /// the Info call is dropped.
    /// </summary>
    private static void Levels()
    {
        FreshRun.ExpectErrors("TAVIK/");
        Journal.ToConsole = false;
        var lines = new List<string>();
        Journal.Written += (level, text) => lines.Add($"{level} {text}");
        Log.Error("DATA", 1);
        Log.Any("DATA", null);
        Log.SetLogRate(LogLevel.Warning);
        Log.Info("DATA", 2);
        Log.WarningSilent("DATA", 2.5);
        Assert.Equal(["Info Instance created: LogPlaceholder", "Info TAVIK/DATA: ", "Warning TAVIK/DATA: 2.5"], lines);

        lines.Clear();
        Clock.Scale = 0;
        Log.SetLogRate(LogLevel.Suppress);
        // A critical error gets through even at Suppress and repeats itself: eleven lines by the
        // end of the ten frames of 0.1 s. Game time stands still here, so the repeats don't depend
        // on Clock.Scale.
        Log.CriticalError("IAP", "!");
        SdkRun.Wait(1);
        Assert.Equal(Enumerable.Repeat("Error TAVIK/IAP: !", 11), lines);
    }

    [Fact]
    public void A_listener_that_fails_stops_nobody() => FreshRun.Of(Listeners);

    private static readonly List<int> Heard = [];

    private static void Fails(int value) => throw new InvalidOperationException();

    private static void Listeners()
    {
        Journal.ToConsole = false;
        Action<int>? list = value => Heard.Add(value);
        list += Fails;
        // Adds a listener while the list is being called. Delegates don't change, so the call
        // under way doesn't reach it: 1 is heard once. In the next call it hears 2 and notes 20.
        list += value => list += late => Heard.Add(late * 10);
        list.SafeInvoke(1);
        // Unlike SafeInvoke, this returns a list without the listeners that threw, so the result
        // has to be assigned.
        list = list.CleanInvoke(2);
        Assert.Equal([1, 2, 20], Heard);
        Assert.DoesNotContain(list!.GetInvocationList(), listener => listener.Method.Name == nameof(Fails));
        Assert.Null(((Action?)null).CleanInvoke());
    }

    [Fact]
    public void Waiting_calls_know_game_time_from_real_time() => FreshRun.Of(Waiting);

    private static void Waiting()
    {
        var told = new List<string>();
        CoroutineManager.InvokeAfterSeconds(() => told.Add("game"), 2);
        CoroutineManager.InvokeAfterSecondsRealtime(told.Add, "real", 2);
        // Even a delay of 0 doesn't call at once, so there is still time to stop it.
        CoroutineManager.Stop(CoroutineManager.InvokeAfterSeconds(() => told.Add("never"), 0));
        CoroutineManager.SendWebRequest("http://127.0.0.1:1/", text => told.Add($"web {text}."), 1);
        // With game time stopped for 3 s only the real-time call comes due. The game-time call
        // gets its 2 s after the scale is back at 1.
        Clock.Scale = 0;
        SdkRun.Wait(3);
        Clock.Scale = 1;
        SdkRun.Wait(2);
        // The request fails on the machine's own time, not the stage's, and answers with empty
        // text. Its place among the others is open, so the list is compared sorted and the order
        // of the other two separately.
        RealTime.Until(() => told.Count >= 3);
        Assert.Equal(["game", "real", "web ."], told.Order());
        Assert.Equal("real", told.First(one => one != "web ."));
    }

    [Fact]
    public void Every_service_has_a_class_of_its_kind() => FreshRun.Of(Locator);

    /// <summary>
    /// A service is looked up by its base name and found as the desktop class. An unknown name and
    /// a wrong type throw different exceptions.
    /// </summary>
    private static void Locator()
    {
        Assert.Equal("PrivacyManagerDesktop", ReflectionHelper.GetServiceType("PrivacyManager").Name);
        Assert.Equal("NativeDataDesktop", ReflectionHelper.GetServiceType("NativeData").Name);
        Assert.Throws<KeyNotFoundException>(() => ReflectionHelper.GetServiceType("log"));
        Assert.Throws<InvalidCastException>(() => ReflectionHelper.GetServiceInstance<BaseLog>("NativeData"));
        Assert.Equal(Store.Unknown, ResourceData.GetStore());
        Assert.True(ResourceData.IsIAPAvailable());
    }

    [Fact]
    public void A_turned_screen_is_told() => FreshRun.Of(Turned, Folder);

    private static void Turned(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        var told = new List<string>();
        OrientationManager.AddPersistentListener((orientation, pixels) => told.Add($"{orientation} {pixels.X}x{pixels.Y}"));
        Stage.Resize(540, 960);
        // A square counts as landscape. Only a change of orientation is told, so 900x700 after it
        // brings no call.
        Stage.Resize(800, 800);
        Stage.Resize(900, 700);
        Stage.Resize(700, 900);
        Assert.Equal(["LandscapeLeft 800x800", "Portrait 700x900"], told);
    }

    [Fact]
    public void The_network_clock_keeps_the_device_s_time_when_the_answer_is_unreadable()
    {
        FreshRun.Of(NetworkTime, Folder);

        static void NetworkTime(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday, "{\"country\":{\"code\":\"DE\"}}");
            // Text that is no number leaves the device's time in use. The second server sends a
            // date in the form of DateTime.ToBinary, and its 3600 s become the offset of one hour.
            Services.Country = new Server("soon");
            DateTimeAPI.Init();
            SdkRun.Wait(1);
            Assert.Equal((false, Clock.Now), (DateTimeAPI.Now.IsServerBased, DateTimeAPI.Now.CurrentTime));
            Services.Country = new Server(new DateTime(2030, 1, 1, 0, 0, 0, DateTimeKind.Utc).ToBinary().ToString());
            DateTimeAPI.Init();
            SdkRun.Wait(1);
            Assert.Equal((true, 2030, TimeSpan.FromHours(1)), (DateTimeAPI.Now.IsServerBased, DateTimeAPI.Now.CurrentTime.Year, DateTimeAPI.Now.Offset));
            Assert.Equal(TavikRandom.GetHash(8, 42), TavikRandom.GetHash(8, 42));
            Assert.Matches("^[0-9a-f]{12}$", TavikRandom.GetHash(12));
        }
    }

    private sealed class Server(string time) : ICountryLookup
    {
        /// <summary>
        /// The answer is posted, not given inside the call, so the test must let frames pass before
        /// it reads the time.
        /// </summary>
        public void Lookup(float timeoutSeconds, Action<ICountryLookup.Reply> answer) =>
            Stage.Post(() => answer(new("success", "DE", "", time, 3600)));
    }
}
