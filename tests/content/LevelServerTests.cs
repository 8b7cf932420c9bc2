/*
 * Plays the client's side of the level server protocol against a LevelServer that loses, breaks or
 * delays its replies on demand. SignIn gives the client an address, a player and levels; Frames
 * and Until then move game time on so that requests can go out and answers come in. Changes not
 * yet confirmed show in GetCoinDiff and GetHintDiff, and most cases wait for these to reach zero
 * before they look at the server's state. The bodies go through FreshRun.Of, as they change state
 * that the whole program shares.
 */
using System.Collections.Specialized;
using Brio.Tavik.Core;
using Lumo;
using Xunit;

/// <summary>Balances and progress on the level server: whatever goes wrong on the way, nothing is lost and nothing counts twice.</summary>
public class LevelServerTests
{
    // ---- a player's many runs with a bad connection ------------------------------------------------------------

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void No_balance_is_lost_or_counted_twice(int seed)
    {
        using var server = new LevelServer();
        var dice = new Random(seed);
        var folder = Directory.CreateTempSubdirectory("lumo-").FullName;
        try
        {
            // The expected balances start as PlayOnce does on an empty folder: 100 coins and no
            // hints. Change both places together.
            var (coins, hints) = (100, 0);
            for (var run = 0; run < 8; run++)
            {
                // One run in three has no connection at all, the last one a good one.
                var offline = dice.Next(3) == 0;
                // The order matters: run 7 is a good one even if the dice said offline. Next(6)
                // spans the six values of Fault, None included, so a new fault needs a higher
                // bound.
                server.Next = _ => run == 7 ? LevelServer.Fault.None
                    : offline ? LevelServer.Fault.RequestLost
                    : (LevelServer.Fault)dice.Next(6);
                // Up to four changes, each of -20 to 39 coins and 0 to 2 hints. They are handed
                // over as text such as "12:0,-5:2", which PlayOnce splits again.
                var changes = Enumerable.Range(0, dice.Next(5)).Select(_ => (Coins: dice.Next(-20, 40), Hints: dice.Next(3))).ToArray();
                FreshRun.Of(PlayOnce, server.Address, folder, run == 7, string.Join(',', changes.Select(change => $"{change.Coins}:{change.Hints}")));
                coins += changes.Sum(change => change.Coins);
                hints += changes.Sum(change => change.Hints);
                var stored = File.ReadAllText(Path.Combine(folder, "balances"));
                // The player's own balance has to be right after each run, whether or not a
                // request got through. A lost reply is the hard case: the server has stored the
                // change, the client doesn't know it.
                Assert.True(stored == $"{coins} {hints}", $"run {run}: {stored} instead of {coins} {hints}");
            }
            // The server is compared only now, since the last run alone waits until everything is
            // confirmed.
            Assert.Equal(($"{coins}", $"{hints}"), (server.State["coin"], server.State["hint"]));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void PlayOnce(string address, string folder, bool last, string changes)
    {
        DataFolder.Use(folder);
        Preferences.Open();
        // Only the first run finds no coins. Later runs must go on with the stored balance, or the
        // sums of the caller no longer hold.
        if (!Preferences.Has("coin")) PlayerPrefsManager.SetCoin(100);
        SignIn(address);
        // The first request of a process takes longer than this whole run.
        Web.GetNow(address + "hello", 30);
        // The server's state is asked for before anything changes, so that its answer, if one
        // comes, meets changes left over from earlier runs.
        RequestManager.instance.GetLogRequest();
        Frames(20);
        foreach (var change in changes.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(text => text.Split(':')))
        {
            PlayerPrefsManager.IncreaseCoin("test", int.Parse(change[0]), "test", requireLogging: false, onlyLog: false);
            PlayerPrefsManager.IncreaseHint("test", int.Parse(change[1]), "test", requireLogging: false, onlyLog: false);
            Frames(15);
        }
        // The other runs may end with changes unconfirmed, which the next one takes up from the
        // same folder. Waiting there could last for ever, as an offline run never gets an answer.
        if (last) Until(() => PlayerPrefsManager.GetCoinDiff() == 0 && PlayerPrefsManager.GetHintDiff() == 0);
        File.WriteAllText(Path.Combine(folder, "balances"), $"{PlayerPrefsManager.GetCoin()} {PlayerPrefsManager.GetHintValue()}");
        Preferences.Close();
    }

    // ---- single cases ------------------------------------------------------------------------------------------

    [Fact]
    public void One_message_at_a_time_and_always_the_latest() => FreshRun.Of(OneMessage);

    private static void OneMessage()
    {
        using var server = new LevelServer { Next = _ => LevelServer.Fault.Broken };
        // With an empty address the change is kept but no request goes out.
        SignIn("");
        PlayerPrefsManager.SetCoin(0);
        PlayerPrefsManager.IncreaseCoin("test", 1, "test", requireLogging: false, onlyLog: false);
        Frames(10);
        Assert.Empty(server.Requests);

        SignIn(server.Address);
        for (var i = 0; i < 30; i++)
        {
            PlayerPrefsManager.IncreaseCoin("test", 1, "test", requireLogging: false, onlyLog: false);
            Frames(3);
        }
        // 90 frames are 9 game seconds: a try each 3 seconds.
        Assert.InRange(server.Requests.Count, 0, 4);
        // One change before the server was known and thirty after it. Status 500 confirms none of
        // them, so all 31 are still open.
        Assert.Equal(31, PlayerPrefsManager.GetCoinDiff());

        // The answer confirms what was sent, not what came after.
        using var answers = new ManualResetEventSlim();
        NameValueCollection? sent = null;
        server.Next = _ =>
        {
            // Answer records a request before it calls Next, so the last entry is the one being
            // answered. Only the first is kept, as later requests pass through here too.
            sent ??= server.Requests[^1].Parameters;
            answers.Wait();
            return LevelServer.Fault.None;
        };
        Until(() => sent is not null);
        // The first request is still held back here, so these 5 coins can't be part of it. The
        // open sum is now 36.
        PlayerPrefsManager.IncreaseCoin("test", 5, "test", requireLogging: false, onlyLog: false);
        answers.Set();
        Until(() => PlayerPrefsManager.GetCoinDiff() != 36);
        // The balance began at 0, so the coins sent equal the changes they cover: if 31 were sent,
        // 5 stay open. Clearing the whole difference on an answer would lose those 5.
        Assert.Equal(36 - int.Parse(sent!["coin"]!), PlayerPrefsManager.GetCoinDiff());
        Until(() => PlayerPrefsManager.GetCoinDiff() == 0);
        Assert.Equal(("36", "36"), (server.State["coin"], $"{PlayerPrefsManager.GetCoin()}"));
    }

    [Fact]
    public void The_whole_state_arrives_as_it_is() => FreshRun.Of(WholeState);

    private static void WholeState()
    {
        using var server = new LevelServer();
        SignIn(server.Address);
        PlayerPrefsManager.SetLang("English");
        PlayerPrefsManager.SetLevel(42, 41);
        PlayerPrefsManager.SetHiddenLevel("3", 5);
        PlayerPrefsManager.SetHiddenLevel("7", 2);
        PlayerPrefsManager.SetGalleryString("1&2=3");
        RequestManager.instance.LogRequest();
        Until(() => server.State.Count > 0);
        // Pins the names of the parameters as well as their order; the spelling "ascention" is
        // part of what is sent.
        Assert.Equal("fbid lang level coin gallery paidadv advlevels hammer hint rocket ascention invite", string.Join(" ", server.State.AllKeys));
        // The blank, "&" and "=" inside values must survive the query string. Hidden levels are
        // joined as name|level with commas between: "3|5,7|2".
        Assert.Equal(("me & you", "English", "42", "3|5,7|2", "1&2=3"),
            (server.State["fbid"], server.State["lang"], server.State["level"], server.State["advlevels"], server.State["gallery"]));
    }

    [Fact]
    public void Without_a_login_nothing_is_sent() => FreshRun.Of(NoLogin);

    private static void NoLogin()
    {
        using var server = new LevelServer();
        SignIn(server.Address);
        // The address stays set, so the missing id is the only thing that holds the requests back.
        UserData.SetFBID("");
        RequestManager.instance.GetLogRequest();
        RequestManager.instance.LogRequest();
        Frames(20);
        Assert.Empty(server.Requests);

        // An id never travels in the open.
        SignIn("http://levels.example/");
        var replies = new List<string>();
        RequestManager.instance.CreateRequest("invitecheck", replies.Add, new() { ["invitorid"] = "x" });
        // There is no waiting in between: the error has to be reported before CreateRequest
        // returns.
        Assert.Equal(["error"], replies);
    }

    [Fact]
    public void A_request_is_repeated_until_it_succeeds() => FreshRun.Of(Repeats);

    private static void Repeats()
    {
        // Exactly three outcomes: a fourth request would find the queue empty and throw.
        var faults = new Queue<LevelServer.Fault>([LevelServer.Fault.Broken, LevelServer.Fault.Broken, LevelServer.Fault.None]);
        using var server = new LevelServer { Next = _ => faults.Dequeue(), Reply = script => script + " done" };
        SignIn(server.Address);
        var replies = new List<string>();
        RequestManager.instance.CreateRequest("inviteinstall", replies.Add, new() { ["invitorid"] = "a b", ["friendid"] = "c" });
        Until(() => replies.Count == 3);
        // The callback hears of each failed try too, not just of the final success.
        Assert.Equal(["error", "error", "inviteinstall done"], replies);
        Assert.Equal("a b", server.Requests[2].Parameters["invitorid"]);
    }

    [Fact]
    public void A_server_that_knows_no_coins_yet_tells_nothing_else() => FreshRun.Of(NoCoins);

    private static void NoCoins()
    {
        using var server = new LevelServer();
        SignIn(server.Address);
        // The server has no coins stored and so answers with null coins, 9 hammers and level 150.
        // The 7 open coins must clear, while the player's 2 hammers and level 1 stay.
        Preferences.SetInt("coin_diff", 7);
        PlayerPrefsManager.SetHammerValue(2);
        RequestManager.instance.GetLogRequest();
        Until(() => PlayerPrefsManager.GetCoinDiff() == 0);
        Assert.Equal((2, 1), (PlayerPrefsManager.GetHammerValue(), PlayerPrefsManager.GetLevel()));
    }

    // ---- progress ----------------------------------------------------------------------------------------------

    [Theory]
    [InlineData(250, 101, "170 249 2 Menu again")]
    [InlineData(150, 101, "150 149 0 Menu again")]
    [InlineData(200, 101, "200 199 0 Menu again")]
    [InlineData(101, 101, "101 100 0 ")]
    [InlineData(40, 101, "101 100 0 ")]
    public void The_further_progress_wins(int server, int own, string result) => FreshRun.Of(Progress, server, own, result);

    /// <summary>
    /// The result reads level, levels played, round, and whether the menu was loaded a second time.
    /// With 200 levels, 250 lies beyond the end: it becomes level 170 in round 2, two rounds of 40
    /// less, with 249 played. Where the server isn't ahead the last part is empty, hence the blank
    /// at the end of "101 100 0 ".
    /// </summary>
    private static void Progress(int serverLevel, int own, string result)
    {
        using var server = new LevelServer();
        // The coins must be set, or the server would answer as one that knows no coins and its
        // level would be left aside.
        server.State = new() { ["coin"] = "0", ["hammer"] = "0", ["hint"] = "0", ["rocket"] = "0", ["invite"] = "0", ["level"] = $"{serverLevel}" };
        var menus = 0;
        Scenes.Add("Game", _ => { });
        Scenes.Add("Menu", scene =>
        {
            menus++;
            scene.Add(new Node { new MenuController() });
        });
        Stage.Start("Game");
        SignIn(server.Address);
        PlayerPrefsManager.SetLevel(own, own - 1);
        // This has to come after SignIn, which sets the levels.
        Games.sections = null;

        // The answer waits for the levels and for the menu.
        RequestManager.instance.GetLogRequest();
        Until(() => server.Requests.Count == 1);
        Frames(10);
        Games.sections = [new() { TotalLevelCount = 200 }];
        Frames(5);
        // The levels are there now but the scene is still "Game", so the player's level may not
        // change yet.
        Assert.Equal(own, PlayerPrefsManager.GetLevel());
        // Meanwhile the server keeps the further progress.
        PlayerPrefsManager.IncreaseCoin("test", 1, "test", requireLogging: false, onlyLog: false);
        Until(() => PlayerPrefsManager.GetCoinDiff() == 0);
        // With 250 on the server and 101 here, the request sent for the coin must carry 250,
        // although GetLevel still says 101.
        Assert.Equal($"{Math.Max(serverLevel, own)}", server.State["level"]);
        Scenes.Load("Menu");
        Frames(5);
        // The test loads the menu once itself; a second load comes from taking over the server's
        // progress.
        Assert.Equal(result, $"{PlayerPrefsManager.GetLevel()} {PlayerPrefsManager.GetTotalPlayedLevelCount()} "
            + $"{PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount()} {(menus == 2 ? "Menu again" : "")}");
    }

    /// <summary>
    /// The id holds a blank and an "&amp;" on purpose, so each signed request also tries the
    /// escaping.
    /// </summary>
    private static void SignIn(string address)
    {
        LevelServerData.Instance.LevelServer = address;
        UserData.SetFBID("me & you");
        Games.sections = [new() { TotalLevelCount = 200 }];
    }

    /// <summary>
    /// The condition is false for the given number of checks and true at the next. A frame is 0.1
    /// seconds of game time, so Frames(20) is two seconds.
    /// </summary>
    private static void Frames(int count) => Until(() => count-- == 0);

    private static void Until(Func<bool> condition) => RealTime.Until(condition, step: 0.1f);
}
