using System.Diagnostics;
using Lumo;
using v2Gameplay;

/// <summary>
/// Says yes to reminders and minimises the game. A stand-in for the desktop's notifier gets the due reminder and clicks it; then a
/// second start hands over another one.
/// </summary>
internal sealed class RemindersVisit : Visit
{
    private string _folder = "";

    protected override int Level => 31;

    protected override void Prepare(string folder)
    {
        _folder = folder;
        NotifierFake.Install(folder);
        DataFolder.Write("services/remote.json", """
            {"daily_single_notifications": {"daily_game_enabled":1, "daily_game_frequency":"1-1", "daily_game_hour":12,
              "hint_notification_enabled":1, "hint_notificaiton_frequency":"1-1", "hint_notification_hour":11}}
            """);
        PlayerPrefsManager.SetFirstOpen(0);
        PlayerPrefsManager.SetDailyPlayed(1);
        PlayerPrefsManager.SetNotificationPopupClaim(0);
    }

    protected override void Go()
    {
        Play();
        SwipeAnswer();
        var coins = Ask(static () =>
        {
            PopupManager.instance.OpenNotificationPopup();
            return PlayerPrefsManager.GetCoin();
        });
        Tap(static () => Hub.ButtonOnTop(LanguageScript.NotifyText), "Yes");
        Until(() => PlayerPrefsManager.GetCoin() == coins + 25, "the prize");
        Pause(0.6f);
        Photograph("prize");
        Until(static () => Hub.Top is null, "the popup to close");
        Mouse.Press("Escape");
        Until(static () => ShellRun.MenuReady, "the menu");

        MinimiseUntil(hour: 11);
        Until(static () => GameController.instance is not null && GameController.OwnProgress && LevelRun.MaySwipe, "the player's level");
        Until(() => NotifierFake.Shown(_folder).Any(static line => line.Contains(NotificationController.getShortestWord()!.word)), "the word in the reminder");

        MinimiseUntil(hour: 12);
        Until(static () => DailyMetaController.instance is { Live: true }, "the calendar");
        Pause(1);
        Photograph("calendar");

        Process.Start(Environment.ProcessPath!, ["--data", _folder, "--intent", "hint"]).WaitForExit();
        Until(static () => GameController.instance is not null, "the level that a second start has asked for");
    }

    private void MinimiseUntil(int hour)
    {
        Mouse.Minimise();
        Pause(1);
        Stage.Post(() => Clock.Set(Time.Date.AddHours(hour)));
    }
}
