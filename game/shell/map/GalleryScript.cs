/*
 * Shows one set's picture and story over the map. OnBuild makes the nodes once, and Open fills
 * them for a given set, resets what an earlier visit left behind and fades the whole in. Close
 * fades it out and switches the node off at the end, so between the two the view is still active
 * but already closing, which _closing records.
 */
using Lumo;

/// <summary>A finished set's picture on the whole screen, with its story; a tap on the picture hides the texts.</summary>
public sealed class GalleryScript : Component
{
    private const float FadeTime = 0.3f;

    /// <summary>
    /// Has no picture until Open gives it a path.
    /// </summary>
    private readonly Picture _image = new(null, Fit.Cover) { Mirrors = true };
    private readonly BrioText _top = new(Look.Heading);
    private readonly BrioText _bottom = new(Look.Body);
    private Node _texts = null!;
    private BrioButton _levels = null!;
    /// <summary>
    /// True from the call of Close until the next Open, so that the fade and its sound don't start
    /// twice.
    /// </summary>
    private bool _closing;

    public bool textsVisible;

    protected override void OnBuild()
    {
        // Touches must not reach the map underneath.
        Node.BlocksTouches = Node.Covers = true;
        Node.Add(new Node("Image", Rect.Fill) { _image, new BrioButton(ToggleTexts) { disableEventTrigger = true, disableAvoidMulticlick = true } });
        Node.Add(new Node("TextBG", Rect.Centre(690, 250, 0, -407.7f))
        {
            new Shape(Look.Paper, Look.PanelRadius),
            new Node("TopText", Rect.At(Look.Padding, 24, 690 - 2 * Look.Padding, 88)) { _top },
            new Node("BotText", Rect.At(Look.Padding, 122, 690 - 2 * Look.Padding, 104)) { _bottom },
        }.Out(out _texts));
        // Close returns a bool, so the back button needs a lambda around it to get an action.
        Node.Add(new Node("MenuHeader", Rect.Top(104))
        {
            new Node("BackButton", Rect.OnScreenTop(24, 16, 72, 72)) { new BrioButton(Look.OnScene, () => Close()) { LineIcon = "back" } },
            new Node("SetSceneButton", Rect.OnScreenTop(474, 14, 250, 76)) { new BrioButton(Look.Primary) { LineIcon = "list" }.Out(out _levels) },
        });
    }

    /// <summary>Shows a set.</summary>
    /// <param name="levels">Leads on to its levels.</param>
    public void Open(LevelSet set, Action levels)
    {
        SoundManager.instance.Click();
        var colours = Look.PaletteOf(set.bgImage);
        _image.Ground = new Fill(colours.Top, colours.Bottom);
        _image.Path = AssetBundleHelper.GetBackground(set.bgImage, true);
        _top.SetText(set.TopText);
        _bottom.SetText(set.BottomText);
        _levels.Text = LanguageScript.ExpeditionText;
        _levels.Click = levels;
        // The texts may have been hidden by a tap during the last visit.
        _texts.Alpha = 1;
        textsVisible = true;
        // Left true, it would make Close return without closing.
        _closing = false;
        // Transparent before it becomes active, so that it doesn't flash up at full strength ahead
        // of the fade.
        Node.Alpha = 0;
        Node.Active = true;
        Node.FadeTo(1, FadeTime);
        SceneLogger.LogScreen(SceneLoggerEnum.GALLERY);
    }

    public void ToggleTexts()
    {
        SoundManager.instance.Click();
        // Flipped before the fade, which then runs towards the new state.
        textsVisible = !textsVisible;
        _texts.FadeTo(textsVisible ? 1 : 0, FadeTime);
    }

    /// <summary>Back to the map; false if it isn't open.</summary>
    public bool Close()
    {
        if (!Live) return false;
        // A second call during the fade still answers true, since the view is open, but starts
        // nothing.
        if (_closing) return true;
        _closing = true;
        SoundManager.instance.SlideIn();
        SceneLogger.LogScreen(SceneLoggerEnum.EXPLORE);
        // The node stays active for the 0.3 seconds of the fade; switched off at once, it would
        // vanish without one.
        Node.FadeTo(0, FadeTime).OnDone(() => Node.Active = false);
        return true;
    }

    // The map opens again without it.
    protected override void OnDisable() => Node.Active = false;
}
