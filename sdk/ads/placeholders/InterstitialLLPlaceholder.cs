namespace Brio.Tavik.Monetization.Internal;

/// <summary>The interstitials of a player who is two or more levels away from the first.</summary>
public sealed class InterstitialLLPlaceholder : InterstitialPlaceholder
{
    protected override string Message => "Component is not initialized. (Low Level)";

    protected override AdAttemptResult Refusal => AdAttemptResult.LowLevel;
}
