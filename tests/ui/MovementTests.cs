/*
 * Checks the two ways of moving things, the Movements engine and the routines of BrioUtils,
 * together with StandartAnims and the SlideAnimator built for buttons. The table Kinds holds for
 * each kind how to start it and what must be true afterwards, and EndExactly runs them all side by
 * side at several frame rates. The other tests look at one rule each: which clock counts, where a
 * start value is taken, what happens without a duration, and what ends a movement early. They open
 * nodes with Finger.Open before starting anything, then let time pass with Finger.Wait or
 * Stage.Frame.
 */
using System.Numerics;
using Lumo;
using SkiaSharp;
using Xunit;

/// <summary>All movements of the interface end where they should, whatever the frame rate, and keep their clocks apart.</summary>
public class MovementTests
{
    /// <summary>
    /// A place in the world, not in the parent's units. Compare it with Position through Near, not
    /// with LocalPosition.
    /// </summary>
    private static readonly Vector2 Goal = new(1.5f, -2);

    /// <summary>
    /// Read anew at each use, because loading a scene brings another instance, as Gone checks.
    /// </summary>
    private static Movements Engine => Movements.instance;

    /// <summary>One of each kind, each over 0.3 seconds, with what must be true of the object at the end.</summary>
    private static readonly (string Name, Action<Node> Start, Func<Node, bool> Ended)[] Kinds =
    [
        ("move", node => Engine.move(node, new(0, 1), Goal, 0.3f), node => Near(node.Position, Goal)),
        ("move later", node => Engine.move(node, new(0, 1), Goal, 0.2f, 0.1f), node => Near(node.Position, Goal)),
        ("move in parent", node => Engine.move(node, new(0, 1), new(40, 30), 0.3f, true), node => node.LocalPosition == new Vector2(40, 30)),
        ("move from anchors", node => Engine.moveAnch(node, new(0, 1), new(40, 30), 0.3f, 0), node => node.AnchoredPosition == new Vector2(40, 30)),
        ("scale", node => Engine.scale(node, 0, 1.1f, 0.3f), node => node.Scale == new Vector2(1.1f)),
        ("scale away", node => Engine.scale(node, 0, 0.3f, false), node => node.Scale == Vector2.Zero && !node.Active),
        ("fade", node => Engine.startFadeOut(node, 0.3f, 0.2f), node => node.Get<Shape>()!.Colour.Alpha == 51),
        ("colour", node => Engine.lerpColorTo(node, SKColors.Teal, 0.3f), node => node.Get<Shape>()!.Colour == SKColors.Teal),
        ("flash", node => Engine.startFlash(node.Get<Shape>()!, SKColors.White, SKColors.Red, 0.15f), node => node.Get<Shape>()!.Colour == SKColors.White),
        ("shake", node => Engine.tilt(node, 2, 0.3f), node => node.LocalPosition == new Vector2(7, 9)),
        ("shake up", node => Engine.reverseVerticalTilt(node, 2, 0.3f, 5), node => node.LocalPosition == new Vector2(7, 9)),
        ("turn", node => Engine.rotate(node, 1440, 90, 0.3f), node => node.Rotation == 90),
        ("routine: place", node => Run(node, BrioUtils.Mover(new(40, 30), 0.3f, node)), node => node.LocalPosition == new Vector2(40, 30)),
        ("routine: world", node => Run(node, BrioUtils.MoverWorldPos(Goal, 0.3f, node)), node => Near(node.Position, Goal)),
        ("routine: curve", node => Run(node, BrioUtils.MoveWithBezier(node, 0.3f, Goal, new(3, 3))), node => Near(node.Position, Goal)),
        ("routine: scale", node => Run(node, BrioUtils.Scaler(new(0.5f), 0.3f, node, Ease.OutBack)), node => node.Scale == new Vector2(0.5f)),
        ("routine: size", node => Run(node, BrioUtils.Sizer(0.3f, node)), node => node.Size == new Vector2(300, 80)),
        ("routine: fade", node => Run(node, BrioUtils.Fade(0.25f, 0.3f, node)), node => node.Alpha == 0.25f),
        ("routine: colour", node => Run(node, BrioUtils.Blend(SKColors.Teal, 0.3f, node.Get<Shape>()!)), node => node.Get<Shape>()!.Colour == SKColors.Teal),
        ("routine: turn", node => Run(node, BrioUtils.Rotator(10, 0.3f, node)), node => node.Rotation == 10),
        ("gem", node => StandartAnims.GemMove(node, Target(node), 50, 0.3f, true, 0.4f), node => Near(node.Position, Target(node).Position) && !node.Active),
        ("rocket", node => StandartAnims.RocketScience(node, Goal), node => Near(node.Position, Goal)),
    ];

