/// <summary>
/// When the prize wheel opens by itself: the values of "fortunewheel_opening_param". Any other value acts as <see cref="NewDay"/>.
/// That includes 6, which the reminders (<see cref="v2Gameplay.NotificationController"/>) take for a wheel that waits for the player.
/// Whatever the mode, each day brings its spins, and the menu's button leads to them.
/// </summary>
public enum WheelOpeningMode
{
    NewDay = 0,

    /// <summary>Also whenever the player comes back on the same day and has spins left.</summary>
    EveryVisit = 2,

    /// <summary>Also in the day's second session, for a player who has spins left.</summary>
    FirstTwoSessions = 3,

    Never = 4,

    /// <summary>On a new day, but not for players who have bought something.</summary>
    NotForPayers = 5,
}
