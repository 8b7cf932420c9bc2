/// <summary>What was bought and offered, and when each popup was last shown.</summary>
public static partial class PlayerPrefsManager
{
    // ---- offers and shop ---------------------------------------------------------------------------------------

    private static readonly SavedInt StarterPackPurchased = new("starterpack_purchased");
    private static readonly SavedInt StarterPackOpenCount = new("starterpack_popup_opened");
    private static readonly SavedInt StarterPackOpenLevel = new("starterpack_popup_opened_level");
    private static readonly SavedText CampaignIDs = new("campaign_ids");
    private static readonly SavedInt OwnedCampaign = new("owned_campaign");

    public static int GetStarterPackPurchased() => StarterPackPurchased.Value;
    public static void SetStarterPackPurchased(int val) => StarterPackPurchased.Value = val;
    public static int GetStarterPackPopupOpenCount() => StarterPackOpenCount.Value;
    public static void SetStarterPackPopupOpenCount(int val) => StarterPackOpenCount.Value = val;
    public static int GetStarterPackLastPopupOpenLevel() => StarterPackOpenLevel.Value;
    public static void SetStarterPackLastPopupOpenLevel(int val) => StarterPackOpenLevel.Value = val;

    /// <summary>The campaigns of links that have been granted; the list begins with a comma.</summary>
    public static string GetCampaignIDs() => CampaignIDs.Value;
    public static void SetCampaignID(string val) => CampaignIDs.Value += "," + val;

    public static int GetOwnedCampaign() => OwnedCampaign.Value;
    public static void SetOwnedCampaign(int val) => OwnedCampaign.Value = val;

    // ---- club --------------------------------------------------------------------------------------------------

    private static readonly SavedInt NewProPopupStatus = new("new_pro_popup_status");
    private static readonly SavedInt ProPopupOpenCount = new("pro_popup_opened_count");
    private static readonly SavedInt ProPopupOpenLevel = new("pro_popup_opened_level");
    private static readonly SavedText ProPopupOpenDate = new("pro_popup_opened_date");

    private static SavedInt ProPopupPrize(string date) => new("pro_popup_prize_date_" + date);

    /// <summary>1 once the club was joined through its newer offer: it pays a prize each day instead of free hints.</summary>
    public static int GetNewProPopupStatus() => NewProPopupStatus.Value;
    public static void SetNewProPopupStatus(int val) => NewProPopupStatus.Value = val;

    public static int GetProPopupOpenCount() => ProPopupOpenCount.Value;
    public static void SetProPopupOpenCount(int val) => ProPopupOpenCount.Value = val;
    public static void SetLastProPopupOpenLevel(int val) => ProPopupOpenLevel.Value = val;
    public static string GetLastProPopupOpenDate() => ProPopupOpenDate.Value;
    public static void SetLastProPopupOpenDate(string val) => ProPopupOpenDate.Value = val;
    public static int GetProPopupPrize(string date) => ProPopupPrize(date).Value;
    public static void SetProPopupPrize(string date, int val) => ProPopupPrize(date).Value = val;

    // ---- reminders and information -----------------------------------------------------------------------------

    private static readonly SavedInt InviteFriendOpenCount = new("invite_friend_popup_opened");
    private static readonly SavedInt InviteFriendOpenLevel = new("invite_friend_popup_opened_level");
    private static readonly SavedInt NotificationOpenCount = new("notification_popup_opened");
    private static readonly SavedInt NotificationOpenLevel = new("notification_popup_opened_level");
    private static readonly SavedInt NotificationClaim = new("notification_popup_claimed");
    private static readonly SavedInt AccentPopupLevel = new("accent_popup_level");
    private static readonly SavedInt ThreeWordPopup = new("three_word_popup");
    private static readonly SavedText MenuPopupOrder = new("menu_popup_order");
    private static readonly SavedText MenuPopupOrderRC = new("menu_popup_order_rc");

    public static int GetInviteFriendPopupOpenCount() => InviteFriendOpenCount.Value;
    public static void SetInviteFriendPopupOpenCount(int val) => InviteFriendOpenCount.Value = val;
    public static int GetInviteFriendLastPopupOpenLevel() => InviteFriendOpenLevel.Value;
    public static void SetInviteFriendLastPopupOpenLevel(int val) => InviteFriendOpenLevel.Value = val;
    public static int GetNotificationPopupOpenCount() => NotificationOpenCount.Value;
    public static void SetNotificationPopupOpenCount(int val) => NotificationOpenCount.Value = val;
    public static int GetNotificationPopupOpenLevel() => NotificationOpenLevel.Value;
    public static void SetNotificationPopupOpenLevel(int val) => NotificationOpenLevel.Value = val;
    public static int GetNotificationPopupClaim() => NotificationClaim.Value;
    public static void SetNotificationPopupClaim(int val) => NotificationClaim.Value = val;
    public static int GetAccentPopupLastLevel() => AccentPopupLevel.Value;
    public static void SetAccentPopupLastLevel(int val) => AccentPopupLevel.Value = val;
    public static int GetThreeWordPopup() => ThreeWordPopup.Value;
    public static void SetThreeWordPopup(int val) => ThreeWordPopup.Value = val;

    /// <summary>The popups that the menu's start chooses from, the next one first.</summary>
    public static string GetMenuPopupOrder() => MenuPopupOrder.Value;
    public static void SetMenuPopupOrder(string val) => MenuPopupOrder.Value = val;

    /// <summary>The remote order from which that rotation was made.</summary>
    public static string GetMenuPopupOrderRC() => MenuPopupOrderRC.Value;
    public static void SetMenuPopupOrderRC(string val) => MenuPopupOrderRC.Value = val;

    // ---- ads and other counters --------------------------------------------------------------------------------

    private static readonly SavedInt LastInterstitialLevel = new("last_interstitial_level", int.MaxValue);
    private static readonly SavedInt NoAdsShownLevel = new("last_no_ads_popup_level", -1);
    private static readonly SavedInt OldHippo = new("oldhippo");

    /// <summary>The level at the last interstitial; above every level while there was none.</summary>
    public static int GetLastInterstitialLevel() => LastInterstitialLevel.Value;

    public static void SetLastInterstitialLevel(int level) => LastInterstitialLevel.Value = level;
    public static int GetNoAdsShownLevel() => NoAdsShownLevel.Value;
    public static void SetNoAdsShownLevel() => NoAdsShownLevel.Value = GetLevel();

    public static void SetHippo() => OldHippo.Value = 1;
}
