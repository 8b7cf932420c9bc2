/*
 * Drives widgets as a player would, with pointer and keyboard input and frames of 0.016 seconds,
 * and checks what they report afterwards. Tests that need a running stage hand a static method to
 * FreshRun.Of; most of these call Show first, then mix Press, Wait and direct input. Input is
 * generally followed by a frame before its effect is checked. The grid and shadow tests need no
 * scene: they call Layout.Now or draw a node alone.
 */
using System.Numerics;
using Lumo;
using SkiaSharp;
using Xunit;

namespace Tests.Look;

/// <summary>Widgets answer fingers and keys, and layouts put things where they belong.</summary>
public class WidgetTests
{
    /// <summary>
    /// The scene must be known before the stage starts with it. Drawing then lays the widgets out,
    /// so that sizes and places are right when a test begins to press.
    /// </summary>
    private static void Show(Node node)
    {
        Scenes.Add("Test", scene => scene.Add(node));
        Stage.Start("Test");
        Draw();
        Stage.Frame(0.016f);
    }

    // Layouts work before a picture is drawn.
    private static void Draw()
    {
        // Nobody looks at this picture, so a tiny surface will do.
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        Stage.Draw(surface.Canvas);
    }

    private static void Press(Node node, float along = 0.5f)
    {
        // Along is a share of the width. Subtracting the pivot turns it into an offset from the
        // node's origin: with a width of 200 and a pivot in the middle, 0.5 gives 0 and 1 gives
        // 100.
        var place = Pointer.ToPixels(node.ToWorld(node.Size * (new Vector2(along, 0.5f) - node.Pivot)));
        Pointer.Down(place.X, place.Y);
        // Down and up fall into different frames, so that the widget sees the press before the
        // release.
        Stage.Frame(0.016f);
        Pointer.Up(place.X, place.Y);
        Stage.Frame(0.016f);
    }

    private static void Wait(float seconds)
    {
        // Rounds up to whole frames: one second takes 63 of them.
        for (var time = 0f; time < seconds; time += 0.016f) Stage.Frame(0.016f);
    }

    [Fact]
    public void A_button_clicks_once_for_a_double_tap() => FreshRun.Of(DoubleTap);

    private static void DoubleTap()
    {
        // One counts the button's own action, the other the event shared by all buttons; they must
        // agree.
        var (clicks, heard) = (0, 0);
        Button.AnyClicked += _ => heard++;
        var node = new Node("Ok", Rect.Centre(200, 88)) { new Button(Lumo.Look.Primary, () => clicks++) { Text = "Ok" }.Out(out var button) };
        Show(node);
        Press(node);
        Press(node);
        // Both presses together take only four frames, 0.064 seconds, so the second counts as part
        // of a double tap. The waits of 0.4 seconds below keep later presses from being dropped
        // for that reason.
        Assert.Equal((1, 1), (clicks, heard));
        Wait(0.4f);
        Press(node);
        Assert.Equal(2, clicks);
        button.Usable = false;
        Wait(0.4f);
        Press(node);
        // Still two: a button that isn't usable runs neither its action nor the shared event.
        Assert.Equal((2, 2), (clicks, heard));
        Wait(0.4f);
        Assert.Equal(0, button.Pressed);
    }

    [Fact]
    public void An_icon_keeps_its_colour_when_the_text_comes_later() => FreshRun.Of(LateText);

    private static void LateText()
    {
        var node = new Node("Privacy", Rect.Centre(300, 92)) { new Button(Lumo.Look.Secondary) { LineIcon = "shield" }.Out(out var button) };
        Show(node);
        // The text arrives when the icon has already been laid out and drawn, which makes the
        // button rebuild its look around an existing icon.
        button.Text = "Privacy";
        Draw();
        var icon = node.GetInChildren<LineIcon>()!;
        Assert.Equal(Lumo.Look.Secondary.IconInk, icon.Colour);
        Press(node);
        // Gives whatever the press animates time to end, after which the colour must be the same
        // again.
        Wait(1);
        Assert.Equal(Lumo.Look.Secondary.IconInk, icon.Colour);
    }

    [Fact]
    public void A_copied_button_is_whole_and_its_own() => FreshRun.Of(Copy);

    private static void Copy()
    {
        var node = new Node("Ok", Rect.Centre(200, 88)) { new Button(Lumo.Look.Primary) { Text = "Ok", Icon = "coin" } };
        var copy = node.Clone();
        copy.Get<Button>()!.Text = "Other";
        Assert.Equal(["Ok"], node.All<Label>().Select(static label => label.Text));
        Assert.Equal(["Other"], copy.All<Label>().Select(static label => label.Text));
        // Equal counts show that the copy has neither lost parts nor built a second set beside the
        // cloned ones.
        Assert.Equal(node.All<Visual>().Count(), copy.All<Visual>().Count());
    }

