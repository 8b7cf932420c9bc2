using BrioBase;
using Lumo;
using v2Gameplay;

/// <summary>What a daily game adds round the board.</summary>
public static class DailyHud
{
    /// <summary>Other levels get only the hidden way to the calendar.</summary>
    public static void AddTo(GameHud hud)
    {
        var objects = hud.objects;
        hud.Node.Add(objects.dailyReminderButton = new Node("DailyReminder", LevelPlaces.BonusRing) { new DailyReminderButtonController() }.Hidden());
        if (GameController.game!.mode != GameMode.DAILY) return;
        var timer = new DailyQuestionTimer();
        hud.Node.Add(new Node("DailyGame") { new DailyMetaGameController(), timer });
        hud.Node.Add(new Node("FoundWords", hud.holder.levelTitle.Node.Rect) { new DailyInGameProgressBar().Out(out objects.dailyInGameProgressBar) });
        var ice = new IceAnimator(timer);
        var freeze = new BrioButton(ice.OnClickFreezeHint);
        objects.freezeButton = Booster.Make("Freeze", LevelPlaces.BonusRing, "snowflake", 60, freeze);
        objects.freezeButton.Add(ice);
        freeze.text.SetText(BrioUtils.SeperateThausand(PlayerPrefsManager.GetFreezeHintPrice()));
        hud.AddSliding(Direction.Left, freeze, objects.freezeButton);
    }
}
