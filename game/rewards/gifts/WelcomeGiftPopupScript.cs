/// <summary>Shows the coins of the welcome gift.</summary>
public sealed class WelcomeGiftPopupScript() : CoinGiftPopup("party-popper", "CongratsPopupOpening", "CongratsPopupClaimCloseAnim");
