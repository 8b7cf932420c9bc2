/*
 * Runs the visual effects for a set time and checks where things are and whether they are still
 * there. Most bodies build small nodes, open them with Finger.Open and read positions, colours or
 * scales between waits. The waits follow from the times given to the effects, so changing one
 * means changing the other. Flights take their path from Point nodes under a common parent.
 */
using System.Numerics;
using Lumo;
using SkiaSharp;
using Xunit;

/// <summary>Flights along drawn paths, and the small effects that scenes carry.</summary>
public class EffectTests
{
    /// <summary>
    /// A point of a curve with a handle 40 to either side, found as children named In and Out.
    /// </summary>
    private static Node Point(float x, float y) => new("Point", Rect.Centre(10, 10, x, y)) { new Node("In", Rect.Centre(5, 5, -40)), new Node("Out", Rect.Centre(5, 5, 40)) };

    [Fact]
    public void Copies_of_a_coin_fly_to_their_target_and_are_gone() => FreshRun.Of(Coins);

    private static void Coins()
    {
        var target = new Node("Coins", Rect.Centre(80, 80, 200, 500));
        var flyer = new AnimBezierTarget { target = target, defaultAnimTime = 0.6f };
        var template = new Node("Coin", Rect.Centre(40, 40))
        {
            flyer,
            new Node("Gem", Rect.Centre(40, 40)).Out(out flyer.gem),
            new Node("Points", Rect.Centre(10, 10)) { Point(-100, 0), Point(-150, 200) }.Out(out flyer.pointParent),
        }.Hidden();
        Finger.Open(target, template);
        // The template is hidden and so is its copy, which has to be switched on before it flies.
        // The gem is looked up in the copy because the template's own must stay where it is.
        var copy = template.Clone();
        copy.Active = true;
        Scenes.Root!.Add(copy);
        var gem = copy.Find("Gem")!;
        Finger.Wait(0.3f);
        // Halfway through the 0.6 seconds the gem is left of the middle although the target lies
        // to the right: it follows the drawn points, not a straight line.
        Assert.True(gem.Position.X < 0);
        Finger.Wait(0.28f);
        Assert.True(Vector2.Distance(gem.Position, target.Position) < 0.4f);
        Finger.Wait(0.3f);
        // Only the copy goes away after landing; the template remains for further coins.
        Assert.Equal((false, true, 1f), (copy.Alive(), template.Alive(), target.Scale.X));
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void A_light_goes_on_where_its_path_ends() => FreshRun.Of(Light);

    private static void Light()
    {
        var end = new Node("End", Rect.Centre(10, 10, 300, 0));
        var light = new Node("Light", Rect.Centre(40, 40)) { new SimpleCurvePath { target = end, top = end, time = 0.2f } };
        var path = new Node("Path") { new AnimBezierGizmo { particle = light, wait = 0.1f, defaultAnimTime = 0.2f, pointParent = new Node("Points") { Point(0, 0), Point(0, 200) } }.Out(out var gizmo) };
        // The points are created inside the initializer and have to be hung into the tree before
        // the node opens.
        path.Add(gizmo.pointParent!);
        Finger.Open(end, light, path);
        // The path waits 0.1 and takes 0.2 seconds, so the light is still on it here.
        // SimpleCurvePath then needs another 0.2 to reach End, and hides the light there.
        Finger.Wait(0.25f);
        Assert.True(light.Position.Y > 1.4f);
        Finger.Wait(0.4f);
        Assert.True(Vector2.Distance(end.Position, light.Position) < 1e-4f && !light.Active);
    }

    [Fact]
    public void What_floats_does_so_where_it_was_when_it_began() => FreshRun.Of(Float);

    private static void Float()
    {
        var node = new Node("Card", Rect.Centre(80, 80)) { new Floating { Enabled = false }.Out(out var floating) };
        Finger.Open(node);
        // Moved while the floating is off: the height it swings from is read when it is switched
        // on, not when the node is made.
        node.AnchoredPosition = new(200, 300);
        floating.Enabled = true;
        Finger.Wait(1);
        Assert.Equal(200, node.AnchoredPosition.X);
        Assert.InRange(node.AnchoredPosition.Y, 313, 341);
        floating.Enabled = false;
        node.AnchoredPosition = default;
        // On the second start it returns to the height of 300 that it took the first time, not to
        // the zero just set.
        floating.Enabled = true;
        Finger.Wait(0.1f);
        Assert.InRange(node.AnchoredPosition.Y, 300, 341);
    }

    /// <summary>
    /// The node starts at -50 and mirrored. Both spellings of left turn the scale to 1, and both of
    /// right leave it at -1. Only the lower-case right moves the node to 50, and the height of 7
    /// stays.
    /// </summary>
    [Theory]
    [InlineData("left", -50, 1)]
    [InlineData("Left", -50, 1)]
    [InlineData("right", 50, -1)]
    [InlineData("Right", -50, -1)]
    public void An_effect_comes_in_from_its_side(string side, float place, float scale)
    {
        var effect = new Node("Fog", Rect.Centre(10, 10, -50, 7)) { Scale = new(-1, 1) };
        ParticleAnimationManager.RotateAnimation(effect, side);
        Assert.Equal((new Vector2(place, 7), scale), (effect.LocalPosition, effect.Scale.X));
    }

    [Fact]
    public void Blurring_shows_only_for_those_who_switched_it_on() => FreshRun.Of(Blur);

    private static void Blur()
    {
        Finger.Open(new Node("Backdrop", Rect.Fill) { new BlurControl().Out(out var blur) });
        // The body adds no Backdrop itself; BlurControl brings it along.
        var backdrop = blur.Node.Get<Backdrop>()!;
        // Asked for before the player has switched blurring on, so nothing may show.
        blur.fullBlur();
        Assert.Equal(0, backdrop.Colour.Alpha);
        PlayerPrefsManager.SetBlur(1);
        blur.enableBlur();
        blur.makeBlur();
        Finger.Wait(1.1f);
        Assert.Equal((255, 20f), (backdrop.Colour.Alpha, backdrop.Blur));
        blur.deblur();
        blur.disableBlur();
        Finger.Wait(1.1f);
        Assert.Equal((0, 0f), (backdrop.Colour.Alpha, backdrop.Blur));
    }

    [Fact]
    public void Effects_fade_stop_and_go() => FreshRun.Of(Fade);

    private static void Fade()
    {
        var stars = new Particles { Rate = 60, StartColour = SKColors.Gold };
        var node = new Node("Stars", Rect.Fill) { stars, new ParticleFader { particles = [stars] }.Out(out var fader) };
        var spark = new Node("Spark") { new ParticleSystemController() };
        Finger.Open(node, spark);
        Finger.Wait(0.3f);
        // At 60 a second, 0.3 seconds give about 18 stars.
        Assert.True(stars.Count > 10);
        fader.FadeOutParticles();
        Finger.Wait(0.3f);
        // The opacity is back at 255 once the stars are gone, so that they can be seen when played
        // again.
        Assert.Equal((false, 0, 255), (stars.Playing, stars.Count, stars.Colour.Alpha));
        Assert.False(spark.Alive());
    }

    [Fact]
    public void Views_share_the_height_that_a_banner_leaves() => FreshRun.Of(Views);

    private static void Views()
    {
        Node[] views = [new("Top"), new("Middle"), new("Bottom")];
        var panel = new Node("Panel") { new SafeAreaScaler(), new ViewScaler { views = views, heights = [136, 800, 400] }, views[0], views[1], views[2] };
        Finger.Open(panel);
        // Without bought freedom from ads, a tenth of the height is kept for the banner.
        var free = PlayerPrefsManager.GetNoAd() ? 1 : 0.9f;
        Assert.Equal(Stage.Size.Y * free, panel.Size.Y, 2);
        Assert.Equal(panel.Size.Y, views.Sum(static view => view.Size.Y), 1);
        // Says that the middle view begins where the top one ends: its offset is minus the top
        // view's height.
        Assert.Equal(views[0].Size.Y + views[1].Size.Y, -views[1].AnchoredPosition.Y + views[1].Size.Y, 1);
        Assert.Equal(0, views[2].AnchoredPosition.Y);
    }
}