    [Fact]
    public void A_list_scrolls_under_its_buttons() => FreshRun.Of(Scroll);

    private static void Scroll()
    {
        var clicks = 0;
        // The content starts without a size; its height follows from the rows, while its width is
        // left alone.
        var content = new Node("Content", Rect.Centre(0, 0)) { new Column(), new SizeToContent { Width = false } };
        for (var i = 0; i < 20; i++) content.Add(new Node($"Row {i}", Rect.Centre(400, 100)) { new Button(Lumo.Look.Primary, () => clicks++) });
        var list = new Node("List", Rect.Centre(400, 600)) { new ScrollArea(content).Out(out var area) };
        Show(list);
        // Twenty rows of 100 make 2000, of which the list shows 600, so 1400 remain to scroll.
        Assert.Equal(1400, area.Limit);

        // A drag that begins on a button moves the list and clicks nothing.
        Pointer.Down(375, 700);
        Stage.Frame(0.016f);
        for (var y = 690; y >= 500; y -= 10)
        {
            Pointer.Move(375, y);
            Stage.Frame(0.016f);
        }
        // The finger has gone up by 200 in twenty steps. The list may lag by up to 30, but no
        // more.
        Assert.InRange(area.Offset, 170, 200);
        Pointer.Up(375, 500);
        Stage.Frame(0.016f);
        Assert.Equal(0, clicks);
        // Remembered at the release, to tell the throw from the drag.
        var dropped = area.Offset;
        Wait(3);
        Assert.True(area.Offset > dropped + 50, "it is thrown on");
        Assert.False(area.Moving);

        // Taps whichever row has come to the list's middle; after a throw has ended, buttons must
        // click again.
        Press(list);
        Assert.Equal(1, clicks);

        // Pulled beyond its start it comes back.
        area.Offset = 0;
        Pointer.Down(375, 500);
        Pointer.Move(375, 800);
        Stage.Frame(0.016f);
        // The pull of 300 may be followed in part only, but it must visibly go below 0.
        Assert.InRange(area.Offset, -300, -20);
        Pointer.Up(375, 800);
        Wait(1.5f);
        Assert.Equal(0, area.Offset);

        Pointer.Scroll(375, 700, -100);
        Wait(2);
        // The wheel asks for more than there is, and the list must come to rest exactly at its
        // limit.
        Assert.Equal(1400, area.Offset);
    }

    [Fact]
    public void A_text_field_takes_what_its_filter_lets_in() => FreshRun.Of(Typing);

    private static void Typing()
    {
        var entered = "";
        // The filter returns the character to put in, perhaps a changed one, or '\0' to refuse it.
        var field = new TextField("Code", text => entered = text) { Filter = static c => char.IsLetterOrDigit(c) ? char.ToUpperInvariant(c) : '\0', MaxLength = 6 };
        var node = new Node("Field", Rect.Centre(400, 88)) { field };
        Show(node);
        // Nothing has the focus yet, so this letter must not turn up in the text later.
        Keyboard.Type("x");
        Press(node);
        Assert.True(field.Focused);
        // Leaves "ABC", as the dash and the space are refused. Left and Backspace then take out
        // the B, and typing goes on between A and C. Only 1234 fits before the length reaches 6.
        Keyboard.Type("ab-c ");
        Keyboard.Press(Keyboard.Key.Left);
        Keyboard.Press(Keyboard.Key.Backspace);
        Keyboard.Type("1234567");
        Assert.Equal("A1234C", field.Text);
        Keyboard.Press(Keyboard.Key.Home);
        Keyboard.Press(Keyboard.Key.Delete);
        Keyboard.Press(Keyboard.Key.Enter);
        // Home and Delete have removed the A. Enter hands over the text and also ends the focus.
        Assert.Equal("1234C", entered);
        Assert.False(field.Focused);
        Press(node);
        // A finger put down elsewhere is enough to take the focus away; it needn't be lifted.
        Pointer.Down(10, 10);
        Stage.Frame(0.016f);
        Assert.False(field.Focused);
    }

    [Fact]
    public void What_a_text_field_takes_and_breaks_stays_with_it() => FreshRun.Of(TypingAlone);

    private static void TypingAlone()
    {
        // Has to come before the error, which this test causes on purpose.
        FreshRun.ExpectErrors("a broken form");
        var field = new TextField("", static _ => throw new InvalidOperationException("a broken form"));
        Finger.Open(new Node("Field") { field });
        field.Focus();
        Keyboard.Press(Keyboard.Key.Enter);
        // The exception from the field's action must end up in the journal, once, and not reach
        // whoever pressed the key.
        Assert.Equal(1, Journal.Errors);

        // The back key leaves the field; the screen behind it must not go back as well.
        field.Focus();
        Keyboard.Press(Keyboard.Key.Back);
        Keyboard.Release(Keyboard.Key.Back);
        Stage.Frame(0.016f);
        // The release must be swallowed as well, although the field has already lost its focus by
        // then.
        Assert.False(field.Focused || Keyboard.BackPressed || Keyboard.BackReleased);
        Keyboard.Press(Keyboard.Key.Back);
        Keyboard.Release(Keyboard.Key.Back);
        Stage.Frame(0.016f);
        // Without a focused field the same key gets through to the screen.
        Assert.True(Keyboard.BackPressed && Keyboard.BackReleased);
    }

