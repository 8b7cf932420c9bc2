using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>
/// Talks to the level server, which keeps a copy of the balances and the progress of players who have signed in to the
/// social network.
/// </summary>
public sealed class RequestManager : Kept<RequestManager>
{
    private const float SecondsToRetry = 3;

    /// <summary>A server that accepts a question and never answers must not hold up the next one for ever.</summary>
    private const float SecondsToAnswer = 30;

    /// <summary>
    /// Balances that were sent while no answer has come: coins, hammers, hints and rockets, with bars between. The server
    /// may have taken any of them.
    /// </summary>
    private static readonly SavedText Sent = new("log4_sent");

    private static readonly Balance[] Balances = [PlayerPrefsManager.Coins, PlayerPrefsManager.Hammers, PlayerPrefsManager.Hints, PlayerPrefsManager.Rockets];

    /// <summary>Gets a reply's text, or "error".</summary>
    public delegate void FetchCallback(string reply);

    private Routine? _push;
    private bool _hasNews;

    // ---- single requests ---------------------------------------------------------------------------------------

    public Routine CreateRequest(string php, FetchCallback? callbackFunc, OrderedDictionary<string, string> dict) =>
        StartRoutine(FetchFromNet(php, callbackFunc, dict));

    /// <summary>Asks until an answer comes. After each failure the callback is told "error", when the next try starts.</summary>
    public IEnumerator FetchFromNet(string php, FetchCallback? callbackFunc, OrderedDictionary<string, string> dict)
    {
        while (Ask(php, dict) is { } request)
        {
            yield return request;
            if (request.Succeeded)
            {
                callbackFunc?.Invoke(request.Text);
                yield break;
            }
            yield return Wait.Seconds(SecondsToRetry);
            callbackFunc?.Invoke("error");
        }
        callbackFunc?.Invoke("error");
    }

