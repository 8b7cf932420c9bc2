using Lumo;

/// <summary>Opens the prize wheel over the menu and over a level. While there is none, its instance is null and nothing on screen leads there.</summary>
public abstract class FortuneWheelHelper : SceneSingleton<FortuneWheelHelper>
{
    /// <summary>The wheel itself; none before it was first opened.</summary>
    public FortuneWheelv2? newWheel;

    /// <param name="fromButton">False: it opens with the day's free turn.</param>
    public abstract void Open(bool fromButton);

    /// <summary>Looks whether a new day has begun; its gift may open the wheel.</summary>
    /// <param name="control">The player comes back to the game: only after a longer pause.</param>
    public abstract void CheckDailyGift(bool control);
}
