using Lumo;

namespace v2Gameplay;

/// <summary>The bank of extra words: what was saved up in it is kept and can still be paid out.</summary>
public sealed class ExtraWordController : Component
{
    private const string BankKey = "hippo_extras";

    public static ExtraWordController? instance;

    protected override void OnCreate() => instance = this;

    /// <summary>The level counts for the player's progress: the own next one or a daily puzzle.</summary>
    public static bool rewardable() => GameController.game!.mode switch
    {
        GameMode.NORMAL => GameController.levelToOpen == -1,
        GameMode.DAILY => true,
        _ => false,
    };

    public static int GetHippoExtras() => Preferences.GetInt(BankKey);

    public static void ResetHippoExtras() => Preferences.SetInt(BankKey, 0);
}