    [Fact]
    public void A_row_shares_out_its_room() => FreshRun.Of(Room);

    private static void Room()
    {
        Node Part(float width, params Component[] more)
        {
            var part = new Node("Part", Rect.Centre(width, 20));
            foreach (var component in more) part.Add(component);
            return part;
        }
        var grown = Part(50, new Grow());
        var last = Part(30);
        var row = new Node("Row", Rect.Centre(400, 60)) { new Row { Gap = 10, Padding = new(20, 0) }, Part(40), grown, Part(99).Hidden(), last };
        Show(row);
        // Padding takes 40, two gaps 20 and the fixed parts 40 + 30, which leaves 270. The hidden
        // part costs neither its 99 nor a gap, and the growing part's own 50 doesn't count.
        Assert.Equal(400 - 40 - 20 - 70, grown.Size.X);
        // From the row's middle.
        Assert.Equal(new Vector2(200 - 20 - 15, 0), last.LocalPosition);

        // One that comes later gets as much as those that were there.
        var later = Part(0, new Grow());
        row.Add(later);
        Layout.Now(row);
        // A third gap leaves 260 for two. They share it equally, although one was 270 wide before
        // and the other 0.
        Assert.Equal((130, 130), (grown.Size.X, later.Size.X));
    }

    [Theory]
    [InlineData(0, 0, -150, 105)]
    [InlineData(1, 0, 150, 105)]
    [InlineData(0, 1, -150, -105)]
    public void A_grid_fills_from_its_corner(float right, float bottom, float x, float y)
    {
        // Nine cells in four columns make three rows, 3 * 100 + 2 * 5 = 310 high, so the grid
        // fills its node exactly. The first cell's middle is 50 in from the chosen corner: -200 +
        // 50 = -150 and 155 - 50 = 105, with y pointing up.
        var grid = new Node("Grid", Rect.Centre(400, 310)) { new Grid { Cell = new(100), Gap = new(0, 5), Columns = 4, Corner = new(right, bottom) } };
        for (var i = 0; i < 9; i++) grid.Add(new Node());
        Layout.Now(grid);
        Assert.Equal(new Vector2(x, y), grid.Children[0].LocalPosition);
    }

    /// <summary>
    /// Among the sizes are a full circle, 100 by 100 with radius 50, and a pill, 600 by 88 with
    /// radius 44, whose ends have no straight part.
    /// </summary>
    [Theory]
    [InlineData(300, 200, 40, 30)]
    [InlineData(100, 100, 50, 36)]
    [InlineData(78, 78, 19, 14)]
    [InlineData(600, 88, 44, 24)]
    public void Stretched_shadows_look_like_blurred_ones(int width, int height, int radius, int blur)
    {
        // A margin for the shadow outside the shape; it has to stay wider than the largest blur,
        // 36.
        const int Room = 60;
        byte[] Picture(Action<SKCanvas> draw)
        {
            using var surface = SKSurface.Create(new SKImageInfo(width + 2 * Room, height + 2 * Room, SKColorType.Alpha8));
            surface.Canvas.Clear(SKColors.Transparent);
            surface.Canvas.Translate(Room, Room);
            draw(surface.Canvas);
            using var image = surface.Snapshot();
            using var pixels = image.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
        // A transparent face leaves only the shadow to be compared.
        var shape = new Shape(new Surface(SKColors.Transparent) { Shadow = new(0, blur, 0, SKColors.Black) }, radius);
        var node = new Node("Shadow", Rect.Centre(width, height)) { shape };
        var own = Picture(canvas => Stage.DrawAlone(canvas, node));
        // Skia takes a sigma, which is half the blur here: 30 becomes 15.
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = filter };
        var exact = Picture(canvas =>
        {
            // Nothing shows through the shape itself.
            canvas.ClipRoundRect(new SKRoundRect(new SKRect(0, 0, width, height), radius), SKClipOperation.Difference, true);
            canvas.DrawRoundRect(0, 0, width, height, radius, radius, paint);
        });
        // Makes sure that the reference has a real shadow, as two empty pictures would match.
        Assert.True(exact.Max() > 90);
        // Bytes are subtracted as integers, so the difference may be negative; each pixel may be
        // off by 12 of 255 either way.
        Assert.All(own.Zip(exact), static pair => Assert.InRange(pair.First - pair.Second, -12, 12));
    }
}
