/*
 * Checks where tweens and sequences have a node at given moments, and which of their callbacks
 * run. Finger opens a scene without a window and lets time pass in frames of a chosen length, so
 * that positions can be worked out beforehand. Most checks use linear movements of one second.
 * Finger.Open has to come before nodes are added to Scenes.Root or time is spent, and FreshRun
 * gives each body its own process.
 */
using System.Numerics;
using Lumo;
using Xunit;

/// <summary>Movements: rules of the game hang on their ends and on what happens on the way.</summary>
public class MotionTests
{
    /// <summary>
    /// Holds for each kind how to start it and where the node should be at half time and at the
    /// end, in layout units; world targets are therefore multiplied by Stage.UnitsPerWorld. Punch
    /// and shake have no fixed halfway place, so they give back the node's own position and are
    /// judged by their way and end. The test passes only the key, since arguments travel to the
    /// child process as JSON.
    /// </summary>
    private static readonly Dictionary<string, (Func<Node, Tween> Move, Func<Node, Vector2> Half, Func<Node, Vector2> End)> Movements = new()
    {
        ["anchored"] = (static node => node.MoveAnchoredTo(new(200, 100), 1), static _ => new(100, 50), static _ => new(200, 100)),
        ["world"] = (static node => node.MoveTo(new(2, 1), 1), static _ => new Vector2(1, 0.5f) * Stage.UnitsPerWorld, static _ => new Vector2(2, 1) * Stage.UnitsPerWorld),
        ["path"] = (static node => node.MoveAlong([new(1, 2), new(3, 0)], 1), static _ => new Vector2(1, 2) * Stage.UnitsPerWorld, static _ => new Vector2(3, 0) * Stage.UnitsPerWorld),
        ["jump"] = (static node => node.JumpTo(new(200, 0), 80, 1, 1), static _ => new(100, 80), static _ => new(200, 0)),
        ["punch"] = (static node => node.PunchPosition(new(30, 0), 1), static node => node.AnchoredPosition, static _ => default),
        ["shake"] = (static node => node.Shake(30, 1), static node => node.AnchoredPosition, static _ => default),
    };

    [Theory]
    [InlineData("anchored")]
    [InlineData("world")]
    [InlineData("path")]
    [InlineData("jump")]
    [InlineData("punch")]
    [InlineData("shake")]
    public void Every_movement_goes_its_way_and_ends_on_its_end(string kind) => FreshRun.Of(GoThere, kind);

    private static void GoThere(string kind)
    {
        var (move, half, end) = Movements[kind];
        var node = new Node("Card", Rect.Centre(10, 10));
        Finger.Open(node);
        var ends = 0;
        var way = 0f;
        move(node).Ease(Ease.Linear).OnDone(() => ends++).OnStep(_ => way = Math.Max(way, node.AnchoredPosition.Length()));
        Finger.Wait(0.5f, 0.05f);
        Assert.True(Vector2.Distance(half(node), node.AnchoredPosition) < 2, $"{node.AnchoredPosition} at half time");
        Assert.Equal(0, ends);
        // Brings the total to 1.2 s, past the end, to show that the node stays there and OnDone
        // has run just once.
        Finger.Wait(0.7f, 0.07f);
        Assert.True(Vector2.Distance(end(node), node.AnchoredPosition) < 0.01f, $"{node.AnchoredPosition} at the end");
        // The greatest distance from the start shows that punch and shake, which end where they
        // began, did move.
        Assert.True(way > 5);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void A_movement_can_rest_stop_finish_swing_and_dies_with_its_node() => FreshRun.Of(Steer);

    private static void Steer()
    {
        var told = new List<string>();
        // Adds a node that goes 100 units in one second, so its X reads as hundredths of a second
        // travelled.
        Node Moving(string name, Action<Tween>? set, out Tween tween)
        {
            var node = new Node(name, Rect.Centre(10, 10));
            Scenes.Root!.Add(node);
            tween = node.MoveAnchoredTo(new(100, 0), 1).Ease(Ease.Linear).OnDone(() => told.Add(name));
            set?.Invoke(tween);
            return node;
        }
        Finger.Open();
        var rests = Moving("rests", null, out var resting);
        var stops = Moving("stops", null, out var stopping);
        var finishes = Moving("finishes", null, out var finishing);
        var swings = Moving("swings", static tween => tween.Loop(2, swing: true), out _);
        var waits = Moving("waits", static tween => tween.Delay(0.5f), out _);
        var dies = Moving("dies", null, out _);
        Finger.Wait(0.5f);
        resting.Pause();
        stopping.Stop();
        finishing.Finish();
        dies.Destroy();
        Assert.Equal(["finishes"], told);
        Finger.Wait(0.4f);
        int[] Places() => [.. new[] { rests, stops, finishes, swings, waits }.Select(static node => (int)MathF.Round(node.AnchoredPosition.X))];
        // After 0.9 s: two were halted at 50, one was finished early, the swing is at 90 on its
        // way out, and the delayed one has moved for 0.4 s.
        Assert.Equal([50, 50, 100, 90, 40], Places());
        resting.Resume();
        Finger.Wait(0.6f);
        // After 1.5 s the swing is halfway back, and the resumed one has made up its missing half
        // second.
        Assert.Equal([100, 50, 100, 50, 100], Places());
        Finger.Wait(0.6f);
        Assert.Equal([100, 50, 100, 0, 100], Places());
        // Neither a stopped tween nor one whose node was destroyed calls OnDone. The names are
        // sorted, so this says nothing about who ended first.
        Assert.Equal(["finishes", "rests", "swings", "waits"], told.Order());
    }

    [Fact]
    public void A_sequence_keeps_its_order_in_frames_of_any_length() => FreshRun.Of(KeepOrder);

    private static void KeepOrder()
    {
        Finger.Open();
        // With frames of 0.07 s the first movement ends inside the 15th frame, at 1.05 s; the call
        // after it must still find the node at exactly 100.
        foreach (var frame in new[] { 1 / 60f, 0.07f, 1 / 3f })
        {
            var told = new List<string>();
            var node = new Node("Card", Rect.Centre(10, 10));
            Scenes.Root!.Add(node);
            new Sequence(node)
                .Then(node.MoveAnchoredTo(new(100, 0), 1).OnDone(() => told.Add("there")))
                .Then(() => told.Add($"call at {node.AnchoredPosition.X}"))
                .Rest(0.5f)
                .Then(node.MoveAnchoredTo(new(0, 0), 1).OnDone(() => told.Add("back")))
                .At(0.5f, () => told.Add("on the way"))
                .OnDone(() => told.Add("over"));
            Finger.Wait(5, frame);
            Assert.Equal(["on the way", "there", "call at 100", "back", "over"], told);
            Assert.Equal(0, node.AnchoredPosition.X);
        }
    }
}
