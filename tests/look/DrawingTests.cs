/*
 * Checks the painter by reading single pixels and by counting calls of Draw. PixelOf paints one
 * node on a small surface of its own, while the tests that need a whole scene register it as
 * "Test", start the Stage and draw it to a surface. Tests that touch the scenes, resources or the
 * Journal's error count go through FreshRun.Of. Broken and Counted are visuals made to fail and to
 * count, and Near compares colours where blending may round.
 */
using System.Numerics;
using Lumo;
using SkiaSharp;
using Xunit;

namespace Tests.Look;

/// <summary>What the painter promises: groups fade as one, mirrored parts stay where they are, a fault spoils nothing else.</summary>
public class DrawingTests
{
    /// <summary>
    /// The node is drawn without a scene on 200 × 200 pixels, so a node of that size centred there
    /// fills the surface.
    /// </summary>
    private static SKColor PixelOf(Node node, int x, int y, SKColor? ground = null)
    {
        using var surface = SKSurface.Create(new SKImageInfo(200, 200));
        surface.Canvas.Clear(ground ?? SKColors.White);
        Stage.DrawAlone(surface.Canvas, node);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        return pixels.GetPixelColor(x, y);
    }

    [Fact]
    public void Parts_that_lie_on_each_other_fade_as_one()
    {
        var node = new Node("Group", Rect.Centre(200, 200))
        {
            new Shape(SKColors.Red),
            new Node("Cover", Rect.Fill) { new Shape(SKColors.Blue) },
        };
        node.Alpha = 0.5f;
        // Blue hides red inside the group, and half of that over white is (127, 127, 255). Were
        // each part faded by itself, red would shine through and give about (127, 63, 191).
        Assert.Equal(new SKColor(127, 127, 255), PixelOf(node, 100, 100), new Near());
        // One that ignores the group is as it would be alone.
        node.Children[0].IgnoresParentAlpha = true;
        Assert.Equal(SKColors.Blue, PixelOf(node, 100, 100));
    }

    [Fact]
    public void An_upright_part_keeps_its_place_in_a_mirrored_parent()
    {
        // The wheel spans x 20 to 80 in its parent, with its pivot on the left edge. Mirrored, it
        // spans 120 to 180 and the pivot lies at 180, so merely turning it back round the pivot
        // would push it out to 180 to 240.
        var wheel = new Node("Wheel", Rect.At(20, 0, 60, 60).PivotedAt(0, 1))
        {
            new Node("Left half", new(Vector2.Zero, new(0.5f, 1), new(0.5f), default, default)) { new Shape(SKColors.Red) },
            new Node("Right half", new(new(0.5f, 0), Vector2.One, new(0.5f), default, default)) { new Shape(SKColors.Blue) },
        };
        var mirror = new Node("Mirror", Rect.Centre(200, 200)) { wheel };
        mirror.Scale = new(-1, 1);
        // Mirrored, the right half lies at 120 to 150 and the left half at 150 to 180.
        Assert.Equal((SKColors.Blue, SKColors.Red), (PixelOf(mirror, 125, 30), PixelOf(mirror, 175, 30)));
        wheel.Upright = true;
        // The halves have changed sides within the same 120 to 180; pixel 115, just outside, stays
        // white.
        Assert.Equal((SKColors.Red, SKColors.Blue), (PixelOf(mirror, 125, 30), PixelOf(mirror, 175, 30)));
        Assert.Equal(SKColors.White, PixelOf(mirror, 115, 30));
        // Touches find what is seen there.
        var place = new Vector2(25, 70) / Stage.UnitsPerWorld;
        // Places count from the middle with y upwards: pixel (125, 30) is 25 to the right of (100,
        // 100) and 70 above it. The left half is seen there.
        Assert.True(wheel.Children[0].Contains(place));
        Assert.False(wheel.Children[1].Contains(place));
    }

    [Fact]
    public void A_damaged_picture_is_complained_of_once() => FreshRun.Of(DrawDamaged);

    private static void DrawDamaged()
    {
        FreshRun.ExpectErrors("can't be read");
        using var files = new OwnResources(("damaged", "no picture"));
        Journal.ToConsole = false;
        // Each round makes a new Picture, so the complaint must be remembered by more than the
        // object itself to stay at one.
        for (var i = 0; i < 3; i++) Assert.Null(new Picture("damaged").Image);
        Assert.Equal(1, Journal.Errors);
    }

