/// <summary>The popups of offers and of the club.</summary>
public sealed partial class PopupManager
{
    public void OpenStarterPackPopup() { }

    public void OpenProPopup(ProPopupOpenScene scene, bool fromShop = false) { }

    public void OpenProTrialPopup(ProPopupOpenScene scene, bool fromShop = false) { }

    /// <summary>The club's trial or its weekly offer, whichever the remote values ask for.</summary>
    public void OpenClubOffer(ProPopupOpenScene scene)
    {
        if (RemoteClasses.instance.proPopupParameters.trialPopup == 1) OpenProTrialPopup(scene);
        else OpenProPopup(scene);
    }

    public void OpenProInfoPopup() { }

    public void OpenProPopupClaim() { }
}
