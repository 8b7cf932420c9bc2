using System.Collections;
using System.Numerics;
using Lumo;
using SkiaSharp;
using Xunit;

/// <summary>What the game relies on from its host, in virtual time.</summary>
public class StageTests
{
    private static readonly List<string> Told = [];

    private sealed class Teller(string name = "") : Component, IPointerClick, IPointerDown, IPointerUp
    {
        public void OnPointerDown(Touch touch) => Told.Add(name + " down");
        public void OnPointerUp(Touch touch) => Told.Add(name + " up");
        public void OnPointerClick(Touch touch) => Told.Add(name + " click");
        protected override void OnPause(bool paused) => Told.Add($"{name} pause {paused}");
        protected override void OnFocus(bool focused) => Told.Add($"{name} focus {focused}");
        protected override void OnQuit() => Told.Add(name + " quit");
        protected override void OnDestroy() => Told.Add(name + " destroyed");
        protected override void OnCreate() => Told.Add(name + " created");
    }

    private class Dragged(string name = "drag") : Component, IPointerDrag
    {
        public void OnDragStart(Touch touch) => Told.Add(name);
        public void OnDrag(Touch touch) { }
        public void OnDragEnd(Touch touch) => Told.Add(name + " end");
    }

    private sealed class Swiper() : Dragged("swipe"), IPointerDown
    {
        public void OnPointerDown(Touch touch) => Told.Add("swipe down");
    }

    private sealed class Thrower : Component
    {
        protected override void OnUpdate() => throw new InvalidOperationException("thrown");
    }

    [Fact]
    public void Closing_pauses_then_quits_and_nobody_pauses_twice() => FreshRun.Of(Close);

    private static void Close()
    {
        Finger.Open(new Node { new Teller() });
        Told.Clear();
        Stage.Pause(false);
        Stage.Focus(false);
        Stage.Pause(true);
        Stage.Pause(true);
        Stage.Pause(false);
        Stage.Pause(true);
        Stage.Quit();
        Assert.Equal([" focus False", " pause True", " pause False", " pause True", " quit"], Told);
    }

    [Fact]
    public void One_scene_is_gone_before_the_next_is_told_and_kept_objects_stay() => FreshRun.Of(ChangeScenes);

    private static void ChangeScenes()
    {
        Scenes.Add("Next", scene => scene.Add(new Node { new Teller("next") }));
        var kept = new Node("Kept") { new Teller("kept") };
        Finger.Open(new Node { new Teller("old") }, kept);
        Stage.Keep(kept);
        Told.Clear();
        Scenes.Unloaded += name => Told.Add($"{name} unloaded");
        Scenes.Loaded += name => Told.Add($"{name} loaded");
        Scenes.ActiveChanged += (from, to) => Told.Add($"{from} to {to}");
        var load = Scenes.LoadLater("Next");
        load.Allowed = false;
        Stage.Frame(0.016f);
        Assert.Empty(Told);
        load.Allowed = true;
        Stage.Frame(0.016f);
        Assert.Equal(["old destroyed", "Test unloaded", "next created", "Next loaded", "Test to Next"], Told);
        Assert.Same(kept, Stage.Find("Kept"));
    }

    [Fact]
    public void An_error_ends_what_threw_and_nothing_else() => FreshRun.Of(ThrowAll);

    private static void ThrowAll()
    {
        FreshRun.ExpectErrors("Thrower", "thrown", "posted", "routine");
        var owner = new Teller("owner");
        var going = false;
        Finger.Open(new Node { new Thrower(), owner });
        var errors = Journal.Errors;
        var failed = owner.StartRoutine(Fail());
        owner.StartRoutine(GoOn());
        Stage.Post(static () => throw new InvalidOperationException("posted"));
        Stage.Frame(0.016f);
        Stage.Frame(0.016f);
        Assert.True(failed.Done);
        Assert.True(going);
        // The thrower twice, the routine, the posted call.
        Assert.Equal(errors + 4, Journal.Errors);

        static IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("routine");
        }

