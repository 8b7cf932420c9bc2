using Brio.Tavik.GameData;
using Lumo;

/// <summary>The popup that greets the player in the menu: what is due today comes first, and the offers take turns.</summary>
public sealed partial class MenuController
{
    private const string ClubOffer = "pro_popup", StarterPackOffer = "starter_pack", InviteOffer = "invite_friend";

    /// <summary>The day on which the greeting was last chosen; null while one has to wait.</summary>
    private static DateTime? _greetedOn;

    private static PopupManager Popups => PopupManager.instance;

    /// <summary>Called when the menu has come, whenever the prize wheel over it has closed, and on a new day.</summary>
    public void MenuPopupControl()
    {
        _greetedOn = null;
        if (!IsInFront || BGScreenshooter.IsRunning) return;
        _greetedOn = Clock.Now.Date;
        // The day may be another one than at the menu's start.
        DailyQuestUtils.ResetDailyQuest();
        WeeklyEventData.Instance.UpdateState();
        var order = OfferOrder();
        foreach (var offer in order)
        {
            if (OpenWhatIsDue() || OpenOffer(offer, order)) return;
        }
    }

    /// <summary>The order as it is stored, with the chosen offer at its end.</summary>
    public static string MenuPopupOrderCircular(IEnumerable<string> order, string chosen) =>
        string.Join(',', order.Where(offer => offer != chosen).Append(chosen));

    /// <summary>The offers, the next one first. A new remote order starts the rotation anew.</summary>
    private static string[] OfferOrder()
    {
        if (RC.menu_popup_order.GetJsonArray() is not { Length: > 0 } entries) return [ClubOffer, StarterPackOffer, InviteOffer];
        var remote = Array.ConvertAll(entries, static entry => entry.StringValue ?? "");
        var stored = PlayerPrefsManager.GetMenuPopupOrder();
        if (stored.Length > 0 && remote.SequenceEqual(PlayerPrefsManager.GetMenuPopupOrderRC().Split(','))) return stored.Split(',');
        var order = MenuPopupOrderCircular(remote, remote[^1]);
        PlayerPrefsManager.SetMenuPopupOrder(order);
        PlayerPrefsManager.SetMenuPopupOrderRC(order);
        return remote;
    }

    /// <returns>A reward, an event, a quest or the calendar's introduction opens.</returns>
    private bool OpenWhatIsDue()
    {
        if (ProPopupController.ProPopupClaimControl()) return true;
        var level = PlayerPrefsManager.GetLevel();
        if (WeeklyEventData.Instance.State == WeeklyEventStates.WAIT_FOR_POPUP && PlayerPrefsManager.GetDaily() == Clock.Now.Day)
            Popups.OpenWeeklyEventPopup(early: false);
        else if (DailyQuestUtils.DailyQuestControl(level) && StandardPlayerPrefsManager.GetDailyQuestPopupOpen() == 0)
            GreetIn(0.5f, IntroduceQuest);
        else if (level >= RC.daily_appearlevel.GetIntValue() && PlayerPrefsManager.GetDailyMetaMenuTutorial() == 0)
            GreetIn(1, Popups.OpenDailyMenuTutorialPopup);
        else return false;
        return true;
    }

    /// <summary>If the player has gone elsewhere since it was chosen, the quest waits for the menu.</summary>
    private void IntroduceQuest()
    {
        if (IsInFront) Popups.IntroduceDailyQuest();
        else _greetedOn = null;
    }

    /// <returns>No other offer may follow.</returns>
    private bool OpenOffer(string offer, string[] order)
    {
        switch (offer)
        {
            case InviteOffer when InviteFriendPopupControl.SessionStartInviteFriend():
                Show(() => GreetIn(0, Popups.OpenInviteFriendPopup));
                return true;
            case StarterPackOffer when StarterPackPopupControl.SessionStartStarterPack():
                Show(() => GreetIn(0, Popups.OpenStarterPackPopup));
                return true;
            case ClubOffer when ProPopupController.MenuStartProPopup():
                Show(static () => Popups.OpenClubOffer(ProPopupOpenScene.MenuStart));
                return true;
            case ClubOffer when ProPopupController.SessionStartProPopup():
                Show(static () => Popups.OpenClubOffer(ProPopupOpenScene.SessionStart));
                return false;
            default:
                return false;
        }

        void Show(Action open)
        {
            PopupManager.PopupShown = true;
            open();
            PlayerPrefsManager.SetMenuPopupOrder(MenuPopupOrderCircular(order, offer));
        }
    }
}
