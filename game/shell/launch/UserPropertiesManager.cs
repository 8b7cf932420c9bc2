using Brio.Tavik.GameData;
using Lumo;

/// <summary>Clears the user properties that earlier versions sent to the analytics service.</summary>
public sealed class UserPropertiesManager : Component
{
    private static readonly string[] Old =
    [
        "gemCount", "adFree", "subscribed", "stdHintUsed", "megaHintUsed", "hiddenUnlocked", "settings", "questAccepted", "avgDailySpin",
        "avgExtraFound", "accuracy",
    ];

    protected override void OnCreate()
    {
        foreach (var name in Old) Analytics.SetUserProperty(name, "");
    }
}
