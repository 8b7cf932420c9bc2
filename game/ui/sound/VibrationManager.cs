using Brio.Tavik.GameData;
using Brio.Tavik.Tools;

/// <summary>Decides which events of the game may be felt: the remote configuration switches each one, the player all of them.</summary>
public static class VibrationManager
{
    private const int Unset = -1;

    private static bool initialized;
    private static Dictionary<string, JsonObject>? hapticParameters;

    /// <summary>The device's haptic engine. A desktop has none, and nothing is felt.</summary>
    public static Action<HapticTypes>? Engine { get; set; }

    /// <summary>Reads the switches; they stay for the run.</summary>
    public static void Init()
    {
        if (initialized) return;
        initialized = true;
        hapticParameters = RemoteConfigManager.GetJsonDictionary(RC.haptic_parameters, null);
    }

    /// <summary>The player's setting; on the first run it takes the remote default.</summary>
    public static int GetDefaultVibrateStatus()
    {
        if (PlayerPrefsManager.GetHapticStatus() == Unset && Parameter("default_value") is { } value) PlayerPrefsManager.SetHapticStatus(value);
        return PlayerPrefsManager.GetHapticStatus();
    }

    public static void ButtonClickAndPopupOpenVibrate() => Pulse("button_popup_parameter");

    public static void GainAnimVibrate() => Pulse("coin_gain_parameter");

    public static void WordVibrate() => Pulse("word_parameter");

    public static void ShuffleButtonVibrate() => Pulse("shuffle_parameter");

    public static void CurrencyGainAnimVibrate() => Pulse("currency_gain_parameter");

    public static void WheelVibrate() => Pulse("wheel_parameter");

    public static void CurrencyUseVibrate() => Pulse("currency_use_parameter");

    public static void LetterSelectVibrate() => Pulse("letter_parameter");

    public static void AfterPurchaseVibrate() => Pulse("purchase_parameter");

    /// <summary>A pulse, if the player wants any.</summary>
    public static void Haptic(HapticTypes type)
    {
        if (PlayerPrefsManager.GetHapticStatus() is not (0 or Unset)) Engine?.Invoke(type);
    }

    private static void Pulse(string parameter)
    {
        if (Parameter(parameter) == 1) Haptic(HapticTypes.Success);
    }

    private static int? Parameter(string name) =>
        hapticParameters is not null && hapticParameters.TryGetValue(name, out var value) ? value.IntValue : null;
}
