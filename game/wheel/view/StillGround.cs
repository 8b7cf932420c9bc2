using System.Numerics;
using Lumo;

/// <summary>One picture in place of the soft layers behind it, so that a turning wheel doesn't draw them all in each frame.</summary>
public sealed class StillGround() : Backdrop(blur: 0)
{
    private Vector2 _window;

    protected override void OnUpdate()
    {
        if (_window != Stage.Pixels) Renew();
        _window = Stage.Pixels;
    }
}
