/// <summary>Shows the coins of a refill.</summary>
public sealed class CoinRefillPopupScript() : CoinGiftPopup("heart-with-ribbon", "GemRefillPopupOpening", "GemRefillClaimAnim");
