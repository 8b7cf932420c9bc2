using System.Collections;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>Shows the menu's buttons that players get only after some levels.</summary>
public sealed class MenuItemArranger : SceneSingleton<MenuItemArranger>
{
    public const int UsualLevel = 30;

    /// <summary>The level from which on there are daily puzzles.</summary>
    public static int dailyAppearLevel => ContentJson.Whole(RC.daily_appearlevel.GetStringValue() ?? "", UsualLevel);

    protected override void OnCreate() => instance = this;

    protected override void OnStart() => Arrange();

    public void Arrange() => StartRoutine(ArrangeMenuButtonPositions());

    private static IEnumerator ArrangeMenuButtonPositions()
    {
        yield return null;
        var daily = LumoMainMenuComponentHolder.instance!.dailyButton;
        daily.Node.Active = PlayerPrefsManager.GetLevel() >= dailyAppearLevel;
    }
}
