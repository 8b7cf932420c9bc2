using System.Collections;
using Lumo;

/// <summary>The landscape of the player's next level: it comes up softly out of the title's, unless the player comes from a level.</summary>
public sealed class MenuLandscape(string? path) : Component
{
    private const float RiseTime = 0.5f;

    private readonly Picture _picture = new(path, Fit.Cover) { Mirrors = true };
    private Node _title = null!;
    private Node _landscape = null!;

    protected override void OnBuild()
    {
        Node.Add(TitlePicture.Make().Out(out _title));
        Node.Add(new Node("Landscape", Rect.Fill) { _picture }.Out(out _landscape));
        _landscape.Alpha = 0;
    }

    protected override void OnCreate() => StartRoutine(Rise());

    private IEnumerator Rise()
    {
        yield return _picture.Load();
        if (path is null) yield break;
        if (MenuController.fromGame) _landscape.Alpha = 1;
        else yield return _landscape.FadeTo(1, RiseTime).Ease(Ease.InOutSine);
        _title.Destroy();
    }
}
