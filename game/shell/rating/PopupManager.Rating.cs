/*
 * Hands the rating popup its texts, sounds, complaint keys and the way to the store, all in one
 * model. The popup calls back into OpenStoreRating, whose stored mark makes RateUsManager stop
 * asking.
 */
using Brio.Tavik.GameData;
using Lumo;

/// <summary>The question for a rating.</summary>
public sealed partial class PopupManager
{
    private RateUsPopupScriptZelta? rateUsPopup;

    /// <param name="rateUsStrings">The texts of the complaints, by key.</param>
    public void OpenRateUsPopup(Dictionary<string, string> rateUsStrings)
    {
        // The offered keys come from a remote list, split at commas and trimmed; the popup itself
        // drops those that have no text in rateUsStrings.
        View(ref rateUsPopup).Open(new()
        {
            titleText = LanguageScript.RateUsText,
            infoText = LanguageScript.RateUsHeaderText,
            rateText = LanguageScript.RateText,
            sendText = LanguageScript.RateUsSendText,
            rateUsStrings = rateUsStrings,
            currentRateUsStrings = (RC.rateus_complains.GetStringValue() ?? "").Split(',', StringSplitOptions.TrimEntries),
            popupOpenSound = SoundManager.instance.SlideOut,
            popupCloseSound = SoundManager.instance.SlideIn,
            clickSound = SoundManager.instance.Click,
            openNativeRateUs = OpenStoreRating,
        });
    }

    private static void OpenStoreRating()
    {
        if (PlayerPrefsManager.GetRateUs() == RateUsManager.Rated) return;
        // Stored before the link opens, so the mark stands whatever the player then does in the
        // store.
        PlayerPrefsManager.SetRateUs(RateUsManager.Rated);
        Services.Device.OpenLink("market://details?id=" + Services.Device.AppId);
    }
}
