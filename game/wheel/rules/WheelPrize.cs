using Brio.Tavik.Core;
using static FortuneWheelSliceType;

/// <summary>What one slice holds. Coins are without the bonus for rich players.</summary>
public readonly record struct WheelPrize(FortuneWheelSliceType Kind, int Amount)
{
    /// <summary>The coins in a gift box.</summary>
    public const int GiftCoins = 50;

    /// <summary>What winning it pays this player, in coins or boosters.</summary>
    public int Worth() => Kind switch
    {
        COIN => GemSegmentationController.GetRichMoreRewardIntValue(Amount),
        GIFT => GemSegmentationController.GetRichMoreRewardIntValue(GiftCoins),
        _ => Amount,
    };

    /// <summary>A gift ends with the club's offer, so members get its coins instead.</summary>
    public WheelPrize WithoutGiftForMembers() => Kind == GIFT && UserData.HasPro() ? new(COIN, GiftCoins) : this;
}
