namespace Lumo;

/// <summary>What a routine may wait for. "yield return null" waits for the next frame; another <see cref="Routine"/>, an iterator or a <see cref="Tween"/> for its end.</summary>
public abstract class Wait
{
    /// <summary>Asked once a frame, the frame after the wait began at the earliest.</summary>
    public abstract bool Over { get; }

    /// <summary>Game seconds; 0 still lasts a frame.</summary>
    public static Wait Seconds(float seconds) => new GameTime(Clock.Time + seconds);

    /// <summary>Real seconds; 0 still lasts a frame.</summary>
    public static Wait RealSeconds(float seconds) => new RealTime(Clock.Real + seconds);

    public static Wait Until(Func<bool> condition) => new Condition(condition);

    /// <summary>After this frame's picture has been made.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    // A hair less than the goal, so that sums of frame times reach it when a clock would.
    private sealed class GameTime(double until) : Wait
    {
        public override bool Over => Clock.Time >= until - 1e-6;
    }

    private sealed class RealTime(double until) : Wait
    {
        public override bool Over => Clock.Real >= until - 1e-6;
    }

    private sealed class Condition(Func<bool> condition) : Wait
    {
        public override bool Over => condition();
    }

    internal sealed class FrameEnd : Wait
    {
        public override bool Over => true;
    }
}
