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

    /// <summary>A server that accepts a request and never answers must not hold up the next one for ever.</summary>
    private const float SecondsToAnswer = 30;

    /// <summary>
    /// States that the server may hold, because it sent them or because we sent them: balances and level, with bars between.
    /// A lost answer can't make anything count twice that way, and none gets lost if an answer was not the server's.
    /// </summary>
    private static readonly SavedText KnownStates = new("log4_states");

    private const int MostKnownStates = 200;

    /// <summary>On while the server's copy is of no use: nobody asks for it until the next state has taken its place.</summary>
    private static readonly SavedInt CopyDiscarded = new("log4_copy_discarded");

    private static readonly Balance[] Balances =
        [PlayerPrefsManager.Coins, PlayerPrefsManager.Hammers, PlayerPrefsManager.Hints, PlayerPrefsManager.Rockets];

    /// <summary>Gets a reply's text, or "error".</summary>
    public delegate void FetchCallback(string reply);

    private Routine? _pull;
    private Routine? _push;
    private string _onItsWay = "";
    private bool _hasNews;

    /// <summary>The server's level while it waits to be taken over: until then, the server must not get a lower one.</summary>
    private int _levelAhead;

    // ---- single requests ---------------------------------------------------------------------------------------

    public Routine CreateRequest(string php, FetchCallback? callbackFunc, OrderedDictionary<string, string> dict, Func<bool>? repeatWhile = null) =>
        StartRoutine(FetchFromNet(php, callbackFunc, dict, repeatWhile));

    /// <summary>Asks until an answer comes. After each failure the callback gets "error", when the next try starts.</summary>
    /// <param name="repeatWhile">Ends the repeats; an answer that is on its way still reaches the callback.</param>
    public IEnumerator FetchFromNet(string php, FetchCallback? callbackFunc, OrderedDictionary<string, string> dict, Func<bool>? repeatWhile = null)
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
            if (repeatWhile?.Invoke() == false) yield break;
            callbackFunc?.Invoke("error");
        }
        callbackFunc?.Invoke("error");
    }

    /// <summary>Sends one request; null if there is no server for it.</summary>
    private static WebRequest? Ask(string php, OrderedDictionary<string, string> dict)
    {
        if ((php == "redeem" ? LevelServerData.RedeemAddress : LevelServerData.LevelAddress) is not { } server) return null;
        var parameters = dict.Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value)}");
        return Web.Get($"{server}lumora/{php}.php?{string.Join('&', parameters)}", SecondsToAnswer);
    }

    // ---- sending the state -------------------------------------------------------------------------------------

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
            // The server's own state is looked at before it is replaced, and levels are counted with the catalogue.
            yield return Wait.Until(() => _pull is null or { Done: true } && Games.sections is not null);
            _hasNews = false;
            var sent = Balances.Select(balance => balance.Held.Value).ToArray();
            var level = Math.Max(PlayerPrefsManager.GetTotalPlayedLevelCount() + 1, _levelAhead);
            if (Ask("log4", State(sent, level)) is not { } request) yield break;
            _onItsWay = string.Join('|', [.. sent, level]);
            KnownStates.Value = string.Join(',', KnownStates.List.Except([_onItsWay]).Append(_onItsWay).TakeLast(MostKnownStates));
            yield return request;
            _onItsWay = "";
            if (!request.Succeeded)
            {
                _hasNews = true;
                yield return Wait.Seconds(SecondsToRetry);
            }
            else if (request.Text != "error")
            {
                Preferences.Delete(CopyDiscarded.Key);
                // What has changed since is still unknown to the server.
                for (var i = 0; i < Balances.Length; i++) Balances[i].Unconfirmed.Value = Balances[i].Held.Value - sent[i];
            }
        }
    }

    private static OrderedDictionary<string, string> State(int[] balances, int level) => new()
    {
        ["fbid"] = UserData.GetFBID(),
        ["lang"] = PlayerPrefsManager.GetLang(),
        ["level"] = $"{level}",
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
        if (CopyDiscarded.On) LogRequest();
        else if (UserData.GetFBID() is { Length: > 0 } id) _pull = CreateRequest("getlog4", Take, new() { ["fbid"] = id });
    }

    /// <summary>The player begins anew: what the server knows, or is just sending, must not come back.</summary>
    public void DiscardCopy()
    {
        StopAllRoutines();
        _levelAhead = 0;
        if (UserData.GetFBID() != "") CopyDiscarded.Value = 1;
    }

    private void Take(string reply)
    {
        var copy = TavikJson.DeserializeOrNone(reply).DictValue;
        // A null reads as an empty text.
        if (copy.TryGetValue("C", out var coins) && coins.Value is "")
        {
            PlayerPrefsManager.ClearCoinDiff();
            return;
        }
        TakeBalances([Number("C"), Number("Ha"), Number("Hi"), Number("R")], Number("L"));
        if (Number("IFC") is { } invited) InviteFriend.SetClaimedCount(invited);
        if (Text("Active") == "1") TakeAdventures(Text("P"), Text("AL"));
        if (Number("L") is { } level) StartRoutine(TakeLevel(level));

        string Text(string key) => copy.GetValueOrDefault(key).StringValue ?? "";

        int? Number(string key) => ContentJson.Number(Text(key));
    }

    private void TakeBalances(int?[] server, int? level)
    {
        int?[] state = [.. server, level];
        var known = KnownStates.List.Any(entry =>
            entry.Split('|').Zip(state).All(pair => pair.Second is null || ContentJson.Number(pair.First) == pair.Second));
        foreach (var (balance, value) in Balances.Zip(server))
        {
            if (value is not { } held) continue;
            // Its state is one of ours: what it lacks is what has happened here since.
            if (known) balance.Unconfirmed.Value = balance.Held.Value - held;
            var unconfirmed = balance.Unconfirmed.Value;
            balance.Commit(held);
            // It stays noted until the server has it.
            if (unconfirmed != 0) balance.AddUnconfirmed(unconfirmed);
        }
        if (state.All(value => value is not null)) KnownStates.Value = string.Join('|', state) + (_onItsWay == "" ? "" : "," + _onItsWay);
        if (server[0] is not null && MenuController.instance.Alive()) MenuController.instance.SetTexts();
    }

    private static void TakeAdventures(string paid, string levels)
    {
        foreach (var id in paid.Split(',', StringSplitOptions.RemoveEmptyEntries)) PlayerPrefsManager.SetAdventurePaid(id);
        foreach (var entry in levels.Split(','))
            if (entry.Split('|') is [{ Length: > 0 } set, var text] && ContentJson.Number(text) is { } level
                && level > PlayerPrefsManager.GetHiddenLevel(set))
                PlayerPrefsManager.SetHiddenLevel(set, level);
    }

    // The answer may come while a level is played, whose end would count on from it, or before the levels are known.
    private IEnumerator TakeLevel(int level)
    {
        _levelAhead = level;
        yield return Wait.Until(() => Games.sections is { Count: > 0 } && MenuController.instance.Alive());
        _levelAhead = 0;
        if (PlayerPrefsManager.GetTotalPlayedLevelCount() + 1 >= level) yield break;
        var last = PlayerPrefsManager.CountLevels();
        if (level > last && last < MenuController.infiniteLevelStartCount) yield break;
        PlayerPrefsManager.SetLevelNumber(level);
        Scenes.Load(MenuScene.Name);
    }
}
