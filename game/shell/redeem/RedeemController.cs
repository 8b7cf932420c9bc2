using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>
/// Asks the redeem server what a code grants, and grants it. It outlives the menu: an answer that comes late is paid all the
/// same, and shown if the panel is still open.
/// </summary>
public sealed class RedeemController : Kept<RedeemController>
{
    private const int CodeLength = 6;

    // What stands before the bar of a reply that grants no coins.
    private const int Jump = 0, NoAds = -1, Club = -2;

    /// <summary>Far beyond any player, and far from where counting on would overflow.</summary>
    private const int HighestLevel = 1_000_000;

    /// <summary>A level that was granted while another one was played; the next menu leads there.</summary>
    private static readonly SavedInt GrantedLevel = new("redeem_granted_level");

    private readonly Dictionary<string, Routine> _requests = [];

    /// <summary>The code that was sent last.</summary>
    private string _code = "";

    public static bool IsAvailable => RC.redeem_status.GetStringValue() == "1" && LevelServerData.RedeemAddress is not null;

    /// <summary>A code was sent, and the player has heard nothing of it yet.</summary>
    public bool IsWaiting { get; private set; }

    private static RedeemPanel? Panel => PopupManager.instance.OpenedRedeemPanel;

    public void Redeem(string code)
    {
        if (IsWaiting) return;
        if (code.Length > 0 && code == LevelServerData.Instance.RefundCode)
        {
            CallbackFunction($"{RefundAdventures()}|0");
            return;
        }
        SoundManager.instance.Click();
        if (code.Length == CodeLength) Send(code);
        else Panel?.ShowError(LanguageScript.RedeemErrorInvalid);
    }

    private void Send(string code)
    {
        SetWaiting(true);
        _code = code;
        // A failed request repeats itself, and its answer may be on the way.
        if (_requests.GetValueOrDefault(code) is { Done: false }) return;
        _requests[code] = RequestManager.instance.CreateRequest("redeem", response => OnAnswer(code, response),
            new() { ["code"] = code, ["level"] = $"{PlayerPrefsManager.GetLevel()}", ["lang"] = PlayerPrefsManager.GetLang() },
            repeatWhile: () => code == _code);
    }

    private void SetWaiting(bool waiting)
    {
        IsWaiting = waiting;
        Panel?.ShowWaiting(waiting);
    }

    /// <returns>The coins that were paid for the adventures, whose progress is gone.</returns>
    private static int RefundAdventures()
    {
        var bought = PlayerPrefsManager.GetPurchasedHiddenLevels();
        var paid = Games.sections!.Sum(section => section.hiddensets is [var first, ..] && bought.Contains(first.SetID) ? first.Price : 0);
        PlayerPrefsManager.ClearHiddenLevels();
        return paid;
    }

    // ---- the answer --------------------------------------------------------------------------------------------

    private void OnAnswer(string code, string response)
    {
        if (code == _code) CallbackFunction(response);
        // The server has spent an earlier code, so that is paid; a refusal would be taken for the newer code's.
        else if (response.Trim().Split('|') is [var first, var second, ..]) Grant(ContentJson.Whole(first), ContentJson.Whole(second));
    }

    public void CallbackFunction(string response)
    {
        var wasWaiting = IsWaiting;
        SetWaiting(false);
        switch (response.Trim().Split('|'))
        {
            case ["101"]:
                Refuse(LanguageScript.RedeemErrorInvalid);
                break;
            case ["102"]:
                Refuse(LanguageScript.RedeemErrorAlreadyUsed);
                break;
            case [var first, var second, ..]:
                Grant(ContentJson.Whole(first), ContentJson.Whole(second));
                break;
            default:
                // The code stays for another try, and the repeats fail in silence.
                if (wasWaiting) Panel?.ShowError(LanguageScript.GeneralErrorText);
                break;
        }
    }

    private static void Refuse(string reason)
    {
        Panel?.input.Text = "";
        Panel?.ShowError(reason);
    }

    private static void Grant(int kindOrCoins, int amount)
    {
        switch (kindOrCoins, amount)
        {
            case (NoAds, > 0):
                UserData.SetTempNoAds(amount);
                Panel?.ShowGift("no-ads", LanguageScript.RedeemNoAdText.Replace("%@", $"{amount}"), ReloadMenu);
                break;
            case (Club, > 0):
                PlayerPrefsManager.SetFreeProDate(amount);
                ReloadMenu();
                break;
            case (Jump, > 0 and <= HighestLevel):
                GrantedLevel.Value = amount;
                if (Scenes.Active == MenuScene.Name) TakeGrantedLevel();
                if (Panel is { } panel) panel.ShowGift("world-map", LanguageScript.RedeemSucceedLevel, ReloadMenu);
                else ReloadMenu();
                break;
            case ( > 0, 0):
                PlayerPrefsManager.IncreaseCoin("redeem", kindOrCoins, CoinIncreaseSource.Redeem, requireLogging: true, onlyLog: false);
                Balances.ShowCoins();
                Panel?.ShowCoins(kindOrCoins);
                break;
            default:
                Refuse(LanguageScript.GeneralErrorText);
                break;
        }
    }

    /// <summary>Leads to the level that a code has granted, if there is one. Never during a level, whose end would count on from it.</summary>
    public static void TakeGrantedLevel()
    {
        if (GrantedLevel.Value <= 0 || Games.sections is not { Count: > 0 }) return;
        LevelJump.To(GrantedLevel.Value);
        GrantedLevel.Value = 0;
    }

    private static void ReloadMenu()
    {
        if (Scenes.Active == MenuScene.Name) Scenes.Load(MenuScene.Name);
    }
}
