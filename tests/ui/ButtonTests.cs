/*
 * Presses buttons with a simulated finger and checks how often they answer and how they look
 * meanwhile. Each body opens a node, then taps it through Finger, or holds and drags it through
 * Pointer where the time between down and up matters. The click counts run on through a body, so
 * each expected number includes the earlier clicks. The waits are chosen to fall just inside or
 * outside the time in which a button is deaf or still moving.
 */
using Lumo;
using Xunit;

/// <summary>The game's buttons under a finger.</summary>
public class ButtonTests
{
    [Fact]
    public void A_button_is_deaf_for_a_second_after_a_click() => FreshRun.Of(Guard);

    private static void Guard()
    {
        var clicks = 0;
        var node = new Node("Shop", Rect.Centre(200, 88)) { new BrioButton(Look.Primary, () => clicks++).Out(out var button) };
        Finger.Open(node);
        Finger.Tap(node);
        // This tap comes 0.4 seconds after the first and is lost; the wait of 0.6 below completes
        // the second.
        Finger.Wait(0.4f);
        Finger.Tap(node);
        Assert.Equal(1, clicks);
        Finger.Wait(0.6f);
        Finger.Tap(node);
        Assert.Equal(2, clicks);

        // Hidden and shown again it hears at once.
        Finger.Wait(0.1f);
        node.Active = false;
        node.Active = true;
        Assert.Equal(1, node.Scale.X);
        Finger.Tap(node);
        Assert.Equal(3, clicks);

        button.disableAvoidMulticlick = true;
        // Lets the deaf second of the third click pass, so that the three quick taps test only the
        // switch.
        Finger.Wait(1);
        for (var i = 0; i < 3; i++) Finger.Tap(node);
        Assert.Equal(6, clicks);
        button.interactable = false;
        Finger.Tap(node);
        Assert.Equal(6, clicks);

        // Switched off while it is deaf, it stays off.
        (button.disableAvoidMulticlick, button.interactable) = (false, true);
        // The seventh click starts a new deaf second. Its end, within the wait of 2, must not turn
        // the button on again.
        Finger.Tap(node);
        button.interactable = false;
        Finger.Wait(2);
        Finger.Tap(node);
        Assert.Equal(7, clicks);
    }

    [Fact]
    public void It_shrinks_under_the_finger_and_springs_back_wherever_the_finger_goes() => FreshRun.Of(Press);

    private static void Press()
    {
        var clicks = 0;
        var node = new Node("Map", Rect.Centre(200, 200)) { new BrioButton(() => clicks++) };
        Finger.Open(node);
        var (x, y) = (Stage.Pixels.X / 2, Stage.Pixels.Y / 2);
        Pointer.Down(x, y);
        Finger.Wait(0.35f);
        Assert.Equal(0.9f, node.Scale.X);
        // Sliding off the button while still holding it brings the size back, and letting go out
        // there is no click.
        Pointer.Move(x + 300, y);
        Finger.Wait(0.35f);
        Assert.Equal(1, node.Scale.X);
        Pointer.Up(x + 300, y);
        Finger.Wait(0.1f);
        Assert.Equal(0, clicks);

        Pointer.Down(x, y);
        Finger.Wait(0.35f);
        // Hiding a held button resets its size at once, with no frame in between.
        node.Active = false;
        Assert.Equal(1, node.Scale.X);
    }

    [Fact]
    public void A_guarded_button_stays_off_until_the_time_is_over_or_it_is_shown_anew() => FreshRun.Of(Avoid);

    private static void Avoid()
    {
        var clicks = 0;
        var node = new Node("Freeze", Rect.Centre(200, 88)) { new Button(Look.Primary, () => clicks++), new AvoidMulticlick() };
        Finger.Open(node);
        Finger.Tap(node);
        // This guard lasts longer than BrioButton's: one second after the click the button is
        // still deaf, after 1.5 it hears.
        Finger.Wait(1);
        Finger.Tap(node);
        Assert.Equal(1, clicks);
        Finger.Wait(0.5f);
        Finger.Tap(node);
        Assert.Equal(2, clicks);
        node.Active = false;
        node.Active = true;
        Finger.Wait(0.3f);
        Finger.Tap(node);
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void A_frame_lights_up_round_what_is_touched() => FreshRun.Of(Frame);

    private static void Frame()
    {
        var node = new Node("Hint", Rect.Centre(200, 200)) { new ButtonScript(), new Node("Frame", Rect.Fill) { new Shape() }.Out(out var frame), new Node("Icon") };
        Finger.Open(node);
        Assert.Equal((0, 1), (frame.Get<Shape>()!.Colour.Alpha, frame.SiblingIndex));
        // The size is changed after opening to show that the press takes 0.1 off the current
        // scale: 2 becomes 1.9, not 1.8, and returns to 2.
        node.Scale = new(2);
        var (x, y) = (Stage.Pixels.X / 2, Stage.Pixels.Y / 2);
        Pointer.Down(x, y);
        Finger.Wait(0.3f);
        Assert.Equal((153, 1.9f), (frame.Get<Shape>()!.Colour.Alpha, node.Scale.X));
        Pointer.Up(x, y);
        Finger.Wait(0.6f);
        Assert.Equal((0, 2f), (frame.Get<Shape>()!.Colour.Alpha, node.Scale.X));
    }
}
