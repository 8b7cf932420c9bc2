using Lumo;
using SkiaSharp;

/// <summary>A button of the menu: a frame lights up round it under the mouse, and flashes at a click.</summary>
public class MenuButtonScript(Action? click) : BrioButton(click), IPointerEnter
{
    private const float Lit = 0.6f;
    private const float LightTime = 0.2f;

    private Node frame = null!;
    private Tween? _light;

    /// <summary>The frame's corners, in layout units.</summary>
    protected virtual float FrameRadius => 36;

    protected override void OnBuild()
    {
        base.OnBuild();
        var outline = new Surface(SKColors.Transparent) { Outline = new(Look.Set.Tile, 4) };
        Node.Add(new Node("Frame", Rect.Fill.Inset(8)) { new Shape(outline, FrameRadius) }.Out(out frame));
        frame.Alpha = 0;
    }

    public void OnPointerEnter() => Light(Lit);

    public override void OnPointerExit()
    {
        base.OnPointerExit();
        Light(0);
    }

    public override void OnPointerUp(Touch touch)
    {
        base.OnPointerUp(touch);
        Light(0);
    }

    public override void OnPointerClick(Touch touch)
    {
        base.OnPointerClick(touch);
        if (!Live) return;
        Light(Lit);
        Invoke(PutOut, LightTime);
    }

    private void PutOut() => Light(0);

    private void Light(float alpha)
    {
        CancelInvoke(PutOut);
        _light?.Stop();
        _light = frame.FadeTo(alpha, LightTime);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _light?.Stop();
        frame.Alpha = 0;
    }
}
