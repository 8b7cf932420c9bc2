namespace Brio.Tavik.Monetization.Internal;

/// <summary>The banner of a player whose level is too low for one.</summary>
public sealed class BannerLLPlaceholder : BannerPlaceholder
{
    protected override string Message => "Banner component is not initialized. (Low Level)";
}