    /// <summary>Sends one question; none if there is no server for it.</summary>
    private static WebRequest? Ask(string php, OrderedDictionary<string, string> dict)
    {
        var servers = LevelServerData.Instance;
        var server = php == "redeem" ? servers.RedeemServer : servers.LevelServer;
        // The player's id is all that the server asks for: it travels encrypted, or not at all.
        if (!Uri.TryCreate(server, UriKind.Absolute, out var address) || !(address.Scheme == Uri.UriSchemeHttps || address.IsLoopback)) return null;
        var parameters = dict.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}");
        return Web.Get($"{server}lumora/{php}.php?{string.Join('&', parameters)}", SecondsToAnswer);
    }

    // ---- telling the server ------------------------------------------------------------------------------------

    /// <summary>Sends balances and progress. One message is on its way at a time; what changes meanwhile follows in the next.</summary>
    public void LogRequest()
    {
        if (UserData.GetFBID() == "") return;
        _hasNews = true;
        if (_push is null or { Done: true }) _push = StartRoutine(Push());
    }

    private IEnumerator Push()
    {
        while (_hasNews && UserData.GetFBID() != "")
        {
            // Levels are counted with the catalogue. What else changes in this frame goes along.
            yield return Wait.Until(() => Games.sections is not null);
            _hasNews = false;
            var sent = Balances.Select(balance => balance.Held.Value).ToArray();
            if (Ask("log4", State(sent)) is not { } request) yield break;
            Sent.AddToList(string.Join('|', sent));
            yield return request;
            if (!request.Succeeded)
            {
                _hasNews = true;
                yield return Wait.Seconds(SecondsToRetry);
            }
            else if (request.Text != "error")
            {
                // What has changed since is still unknown to the server.
                for (var i = 0; i < Balances.Length; i++) Balances[i].Unconfirmed.Value = Balances[i].Held.Value - sent[i];
                Sent.Value = "";
            }
        }
    }

    private static OrderedDictionary<string, string> State(int[] balances) => new()
    {
        ["fbid"] = UserData.GetFBID(),
        ["lang"] = PlayerPrefsManager.GetLang(),
        ["level"] = $"{PlayerPrefsManager.GetTotalPlayedLevelCount() + 1}",
        ["coin"] = $"{balances[0]}",
        ["gallery"] = PlayerPrefsManager.GalleryList,
        ["paidadv"] = PlayerPrefsManager.PaidAdventureList,
        ["advlevels"] = PlayerPrefsManager.HiddenLevelList,
        ["hammer"] = $"{balances[1]}",
        ["hint"] = $"{balances[2]}",
        ["rocket"] = $"{balances[3]}",
        ["ascention"] = "",
        ["invite"] = $"{InviteFriend.GetClaimedCount()}",
    };

    // ---- asking the server -------------------------------------------------------------------------------------

    /// <summary>Asks for the server's copy and takes over its balances, and its progress if that is further.</summary>
    public void GetLogRequest()
    {
        if (UserData.GetFBID() is { Length: > 0 } id) CreateRequest("getlog4", Take, new() { ["fbid"] = id });
    }

    private void Take(string reply)
    {
        Dictionary<string, JsonObject> copy;
        try
        {
            copy = TavikJson.Deserialize(reply).DictValue;
        }
        catch (FormatException)
        {
            return;
        }
        if (copy.TryGetValue("C", out var coins) && coins.Value is null)
        {
            PlayerPrefsManager.ClearCoinDiff();
            return;
        }
        string[] keys = ["C", "Ha", "Hi", "R"];
        for (var i = 0; i < keys.Length; i++)
            if (Number(keys[i]) is { } server) Take(i, server);
        if (Number("C") is not null && MenuController.instance.Alive()) MenuController.instance.SetTexts();
        if (Number("IFC") is { } invited) InviteFriend.SetClaimedCount(invited);
        if (Text("Active") == "1") TakeAdventures(Text("P"), Text("AL"));
        if (Number("L") is { } level) StartRoutine(TakeLevel(level));

        string Text(string key) => copy.GetValueOrDefault(key).StringValue ?? "";

        int? Number(string key) => ContentJson.Number(Text(key));
    }

    private static void Take(int index, int server)
    {
        var balance = Balances[index];
        // The server has heard more than we know: it holds a balance that we sent.
        if (Sent.List.Any(sent => ContentJson.Number(sent.Split('|')[index]) == server)) balance.Unconfirmed.Value = balance.Held.Value - server;
        var unconfirmed = balance.Unconfirmed.Value;
        balance.Commit(server);
        // It stays noted until the server has it.
        if (unconfirmed != 0) balance.AddUnconfirmed(unconfirmed);
    }

    private static void TakeAdventures(string paid, string levels)
    {
        foreach (var id in paid.Split(',', StringSplitOptions.RemoveEmptyEntries)) PlayerPrefsManager.SetAdventurePaid(id);
        foreach (var entry in levels.Split(','))
            if (entry.Split('|') is [{ Length: > 0 } set, var text] && ContentJson.Number(text) is { } level && level > PlayerPrefsManager.GetHiddenLevel(set))
                PlayerPrefsManager.SetHiddenLevel(set, level);
    }

    // The answer may come while a level is played, whose end would count on from it, or before the levels are known.
    private static IEnumerator TakeLevel(int level)
    {
        yield return Wait.Until(() => Games.sections is { Count: > 0 } && MenuController.instance.Alive());
        if (PlayerPrefsManager.GetTotalPlayedLevelCount() + 1 >= level) yield break;
        var (last, loopStart) = (PlayerPrefsManager.CountLevels(), MenuController.infiniteLevelStartCount);
        var place = level;
        if (level > last)
        {
            if (last < loopStart) yield break;
            place = loopStart + (level - last - 1) % (last - loopStart + 1);
            PlayerPrefsManager.SetInfiniteLevelPlaying(1);
        }
        PlayerPrefsManager.SetLevel(place, level - 1);
        Scenes.Load("Menu");
    }
}