    private sealed class Broken : Visual
    {
        protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
        {
            // Save is left without its Restore on purpose: unless the painter puts the canvas back
            // after the fault, the next visual lands 1000 to the right, off the surface.
            canvas.Save();
            canvas.Translate(1000, 0);
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void A_fault_in_one_visual_is_logged_once_and_spoils_no_other() => FreshRun.Of(Fault);

    private static void Fault()
    {
        FreshRun.ExpectErrors("Drawing Broken");
        Journal.ToConsole = false;
        var node = new Node("Top", Rect.Centre(200, 200)) { new Broken(), new Node("Rest", Rect.Fill) { new Shape(SKColors.Red) } };
        Assert.Equal(SKColors.Red, PixelOf(node, 100, 100));
        // Draws once more only to show that the same fault isn't logged a second time.
        PixelOf(node, 100, 100);
        Assert.Equal(1, Journal.Errors);
        node.Add(new Picture("icons/colour/no-such-icon"));
        node.Add(new LineIcon("no-such-icon", SKColors.Black));
        Assert.Equal(SKColors.Red, PixelOf(node, 100, 100));
        // Icons that don't exist draw nothing and add no error to the one already logged.
        Assert.Equal(1, Journal.Errors);
    }

    [Fact]
    public void A_backdrop_shows_what_lies_behind_it_alone() => FreshRun.Of(Behind);

    private static void Behind()
    {
        Scenes.Add("Test", static scene =>
        {
            scene.Add(new Node("Ground", Rect.Fill) { new Shape(SKColors.Red) });
            scene.Add(new Node("Blur", Rect.Fill) { new Backdrop(10) });
            scene.Add(new Node("Above", Rect.Centre(100, 100)) { new Shape(SKColors.Blue) });
        });
        Stage.Start("Test");
        Stage.Frame(0.016f);
        // With ground and cover both hidden, red in the middle can only come from what the
        // backdrop took in during the frame before. Blue there would mean that it had also taken
        // in the node above it.
        Scenes.Root!.Find("Ground")!.Active = false;
        Scenes.Root.Find("Above")!.Active = false;
        using var surface = SKSurface.Create(new SKImageInfo(750, 1336));
        Stage.Draw(surface.Canvas);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(375, 668), new Near());
    }

    private sealed class Counted : Visual
    {
        public int Drawn;

        protected override void Draw(SKCanvas canvas, float width, float height, float alpha) => Drawn++;
    }

    [Fact]
    public void What_a_full_screen_hides_is_drawn_only_while_it_can_be_seen() => FreshRun.Of(Hidden);

    private static void Hidden()
    {
        // Made outside the scene's builder so that Draw can read their counts.
        Counted behind = new(), around = new(), inside = new(), above = new();
        var page = new Node("Page", Rect.Fill) { inside };
        page.Covers = true;
        Scenes.Add("Test", scene =>
        {
            scene.Add(new Node("Behind", Rect.Fill) { behind });
            scene.Add(new Node("Around", Rect.Fill) { around, page, new Node("Above", Rect.Fill) { above } });
        });
        Stage.Start("Test");
        // The page hides the node behind it and its parent's own visual, but not the sibling that
        // follows it.
        Assert.Equal((0, 0, 1, 1), Draw());
        page.Alpha = 0.5f;
        Assert.Equal((1, 1, 1, 1), Draw());
        page.Alpha = 1;
        // A page that is opaque itself still lets things through when its parent fades.
        page.Parent!.Alpha = 0.5f;
        Assert.Equal((1, 1, 1, 1), Draw());
        page.Parent.Alpha = 1;
        page.Active = false;
        Assert.Equal((1, 1, 0, 1), Draw());

        (int, int, int, int) Draw()
        {
            // Counts start from zero at each call, so every tuple tells of a single drawing.
            behind.Drawn = around.Drawn = inside.Drawn = above.Drawn = 0;
            using var surface = SKSurface.Create(new SKImageInfo(75, 134));
            Stage.Draw(surface.Canvas);
            return (behind.Drawn, around.Drawn, inside.Drawn, above.Drawn);
        }
    }

    private sealed class Near : IEqualityComparer<SKColor>
    {
        public bool Equals(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) < 4 && Math.Abs(a.Green - b.Green) < 4 && Math.Abs(a.Blue - b.Blue) < 4;

        /// <summary>
        /// Colours that are merely near must not differ in hash, so all share one.
        /// </summary>
        public int GetHashCode(SKColor colour) => 0;
    }
}
