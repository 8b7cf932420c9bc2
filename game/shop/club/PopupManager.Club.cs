/// <summary>The club's popups.</summary>
public sealed partial class PopupManager
{
    private ProPopupStandardScript? proPopup;
    private ProPopupDailyRewardPopupScript? proPopupClaim;
    private ProInfoPopupScript? proInfoPopup;

    public void OpenProPopup(ProPopupOpenScene scene, bool fromShop = false) => View(ref proPopup, dim: 0).Open(ProPopupHelper.SetProPopupModel(scene, fromShop));

    public void OpenProTrialPopup(ProPopupOpenScene scene, bool fromShop = false) =>
        View(ref proPopup, dim: 0).Open(ProPopupHelper.SetTrialProPopupModel(scene, fromShop));

    /// <summary>The club's trial or its weekly offer, whichever the remote values ask for.</summary>
    public void OpenClubOffer(ProPopupOpenScene scene)
    {
        if (RemoteClasses.instance.proPopupParameters.trialPopup == 1) OpenProTrialPopup(scene);
        else OpenProPopup(scene);
    }

    /// <returns>A sales popup was showing.</returns>
    public bool CloseProPopup()
    {
        if (proPopup is not { Live: true, Closing: false }) return false;
        proPopup.Close();
        return true;
    }

    /// <summary>Lists the club's benefits, over whatever is open.</summary>
    public void OpenProInfoPopup() => View(ref proInfoPopup, dim: 0).Node.Active = true;

    /// <summary>A member's gift of the day; nothing happens while it is showing already.</summary>
    public void OpenProPopupClaim()
    {
        if (proPopupClaim is { Live: true, Closing: false }) return;
        View(ref proPopupClaim, coins: DrawOrder.AboveDim).Open(SetProPopupDailyRewardModel());
    }

    public ProPopupDailyRewardModel SetProPopupDailyRewardModel()
    {
        var (gift, day) = (ProPopupController.Gift, ProPopupController.Today);
        return new()
        {
            coinAmount = gift.Coins,
            rocketAmount = gift.Rockets,
            yourRewardsText = LanguageScript.DailyProGiftText,
            claimText = LanguageScript.ClaimText,
            afterPurchaseCallback = () =>
            {
                ProPopupController.GiveGift(gift, day);
                ShopHelper.instance.AfterPurchaseCallback();
                Balances.ShowCoins();
            },
        };
    }
}
