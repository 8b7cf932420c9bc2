namespace Brio.Tavik.Monetization.Internal;

/// <summary>The interstitials of a player's very first session.</summary>
public sealed class InterstitialFirstSessionPlaceholder : InterstitialPlaceholder
{
    protected override string Message => "Component is not initialized (First session)";

    protected override AdAttemptResult Refusal => AdAttemptResult.SessionLimit;
}
