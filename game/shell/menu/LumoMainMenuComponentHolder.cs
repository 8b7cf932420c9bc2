using codesubmodule;
using Lumo;

/// <summary>The menu's parts, for everyone who shows something on them.</summary>
public sealed class LumoMainMenuComponentHolder : SceneSingleton<LumoMainMenuComponentHolder>
{
    /// <summary>The upper half of the menu, with the name and the balances, fades as one.</summary>
    public required Node widthCanvasGroup;

    /// <summary>The lower half, with the buttons.</summary>
    public required Node heightCanvasGroup;

    /// <summary>Where popups stand.</summary>
    public required Node popupHolder;

    /// <summary>The landscapes without and with the club.</summary>
    public required Node normalBgBack, normalBgTop, proBg;

    public required MenuSettingsPopup settings;

    /// <summary>Its text is the coin balance.</summary>
    public required BrioButton shopButton;

    public required BrioButton settingsButton, playButton;

    public required ExploreButtonHolderScript exploreButtonHolder;

    // These show only while the player can use them.

    /// <summary>The way into the club.</summary>
    public required JoinButtonScript joinButton;

    public required BrioButton inviteFriendButton, moreGamesButton, dailyButton;

    public required FortuneWheelButtonScript fortuneWheelButton;

    /// <summary>Today's date on the daily puzzle's button.</summary>
    public required CalendarButtonScript calendarButton;

    /// <summary>What rests while the menu comes and goes.</summary>
    public IEnumerable<BrioButton> MainButtons =>
    [
        shopButton, moreGamesButton, joinButton, inviteFriendButton, settingsButton, playButton, dailyButton, fortuneWheelButton,
        exploreButtonHolder.exploreButton.button, exploreButtonHolder.exploreProButton.button,
    ];

    protected override void OnCreate()
    {
        instance = this;
        moreGamesButton.Node.Active = moreGamesButton.Click is not null;
        dailyButton.Node.Active = fortuneWheelButton.Node.Active = false;
        inviteFriendButton.Node.Active = InviteFriend.IsAvailable && RemoteClasses.instance.inviteFriendParameters.isActive == 1;
    }
}
