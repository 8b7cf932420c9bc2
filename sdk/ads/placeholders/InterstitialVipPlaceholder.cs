namespace Brio.Tavik.Monetization.Internal;

/// <summary>The interstitials of a player who is free of ads.</summary>
public sealed class InterstitialVipPlaceholder : InterstitialPlaceholder
{
    protected override string Message => "Component is not initialized (VIP)";

    protected override AdAttemptResult Refusal => AdAttemptResult.NoAds;
}