        IEnumerator GoOn()
        {
            yield return null;
            yield return null;
            going = true;
        }
    }

    [Fact]
    public void A_click_survives_a_shaking_hand_and_reaches_what_is_on_top() => FreshRun.Of(Click);

    private static void Click()
    {
        var below = new Node("Below", Rect.Centre(200, 200)) { new Teller("below") };
        var above = new Node("Above", Rect.Centre(100, 100)) { new Teller("above") };
        Finger.Open(below, above);
        Told.Clear();
        Finger.Tap(above);
        below.Layer = 4;
        Finger.Wait(0.5f);
        Finger.Tap(above);
        below.TakesTouches = false;
        Finger.Wait(0.5f);
        Finger.Tap(below);
        Assert.Equal(["above down", "above up", "above click", "below down", "below up", "below click", "above down", "above up", "above click"], Told);
    }

    [Fact]
    public void The_second_half_of_a_double_click_presses_nothing_that_the_first_brought() => FreshRun.Of(DoubleClick);

    private static void DoubleClick()
    {
        var opener = new Node("Opener", Rect.Centre(200, 200)) { new Teller("opener") };
        var opened = new Node("Opened", Rect.Centre(100, 100)) { new Teller("opened") }.Hidden();
        var swipes = new Node("Swipes", Rect.Centre(100, 100)) { new Swiper() }.Hidden();
        var row = new Node("List", Rect.Centre(400, 400)) { new Dragged(), new Node("Row", Rect.Centre(300, 300)) { new Teller("row") } }.Hidden();
        Finger.Open(opener, opened, swipes, row);
        Told.Clear();
        string[] Second(Node shown, float wait, float frame = 1 / 60f, float aside = 0)
        {
            Finger.Tap(opener);
            shown.Active = true;
            Finger.Wait(wait, frame);
            Told.Clear();
            var (x, y) = (Player.Middle(opener).X + aside, Player.Middle(opener).Y);
            Pointer.Down(x, y);
            LevelRun.Frame();
            Pointer.Move(x + 18, y);
            LevelRun.Frame();
            Pointer.Up(x + 18, y);
            LevelRun.Frame();
            shown.Active = false;
            Finger.Wait(1);
            return [.. Told];
        }

        string[] whole = ["opened down", "opened up", "opened click"];
        Assert.Empty(Second(opened, 0.06f));
        Assert.Empty(Second(opened, 0.35f));
        Assert.Equal(whole, Second(opened, 0.42f));
        // While a scene is built, a frame may take longer than that.
        Assert.Empty(Second(opened, 2, frame: 2));
        // Somewhere else it is a click of its own.
        Assert.Equal(whole, Second(opened, 0.06f, aside: 25));
        // What is swiped takes the press at once, also a list with a button under the finger.
        Assert.Equal(["swipe down", "swipe", "swipe end"], Second(swipes, 0.06f));
        Assert.Equal(["drag", "drag end"], Second(row, 0.06f));
    }

    [Fact]
    public void A_press_beside_the_stage_does_nothing() => FreshRun.Of(ClickBeside);

    private static void ClickBeside()
    {
        // It reaches over every edge, as a button does that slides in.
        var button = new Node("Button", Rect.Centre(2000, 2000)) { new Teller("button") };
        Finger.Open(button);
        Stage.BottomRoom = 0.1f;
        var (width, height) = (Stage.Pixels.X, Stage.Pixels.Y);
        Told.Clear();
        foreach (var (x, y) in new (float, float)[] { (-1, 500), (width, 500), (300, -1), (300, height) })
        {
            Pointer.Down(x, y);
            Stage.Frame(0.016f);
            Assert.False(Pointer.Pressed || Pointer.Held);
            Pointer.Move(300, 500);
            Pointer.Up(300, 500);
            Stage.Frame(0.016f);
            Assert.False(Pointer.Released);
        }
        Assert.Empty(Told);

        // A press that leaves the stage ends there without a click.
        LevelRun.Drag([new(0, 500), new(-20, 500)]);
        Assert.True(Pointer.Released);
        Assert.Equal(["button down", "button up"], Told);
        // The banner's room is a part of the screen.
        Finger.Tap(new Vector2(300, height - 1));
        Assert.Equal("button click", Told[^1]);
    }

    [Fact]
    public void A_mirrored_parent_mirrors_place_and_touch_alike() => FreshRun.Of(Mirror);

    private static void Mirror()
    {
        var button = new Node("Button", Rect.Centre(100, 100) with { Position = new(200, 0) }) { new Teller("button") };
        var panel = new Node("Panel", Rect.Centre(600, 200)) { button };
        panel.Scale = new(-1, 1);
        Finger.Open(panel);
        Assert.Equal(-200 / Stage.UnitsPerWorld, button.Position.X, 3);
        Told.Clear();
        Finger.Tap(button);
        Assert.Equal("button click", Told[^1]);
        var place = button.Position;
        button.SetParent(Scenes.Root, keepPlace: true);
        Assert.True(Vector2.Distance(place, button.Position) < 0.001f);
    }

    [Theory]
    [InlineData("540x960", 750, 1333.3)]
    [InlineData("540x1200", 750, 1666.7)]
    [InlineData("720x960", 1000, 1333.3)]
    public void Another_window_shows_more_room_and_never_other_sizes(string window, float width, float height) =>
        FreshRun.Of(Resize, window, (float)width, (float)height);

    private static void Resize(string window, float wantedWidth, float wantedHeight)
    {
        var (width, height) = Window.ReadSize(window)!.Value;
        Stage.Resize(width, height);
        Assert.Equal(wantedWidth, Stage.Size.X, 0.1f);
        Assert.Equal(wantedHeight, Stage.Size.Y, 0.1f);
    }

    [Fact]
    public void A_skipped_clip_still_reaches_its_end() => FreshRun.Of(Skip);

    private static void Skip()
    {
        var animator = new Animator();
        var node = new Node { animator };
        animator.Clip("open", () => new Sequence(node).Then(node.ScaleTo(2, 1)).Then(() => Told.Add("half")).Then(node.FadeTo(0, 1)).OnDone(() => Told.Add("end")));
        Finger.Open(node);
        Told.Clear();
        animator.Play("open");
        Finger.Wait(0.5f);
        Assert.InRange(node.Scale.X, 1.01f, 1.99f);
        animator.Skip();
        Assert.Equal((2f, 0f), (node.Scale.X, node.Alpha));
        Assert.Equal(["half", "end"], Told);
    }

    [Fact]
    public void What_only_draws_the_eye_rests_when_nobody_is_there() => FreshRun.Of(Away);

    private static void Away()
    {
        var node = new Node("Button");
        Finger.Open(node);
        node.ScaleTo(2, 1).LoopForEyes(swing: true);
        Finger.Wait(10.5f);
        Assert.NotEqual(1, node.Scale.X);
        Finger.Wait(10);
        Stage.Frame(1 / 60f);
        Assert.Equal((1, false), (node.Scale.X, Stage.NeedsDrawing));
        Pointer.Move(1, 1);
        Finger.Wait(0.5f);
        Assert.NotEqual(1, node.Scale.X);
    }

    [Fact]
    public void A_frame_in_which_nothing_changed_is_not_drawn_and_allocates_nothing() => FreshRun.Of(Idle);

    private static void Idle()
    {
        Finger.Open(new Node(), new Node("Text", Rect.Centre(300, 100)) { new Label(Look.Body, "Still") });
        Finger.Wait(0.1f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++) Stage.Frame(1 / 60f);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
        Assert.False(Stage.NeedsDrawing);
        Stage.Find("Text")!.Alpha = 0.5f;
        Assert.True(Stage.NeedsDrawing);
    }

    [Fact]
    public void A_visual_that_throws_leaves_the_picture_to_the_others() => FreshRun.Of(DrawBroken);

    private sealed class Broken : Visual
    {
        protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
        {
            canvas.Save();
            canvas.Translate(5000, 0);
            throw new InvalidOperationException("drawn");
        }
    }

    private static void DrawBroken()
    {
        FreshRun.ExpectErrors("Drawing Broken");
        Finger.Open(new Node("Broken", Rect.Fill) { new Broken() }, new Node("Red", Rect.Fill) { new Shape(SKColors.Red) });
        var errors = Journal.Errors;
        using var surface = SKSurface.Create(new SKImageInfo(20, 20));
        for (var i = 0; i < 3; i++) Stage.Draw(surface.Canvas);
        using var picture = surface.Snapshot();
        using var pixels = picture.PeekPixels() ?? SKBitmap.FromImage(picture).PeekPixels();
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(10, 10));
        // Told once, not sixty times a second.
        Assert.Equal(errors, Journal.Errors);
    }
}
