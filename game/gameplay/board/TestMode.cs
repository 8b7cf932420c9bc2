using Brio.Tavik.GameData;
using Lumo;

namespace v2Gameplay;

/// <summary>
/// The test of a board on which words don't share cells. New players take part; remote values switch it on. Such a board
/// opens a few letters by chance in each level.
/// </summary>
public static class TestMode
{
    private const string EnabledKey = "uncrossed_v3_enabled";
    private const string OpenedKey = "opened_random_cell_count";
    private const string LevelKey = "last_level_opened_random_cell";

    /// <summary>The way that the test gives this player.</summary>
    public static TestModeTypes RemoteModeType { get; set; }

    /// <summary>The running level's way.</summary>
    public static TestModeTypes ModeType { get; set; }

    private static RC Parameters => RC.uncrossed_parameter_v3;

    /// <summary>The player takes part for good.</summary>
    public static bool IsABTestEnabled => Preferences.GetInt(EnabledKey) == 1;

    public static void SetABTestEnabled(bool enabled) => Preferences.SetInt(EnabledKey, enabled ? 1 : 0);

    /// <summary>How many letters chance may open in a level.</summary>
    public static int ExtraHintCount => Parameter("extraHintCount") ?? 0;

    /// <summary>How many it has opened in the level of <see cref="LastLevelOpenedRandomCell"/>.</summary>
    public static int OpenedRandomCellCount { get => Preferences.GetInt(OpenedKey); set => Preferences.SetInt(OpenedKey, value); }

    public static int LastLevelOpenedRandomCell { get => Preferences.GetInt(LevelKey); set => Preferences.SetInt(LevelKey, value); }

    /// <summary>Decides anew; if the remote values can't be read, all stays as it is.</summary>
    public static void Decide()
    {
        if (!IsABTestEnabled) RemoteModeType = TestModeTypes.CROSSED;
        else if (Parameter("isActive") is { } active) RemoteModeType = active == 1 ? TestModeTypes.UNCROSSED : TestModeTypes.CROSSED;
        ModeType = RemoteModeType;
    }

    private static int? Parameter(string name) =>
        Parameters.GetJsonDictionary() is { } values && values.TryGetValue(name, out var value) ? value.IntValue : null;
}
