using Brio.Tavik.GameData;
using v2Gameplay;

namespace Zelta;

/// <summary>Finds how many letters beside the word's own a level's wheel gets: a schedule names a package for each level.</summary>
public sealed class WheelExtraLetterController
{
    private static WheelExtraLetterController? _instance;

    public static WheelExtraLetterController instance => _instance ??= new();

    /// <summary>The package for a level; null if there are no packages.</summary>
    public WheelExtraLetterPackage? GetPackage(int level)
    {
        var schedule = GameController.dailyMeta ? RC.wheel_extra_letters_daily : RC.wheel_extra_letters;
        return RemoteClasses.instance.wheelExtraLetterPackages.For(level, schedule.GetStringValue());
    }
}
