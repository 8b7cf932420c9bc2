using System.Collections.Specialized;

/// <summary>The level server and the redeem server in one, for tests and testers: it counts invited friends and knows a code of each kind.</summary>
public sealed class GameServer : IDisposable
{
    private readonly HashSet<string> _usedCodes = [];
    private readonly HashSet<(string? Inviter, string? Friend)> _friends = [];

    public GameServer() => Web.Reply = script => Answer(script, Web.Requests[^1].Parameters);

    public LevelServer Web { get; } = new();

    /// <summary>What each code answers, once.</summary>
    public Dictionary<string, string> Codes { get; } = new() { ["COINS5"] = "500|0", ["NOADS7"] = "-1|7", ["CLUB30"] = "-2|30", ["LEVEL4"] = "0|40" };

    /// <summary>What "services.json" has to say for a game to use it.</summary>
    public string Settings => $$"""{"levelServer": "{{Web.Address}}", "redeemServer": "{{Web.Address}}"}""";

    public int RequestsFor(string script)
    {
        lock (Web.Requests) return Web.Requests.Count(request => request.Script == script);
    }

    public void Dispose() => Web.Dispose();

    /// <summary>Serves until the program is ended.</summary>
    public static int Run()
    {
        using var server = new GameServer();
        Console.WriteLine($"""
            For "services.json" in the game's data folder:
            {server.Settings}

            Each code works once:
              COINS5  500 coins
              NOADS7  7 days without ads
              CLUB30  30 days in the club
              LEVEL4  leads to level 40

            Ctrl+C ends the server, which forgets everything.
            """);
        Thread.Sleep(Timeout.Infinite);
        return 0;
    }

    private string Answer(string script, NameValueCollection parameters)
    {
        switch (script)
        {
            case "redeem":
                var code = parameters["code"] ?? "";
                return !Codes.TryGetValue(code, out var reply) ? "101" : _usedCodes.Add(code) ? reply : "102";
            case "invitetargetreached":
                _friends.Add((parameters["invitorid"], parameters["friendid"]));
                return "ok";
            case "invitecheck":
                return $"{_friends.Count(pair => pair.Inviter == parameters["invitorid"])}";
            default:
                return "ok";
        }
    }
}
