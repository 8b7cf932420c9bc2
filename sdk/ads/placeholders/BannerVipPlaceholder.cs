namespace Brio.Tavik.Monetization.Internal;

/// <summary>The banner of a player who is free of ads.</summary>
public sealed class BannerVipPlaceholder : BannerPlaceholder
{
    protected override string Message => "Banner component is not initialized. (VIP)";
}
