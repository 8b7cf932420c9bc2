/*
 * Sets up the screens around the puzzle as pictures, one for each method marked View. Most views
 * hand a list of steps to InMenu or AfterLevel, which start the game through Gallery and pass the
 * steps on to Play. Play lets the game run on after each step, so a popup that one step opens is
 * there for the next to work with. The views return nothing: what they show is the state in which
 * they leave the running game.
 */
using codesubmodule;
using Lumo;

/// <summary>Accent note, reminders, rating, friends, codes, the account's steps and the makers' tools.</summary>
public static class RoundThePuzzleViews
{
    /// <summary>Servers that are named and never answer.</summary>
    private const string WithEverything = """{"levelServer": "http://127.0.0.1:9/", "redeemServer": "http://127.0.0.1:9/"}""";

    private static PopupManager Popups => PopupManager.instance;

    /// <summary>
    /// The servers must be named at the start, because the menu is built during it. The steps
    /// follow once the menu is there.
    /// </summary>
    private static void InMenu(params Action[] steps)
    {
        Gallery.StartAtMenu(45, services: WithEverything);
        PlayerPrefsManager.SetHiddenMenu(58);
        Play(steps);
    }

    private static void AfterLevel(params Action[] steps)
    {
        Gallery.StartAtMenu(2);
        ShellRun.PlayLevel();
        LevelRun.Solve();
        // The end of a level comes up in stages, so the steps wait for its buttons before they
        // open anything over it.
        LevelRun.Until(static () => EndGameDPController.instance is { ButtonsShown: true });
        Play(steps);
    }

    private static void Play(params Action[] steps)
    {
        foreach (var step in steps)
        {
            step();
            // A step may need what the one before it has opened, as Top does, and the last step
            // needs this run too, or the picture would be taken before its effect is seen.
            LevelRun.Run(1);
        }
    }

    private static void Settings() => MenuController.instance!.SettingsButtonClicked();

    /// <summary>
    /// The cast is also a check: if another kind of popup is on top, the view fails here instead of
    /// showing the wrong screen.
    /// </summary>
    private static T Top<T>() where T : Popup => (T)Popups.TopPopup!;

    [View]
    public static void AccentNote()
    {
        // The note belongs inside a level, so the level is entered but not solved, and AfterLevel
        // can't be used.
        Gallery.StartAtMenu(2);
        ShellRun.PlayLevel();
        Play(Popups.OpenAccentPopup);
    }

    [View]
    public static void ReminderQuestion() => AfterLevel(static () => Popups.OpenNotificationPopup());

    [View]
    public static void RatingStars() =>
        AfterLevel(static () => Popups.OpenRateUsPopup(RateUsManager.SetLanguageDict()), static () => Top<RateUsPopupScriptZelta>().StarClicked(4));

    [View]
    public static void RatingComplaints() =>
        InMenu(static () => Popups.OpenRateUsPopup(RateUsManager.SetLanguageDict()), static () => Top<RateUsPopupScriptZelta>().OpenRateUsList());

    [View]
    public static void InviteSuggestion() => InMenu(static () => Popups.OpenInviteFriendPopup());

    [View(AllSizes = true)]
    public static void InviteRewards() => InMenu(static () =>
    {
        // With 4 friends won and 1 reward claimed, the panel has claimed and unclaimed rewards to
        // show at once. Both numbers are stored before the panel opens.
        InviteFriend.SetSuccessfulInvite(4);
        InviteFriend.SetClaimedCount(1);
        Popups.OpenInviteFriendPanel();
    });

    [View]
    public static void InviteCopied() => InMenu(static () =>
    {
        // The reward text is replaced before the panel opens, so that the panel is built from it.
        RemoteClasses.instance.inviteFriendParameters.rewardString = "1,0,500-2,7,0";
        Popups.OpenInviteFriendPanel();
        Top<InviteFriendPanel>().InviteButtonClicked();
    });

    /// <summary>
    /// Two steps, so that the panel has had its time on screen before the club information opens
    /// over it.
    /// </summary>
    [View]
    public static void InviteClubDays() => InMenu(static () => Popups.OpenInviteFriendPanel(), static () =>
    {
        PlayerPrefsManager.SetNewProPopupStatus(1);
        Popups.OpenClubInformation();
    });

    [View]
    public static void SettingsWithAllRows() => InMenu(Settings);

    [View]
    public static void RedeemRefused() => InMenu(Settings, static () => Popups.OpenRedeemPopup(), static () =>
    {
        // The keys go to the popup that the step before has opened, so the order of the steps
        // matters.
        Keyboard.Type("gift");
        Keyboard.Press(Keyboard.Key.Enter);
    });

    [View]
    public static void RedeemWaiting() => InMenu(Settings, static () => Popups.OpenRedeemPopup(), static () =>
    {
        Keyboard.Type("coins5");
        Keyboard.Press(Keyboard.Key.Enter);
    });

    /// <summary>
    /// The named server never answers, so the answer is handed straight to the callback, in the
    /// form in which the controller takes it.
    /// </summary>
    [View]
    public static void RedeemCoins() => InMenu(Settings, static () => Popups.OpenRedeemPopup(), static () => RedeemController.instance.CallbackFunction("1500|0"));

    [View]
    public static void RedeemCollected()
    {
        // This runs the other view whole, with its start of the game, and goes on from the popup
        // that it leaves open.
        RedeemCoins();
        Hub.Press(LanguageScript.CollectText);
        // Shorter than the run that Play gives to a step, to show the collecting while it is still
        // under way.
        LevelRun.Run(0.7f);
    }

    [View]
    public static void RedeemNoAds() => InMenu(Settings, static () => Popups.OpenRedeemPopup(), static () => RedeemController.instance.CallbackFunction("-1|7"));

    [View]
    public static void AccountQuestion() => InMenu(static () => Popups.OpenDeleteAccountPopup());

    [View]
    public static void AccountPhrase() => InMenu(static () => Popups.OpenDeleteAccountPopup(), static () => Top<DeleteAccountPopup>().ContinueButtonClicked(),
        static () => Top<DeleteAccountInputPopup>().inputField.Text = "YES");

    /// <summary>
    /// The handler of the button is called directly on the second popup, without a phrase being
    /// typed first.
    /// </summary>
    [View]
    public static void AccountFarewell() => InMenu(static () => Popups.OpenDeleteAccountPopup(), static () => Top<DeleteAccountPopup>().ContinueButtonClicked(),
        static () => Top<DeleteAccountInputPopup>().DeleteButtonClicked());

    [View]
    public static void MakersCheats() => InMenu(static () => Popups.OpenHiddenMenu());

    /// <summary>
    /// The browser is found only in the second step, after its scene has been loaded and has run.
    /// </summary>
    [View]
    public static void MakersLevelBrowser() => InMenu(static () => Scenes.Load(LevelEditorScript.SceneName), static () => Stage.Find<LevelEditorScript>()!.NextButton());
}
