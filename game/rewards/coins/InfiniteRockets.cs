using System.Collections;
using Lumo;

/// <summary>Says for how long rockets are still free, and hides itself when they aren't.</summary>
public sealed class InfiniteRockets : Component
{
    private readonly BrioRichText activeUserRocketsActiveTimer = new(Look.Heading.At(30).In(Look.White)) { Wrap = false };

    /// <summary>The seconds shown.</summary>
    public int time;

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Set.Glass, Shape.Pill));
        Node.Add(new Row { Gap = 8, Padding = new(12, 0, 20, 0) });
        Node.Add(new SizeToContent { Height = false });
        Node.Add(Inline.Icon("rocket", 44));
        Node.Add(new Node("Time") { activeUserRocketsActiveTimer, new SizeToContent() });
    }

    // Also when the badge is shown once more after its time was over.
    protected override void OnEnable()
    {
        if (RemoteClasses.instance.activeUserNotificationParameters.enabled == 1) StartRoutine(CountDown());
        else Node.Active = false;
    }

    private IEnumerator CountDown()
    {
        var longest = TimeSpan.FromMinutes(RemoteClasses.instance.activeUserNotificationParameters.freeRocketTime);
        while (true)
        {
            var now = Clock.UtcNow;
            // A clock that was turned back makes it no longer.
            if (PlayerPrefsManager.GetFreeRocketEndTime() - now > longest) PlayerPrefsManager.SetFreeRocketEndTime(now + longest);
            var end = PlayerPrefsManager.GetFreeRocketEndTime();
            time = Math.Max(0, (int)(end - now).TotalSeconds);
            activeUserRocketsActiveTimer.SetText(FreeRocketsTimer(time));
            if (end < now) break;
            yield return Wait.Seconds(1);
        }
        Node.Active = false;
    }

    /// <summary>Minutes and seconds, such as 15:05.</summary>
    public string FreeRocketsTimer(float time) => FormattableString.Invariant($"{(int)time / 60}:{(int)time % 60:00}");
}
