/*
 * Walks through the redeem panel with mouse and keyboard and photographs what the player sees
 * after each kind of code. Prepare has to run before Go, since it starts the server and writes the
 * settings that lead the game to it. Each step waits until its result can be seen before the next
 * begins.
 */
using Brio.Tavik.Core;
using Lumo;

/// <summary>Redeems a code of each kind against the tests' server; then a used one, an unknown one, and one while the server is stopped.</summary>
internal sealed class RedeemVisit : Visit
{
    private GameServer _server = null!;

    protected override int Level => 10;

    private static RedeemPanel? Panel => PopupManager.instance.OpenedRedeemPanel;

    protected override void Prepare(string folder)
    {
        _server = new();
        DataFolder.Write("services.json", _server.Settings);
    }

    protected override void Go()
    {
        var coins = Ask(PlayerPrefsManager.GetCoin);
        OpenPanel();
        Redeem("coins5");
        Until(() => PlayerPrefsManager.GetCoin() == coins + 500, "the coins");
        Photograph("coins");
        Tap(static () => Panel?.collectButton.Node, "Collect");
        Pause(0.6f);
        Photograph("flight");
        // The settings are still open behind the collected panel, so the row for codes is enough
        // here. After a grant that brings a new menu, OpenPanel starts from the settings button.
        Tap(static () => LumoMainMenuComponentHolder.instance?.settings.redeemButton.Node, "the row for codes");
        Refused("coins5", static () => LanguageScript.RedeemErrorAlreadyUsed, "used");
        Refused("nosuch", static () => LanguageScript.RedeemErrorInvalid, "unknown");

        Redeem("noads7");
        Tap(static () => Panel?.collectButton.Node, "Collect");
        Until(UserData.HasTempNoAds, "days without ads");
        OpenPanel();
        Redeem("level4");
        Tap(static () => Panel?.collectButton.Node, "Collect");
        // The space keeps a level such as 140 from passing for 40.
        Until(static () => LumoMainMenuComponentHolder.instance!.playButton.Text.EndsWith(" 40"), "level 40");
        OpenPanel();
        Redeem("club30");
        Until(static () => UserData.HasTempPro() && ShellRun.MenuReady, "the club");

        // Stopped before the end of the visit on purpose: the last code must find no server.
        _server.Dispose();
        OpenPanel();
        Refused("coins5", static () => LanguageScript.GeneralErrorText, "stopped");
        Mouse.Press("Escape");
        // The coins of coins5 were paid once and not twice: less than 1000 more than at the start.
        Until(() => Panel is null && PlayerPrefsManager.GetCoin() >= coins + 500 && PlayerPrefsManager.GetCoin() < coins + 1000, "the panel to close");
    }

    private void OpenPanel()
    {
        Tap(static () => LumoMainMenuComponentHolder.instance?.settingsButton.Node, "Settings");
        Tap(static () => LumoMainMenuComponentHolder.instance?.settings.redeemButton.Node, "the row for codes");
    }

    private void Redeem(string code)
    {
        Until(static () => Panel is { input.Focused: true }, "the field");
        Mouse.Type(code);
        // The field may show capitals for what was typed in small letters.
        Until(() => Panel!.input.Text.Equals(code, StringComparison.OrdinalIgnoreCase), "the typed code");
        Tap(static () => Panel?.okButton.Node, "OK");
    }

    private void Refused(string code, Func<string> reason, string picture)
    {
        Redeem(code);
        Until(() => Panel!.errorText.Text == reason(), picture);
        Photograph(picture);
    }
}
