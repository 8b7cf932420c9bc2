using Brio.Tavik.GameData;
using Lumo;
using Xunit;

namespace Tests.Sounds;

/// <summary>An event is felt only where the remote switch and the player both say so.</summary>
public class VibrationTests
{
    [Fact]
    public void Both_switches_have_to_be_on() => FreshRun.Of(Switches);

    private static void Switches()
    {
        var felt = new List<HapticTypes>();
        VibrationManager.Engine = felt.Add;
        Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY,
            """haptic_parameters∫{"default_value":1,"word_parameter":1,"wheel_parameter":2,"letter_parameter":"1"}""");
        RemoteConfigManager.EarlyInit();

        // The loading scene clicks before the menu has read the switches.
        VibrationManager.WordVibrate();
        VibrationManager.Init();
        VibrationManager.WordVibrate();
        Assert.Empty(felt);

        Assert.Equal(1, VibrationManager.GetDefaultVibrateStatus());
        VibrationManager.WordVibrate();
        VibrationManager.LetterSelectVibrate();
        Assert.Equal([HapticTypes.Success, HapticTypes.Success], felt);
        VibrationManager.WheelVibrate();
        VibrationManager.ShuffleButtonVibrate();
        PlayerPrefsManager.SetHapticStatus(0);
        VibrationManager.WordVibrate();
        Assert.Equal(2, felt.Count);
        Assert.Equal(0, VibrationManager.GetDefaultVibrateStatus());
    }
}
