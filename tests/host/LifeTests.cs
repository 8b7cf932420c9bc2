/*
 * Pins down when the engine calls a component's life methods and when it advances routines.
 * Components write what happens to them into one shared list, and each body compares that list
 * after single frames of a chosen length. Every fact runs through FreshRun in a process of its
 * own, so the list, the scenes and the clock start fresh. Within a body the list is cleared
 * between phases, so that each comparison sees only the latest one.
 */
using System.Collections;
using Lumo;
using Xunit;

/// <summary>The order of an object's life, scenes and routines: much of the game rests on it.</summary>
public class LifeTests
{
    private static readonly List<string> Told = [];

    private class Teller(string name) : Component
    {
        protected override void OnCreate() => Told.Add(name + " created");
        protected override void OnEnable() => Told.Add(name + " enabled");
        protected override void OnStart() => Told.Add(name + " started");
        protected override void OnUpdate() => Told.Add(name + " updated");
        protected override void OnDisable() => Told.Add(name + " disabled");
        protected override void OnDestroy() => Told.Add(name + " destroyed");
    }

    /// <summary>
    /// Only the start is moved forward: b starts before a, while creation, enabling and updates
    /// still go a, then b.
    /// </summary>
    [StartOrder(-1)]
    private sealed class Early(string name) : Teller(name);

    [Fact]
    public void Life_goes_in_order_and_sleeping_objects_wait() => FreshRun.Of(LifeInOrder);

    private static void LifeInOrder()
    {
        // Hidden from the outset, so it gets no call at all until it is made active; then it is
        // created and enabled at once, but started only in the next frame.
        var late = new Node("Late") { new Teller("late") }.Hidden();
        var node = new Node("Top") { new Teller("a"), new Node("Below") { new Early("b") }, late };
        Scenes.Add("Test", scene => scene.Add(node));
        Stage.Start("Test", () => Told.Add("splash"), () => Told.Add("before"), () => Told.Add("after"));
        Assert.Equal(["splash", "before", "a created", "b created", "a enabled", "b enabled", "after"], Told);
        Told.Clear();
        Stage.Frame(0.016f);
        Assert.Equal(["b started", "a started", "a updated", "b updated"], Told);
        Told.Clear();
        late.Active = true;
        Assert.Equal(["late created", "late enabled"], Told);
        Told.Clear();
        // Destroying is put off to the next frame: the node is not yet destroyed right after the
        // call, and the late object is even started before it goes.
        node.Destroy();
        Assert.False(node.Destroyed);
        Stage.Frame(0.016f);
        Assert.False(node.Alive());
        Assert.Contains("late started", Told);
        Assert.Equal(["a disabled", "b disabled", "late disabled"], Told.Where(line => line.EndsWith("disabled")));
        Assert.Equal(3, Told.Count(line => line.EndsWith("destroyed")));
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void Routines_run_to_their_first_wait_at_once_and_keep_both_clocks() => FreshRun.Of(RoutineWaits);

    private static void RoutineWaits()
    {
        var teller = new Teller("r");
        Scenes.Add("Test", scene => scene.Add(new Node { teller }));
        Stage.Start("Test");
        Told.Clear();
        IEnumerator Inner()
        {
            Told.Add("inner");
            yield return Wait.Seconds(1);
            Told.Add("inner over");
        }
        IEnumerator Outer()
        {
            Told.Add("begins");
            yield return null;
            Told.Add("frame");
            yield return Inner();
            yield return Wait.RealSeconds(0.5f);
            Told.Add("ends");
        }
        var routine = teller.StartRoutine(Outer());
        Told.Add("returned");
        // The first step runs inside StartRoutine, so "begins" comes before the caller goes on.
        Assert.Equal(["begins", "returned"], Told);
        // Slows game time only: a frame of 0.05 s counts as 0.025 s for Wait.Seconds, but in full
        // for Wait.RealSeconds.
        Clock.Scale = 0.5f;
        int frames = 0;
        while (!routine.Done && frames < 1000)
        {
            Stage.Frame(0.05f);
            frames++;
        }
        // A frame, 1 game second at half speed = 40 frames, half a real second = 10 frames.
        Assert.Equal(51, frames);
        // The teller also writes a line for its own update in the last frame, so the routine's
        // last word may stand one place before the end.
        Assert.Equal("ends", Told[^1] == "r updated" ? Told[^2] : Told[^1]);
    }

    [Fact]
    public void A_routine_that_starts_within_a_frame_waits_for_the_next_one() => FreshRun.Of(NextFrame);

    private static void NextFrame()
    {
        var frames = new List<long>();
        IEnumerator Count()
        {
            frames.Add(Clock.Frame);
            yield return null;
            frames.Add(Clock.Frame);
            yield return Wait.Until(static () => true);
            frames.Add(Clock.Frame);
        }
        Scenes.Add("Test", scene => scene.Add(new Node { new Starter(Count) }));
        Stage.Start("Test");
        for (var i = 0; i < 5; i++) Stage.Frame(0.016f);
        // Started in frame 1, the routine isn't advanced again in that frame, and a condition that
        // is true from the start still costs one frame.
        Assert.Equal([1, 2, 3], frames);
    }

    private sealed class Starter(Func<IEnumerator> routine) : Component
    {
        protected override void OnStart() => StartRoutine(routine());
    }

    [Fact]
    public void A_routine_ends_with_its_owner_also_in_its_first_step() => FreshRun.Of(EndAtOnce);

    private static void EndAtOnce()
    {
        var (asleep, gone) = (new Teller("asleep"), new Teller("gone"));
        Scenes.Add("Test", scene =>
        {
            scene.Add(new Node { asleep });
            scene.Add(new Node { gone });
        });
        Stage.Start("Test");
        gone.Destroy();
        // Lets the destruction take effect, so that the second routine below is started on an
        // owner that is already gone.
        Stage.Frame(0.016f);
        Told.Clear();
        IEnumerator GoOn(Node node)
        {
            // Puts the first routine's owner to sleep from within its own first step; the step
            // runs on to its yield, but nothing after that may run.
            node.Active = false;
            yield return null;
            Told.Add("went on");
        }
        var routine = asleep.StartRoutine(GoOn(asleep.Node));
        gone.StartRoutine(GoOn(asleep.Node));
        Stage.Frame(0.016f);
        Stage.Frame(0.016f);
        Assert.True(routine.Done);
        Assert.DoesNotContain("went on", Told);
    }
}