    /// <summary>
    /// The routine belongs to the node's Shape, so the node needs one, and destroying the node must
    /// end the routine.
    /// </summary>
    private static void Run(Node node, System.Collections.IEnumerator steps) => node.Get<Shape>()!.StartRoutine(steps);

    /// <summary>
    /// Places in the world get this tolerance for rounding, while local and anchored ones are
    /// compared exactly.
    /// </summary>
    private static bool Near(Vector2 one, Vector2 other) => Vector2.Distance(one, other) < 1e-4f;

    /// <summary>
    /// Looks among the node's siblings, so it works only once the node is open beside a node named
    /// Target.
    /// </summary>
    private static Node Target(Node node) => node.Parent!.Find("Target")!;

    /// <summary>
    /// The numbers are used by the checks: a shake must come back to (7, 9), and the size routine
    /// must leave 300 by 80.
    /// </summary>
    private static Node Thing() => new("Thing", Rect.Centre(300, 80, 7, 9)) { new Shape() };

    [Theory]
    [InlineData("0.0166667")]
    [InlineData("0.0083")]
    [InlineData("0.11")]
    public void Movements_end_exactly_at_any_frame_rate(string frame) => FreshRun.Of(EndExactly, frame);

    private static void EndExactly(string frame)
    {
        // One node for each kind, in the order of Kinds, so that movements cannot disturb each
        // other and the index joins a node to its check.
        var nodes = Kinds.Select(_ => Thing()).ToArray();
        Finger.Open([.. nodes, new Node("Target", Rect.Centre(80, 80, 200, 300))]);
        for (var i = 0; i < nodes.Length; i++) Kinds[i].Start(nodes[i]);
        // With frames of 0.11 seconds a movement of 0.3 is passed at 0.33 and never met exactly,
        // so the last step has to be held at the goal. The invariant culture reads the point as a
        // decimal point on machines of all regions.
        Finger.Wait(1.2f, float.Parse(frame, System.Globalization.CultureInfo.InvariantCulture));
        // Compares names instead of a yes or no, so a failure tells which kinds went wrong. The
        // fade to 0.2, for example, has ended at an alpha of 51, which is 0.2 of 255.
        Assert.Equal([], Kinds.Where((kind, i) => !kind.Ended(nodes[i])).Select(kind => kind.Name));
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void Delays_are_real_time_and_movements_game_time() => FreshRun.Of(TwoClocks);

    private static void TwoClocks()
    {
        var node = Thing();
        Finger.Open(node);
        var called = 0;
        // Game time stands still from here on, while real time goes on.
        Clock.Scale = 0;
        Engine.move(node, new(0, 1), Goal, 0.5f, 0.2f);
        Engine.executeWithDelay(() => called++, 0.2f);
        // During the delay the node has not yet jumped to the start of its movement.
        Assert.Equal(new Vector2(7, 9), node.LocalPosition);
        Finger.Wait(1);
        // The delay of 0.2 ran out in real time and put the node on its start (0, 1), but the way
        // itself needs game time and has not begun. The delayed call came through as well.
        Assert.True(Near(node.Position, new(0, 1)));
        Assert.Equal(1, called);
        Clock.Scale = 3;
        // At triple speed 0.2 real seconds are 0.6 of game time, enough for the movement's 0.5.
        Finger.Wait(0.2f);
        Assert.True(Near(node.Position, Goal));
    }

    [Fact]
    public void A_caller_who_draws_is_told_start_way_and_end() => FreshRun.Of(OwnDrawing);

    private static void OwnDrawing()
    {
        Finger.Open();
        List<(float Way, MoveState State)> told = [];
        Engine.move((way, state) => told.Add((way, state)), 0.5f);
        // Both calls come from within move itself, before a frame has passed.
        Assert.Equal([(0, MoveState.START), (0, MoveState.MOVE)], told);
        Finger.Wait(0.7f);
        Assert.Equal((1, MoveState.END), told[^1]);
        Assert.All(told[1..^1], step => Assert.True(step is { State: MoveState.MOVE, Way: <= 1 }));
        // At 60 frames a second half a second has about 30 steps. START, the first MOVE and END
        // come on top, and the range leaves room for rounding.
        Assert.InRange(told.Count, 30, 33);
    }

    [Fact]
    public void Fades_start_from_the_opacity_at_the_call_and_colours_from_the_one_after_the_delay() => FreshRun.Of(StartValues);

    private static void StartValues()
    {
        var (fading, colouring) = (Thing(), Thing());
        Finger.Open(fading, colouring);
        var (fade, colour) = (fading.Get<Shape>()!, colouring.Get<Shape>()!);
        Engine.startFadeOut(fade, 1, 0, 0.5f);
        Engine.lerpColorTo(colouring, SKColors.Red, 1, 0.5f);
        // Changed during the delay of 0.5 seconds, to tell the two rules apart. The fade must
        // ignore its change and the colour must take it up.
        BrioUtils.ChangeAlpha(fade, 0.1f);
        colour.Colour = SKColors.Blue;
        // Just past the delay, at about 0.02 of the way. A fade from the opacity at the call is
        // still near 255, while one from the changed 0.1 would be near 25. Blue is near 255 only
        // if the colour started from the new value.
        Finger.Wait(0.52f);
        Assert.InRange(fade.Colour.Alpha, 245, 255);
        Assert.InRange(colour.Colour.Blue, 245, 255);
    }

    [Fact]
    public void Without_a_duration_places_show_their_start_and_effects_their_end() => FreshRun.Of(NoDuration);

    private static void NoDuration()
    {
        var node = Thing();
        Finger.Open(node);
        Engine.scale(node, 0.5f, 2, 0);
        Engine.tilt(node, 3, 0);
        Engine.startFlash(node.Get<Shape>()!, SKColors.Red, SKColors.Blue, 0);
        // Right after the calls the scale shows its start 0.5, while shake and flash are already
        // at their end: the place at rest and the first of the two colours, to which a flash
        // returns.
        Assert.Equal((0.5f, 7, SKColors.Red), (node.Scale.X, node.LocalPosition.X, node.Get<Shape>()!.Colour));
        Finger.Wait(1 / 60f);
        Assert.Equal(2, node.Scale.X);
        // A negative duration differs from zero: the end is there at once, without waiting for a
        // frame.
        Engine.scale(node, 0.5f, 3, -1);
        Assert.Equal(3, node.Scale.X);
    }

    [Fact]
    public void A_flash_reaches_its_colour_in_slow_frames_too() => FreshRun.Of(SlowFlash);

    private static void SlowFlash()
    {
        var node = Thing();
        Finger.Open(node);
        Engine.startFlash(node.Get<Shape>()!, SKColors.White, SKColors.Red, 0.15f);
        List<SKColor> seen = [];
        for (var i = 0; i < 6; i++)
        {
            // Single frames, so that the colour can be looked at after each one. They end at 0.11,
            // 0.22 and so on, none of them at 0.15, so a flash that merely followed the clock
            // could step over pure red.
            Stage.Frame(0.11f);
            seen.Add(node.Get<Shape>()!.Colour);
        }
        Assert.Contains(SKColors.Red, seen);
        Assert.Equal(SKColors.White, seen[^1]);
    }

    [Fact]
    public void What_is_destroyed_ends_its_movements_and_a_scene_ends_all() => FreshRun.Of(Gone);

    private static void Gone()
    {
        var node = Thing();
        Finger.Open(node);
        Scenes.Add("Next", static _ => { });
        var called = 0;
        // Kept for the last line, since Engine gives the new instance after the scene has changed.
        var engine = Engine;
        Engine.scale(node, 0, 1, 1);
        Engine.startRotate(node, 90);
        Run(node, BrioUtils.Mover(new(40, 30), 1, node));
        // Not tied to the node, so destroying that does not stop it. The scene changes after about
        // 0.2 seconds, before the 0.5 are over, and the call must then never come.
        Engine.executeWithDelay(() => called++, 0.5f);
        Finger.Wait(0.1f);
        node.Destroy();
        Finger.Wait(0.1f);
        Scenes.Load("Next");
        Finger.Wait(1);
        Assert.Equal((0, 0), (called, Journal.Errors));
        Assert.NotSame(engine, Engine);
    }

    [Fact]
    public void A_button_slides_in_out_and_in_again() => FreshRun.Of(Slides);

    private static void Slides()
    {
        var node = new Node("Shop", Rect.Centre(100, 100, 0, 2 * Stage.UnitsPerWorld)) { new BrioBase.SlideAnimator { direction = BrioBase.Direction.Down }.Out(out var slide) };
        Finger.Open(node);
        // Opening has already moved the button out of its place, 1.3 world units down from 2.
        Assert.Equal(0.7f, node.Position.Y, 4);
        slide.StartAnimation();
        Assert.True(slide.isAnimating);
        Finger.Wait(0.6f);
        Assert.Equal((2f, false), (node.Position.Y, slide.isAnimating));
        slide.SendBack();
        // Called while the way out has only just begun. The newer slide must win, and the target
        // must remain the 2 of the beginning and not be taken from where the button is now.
        slide.StartAnimationCustomTime(0.05f);
        Finger.Wait(0.6f);
        Assert.Equal(2f, node.Position.Y, 4);
        Assert.Equal(2f, slide.GetTargetPos().Y, 4);
    }

    [Fact]
    public void A_button_that_slides_on_its_anchors_ends_at_their_height() => FreshRun.Of(SlideLocally);

    private static void SlideLocally()
    {
        var node = new Node("Bank", Rect.Centre(100, 100, 30, 55)) { new BrioBase.SlideAnimator { direction = BrioBase.Direction.Left, localMoveZero = true, playOnStart = true }.Out(out var slide) };
        Finger.Open(node);
        // A range, because playOnStart may already have moved the button a little on its way from
        // -120.
        Assert.InRange(node.AnchoredPosition.X, -120, -60);
        Finger.Wait(0.6f);
        // With localMoveZero the slide ends at height 0 and keeps its own X of 30. The way back
        // leads to the first height of 55 again, 150 to the left of 30.
        Assert.Equal(new Vector2(30, 0), node.AnchoredPosition);
        slide.SendBack();
        Finger.Wait(0.6f);
        Assert.Equal(new Vector2(-120, 55), node.AnchoredPosition);
    }

    [Fact]
    public void A_hidden_button_knows_its_place() => FreshRun.Of(SlideWhileHidden);

    private static void SlideWhileHidden()
    {
        var node = new Node("Rocket", Rect.Centre(100, 100, Stage.UnitsPerWorld)) { new BrioBase.SlideAnimator { direction = BrioBase.Direction.Right }.Out(out var slide) }.Hidden();
        Finger.Open(node);
        // The first call reaches the animator while its node is still hidden. It must note the
        // place at X 1 before moving away, or the later slide would end somewhere else.
        slide.SendBack();
        Finger.Wait(1);
        node.Active = true;
        slide.StartAnimation();
        Finger.Wait(1);
        Assert.Equal(1f, node.Position.X, 4);
    }
}
