using System.Collections;
using Lumo;

/// <summary>The strip on which a short message slides down from the top edge.</summary>
public sealed class InfoPanel : Component
{
    private const float Height = 96;
    private const float SlideTime = 0.5f;

    /// <summary>How far its lip and shadow hang below it.</summary>
    private const float Overhang = 50;

    /// <summary>From the top edge: above it with all that hangs below, and hanging with one unit tucked away.</summary>
    private const float Hidden = Overhang, Shown = 1 - Height;

    private readonly BrioText messagetext = new(Look.Body.In(Look.White).At(30)) { MaxLines = 2 };
    private readonly SizeToContent _room = new();
    private Node no3letterImage = null!;
    private Tween? _slide;

    public bool isDisplaying { get; private set; }

    public static Node Make(out InfoPanel panel) =>
        new("InfoPanel", Rect.Top(Height) with { Pivot = new(0.5f, 0), Position = new(0, Hidden) }) { new InfoPanel().Out(out panel) };

    protected override void OnBuild()
    {
        Node.Layer = DrawOrder.Toast;
        Node.TakesTouches = false;
        Node.Add(new Shape(Look.Set.Button) { Corners = new(0, 0, 34, 34) });
        Node.Add(new Row { Gap = 16, Along = 0.5f });
        Node.Add(new Node("No3Letter", Rect.Centre(60, 60)) { new Tile(TileState.Empty, "3") }.Hidden().Out(out no3letterImage));
        Node.Add(new Node("Text") { messagetext, _room });
    }

    /// <summary>A message that is still there is not replaced.</summary>
    public void Show(float time, string text)
    {
        if (!isDisplaying) Show(time, text, sign: false);
    }

    /// <summary>A message about words of three letters, with a sign beside it. It takes the place of another one.</summary>
    public void ShowNo3LetterMessage(float time) => Show(time, LanguageScript.XLetterToastText.Replace("%@", "3"), sign: true);

    private void Show(float time, string text, bool sign)
    {
        no3letterImage.Active = sign;
        // Two lines stand close to the sign.
        _room.Most = new(sign ? 440 : Stage.Size.X - 32, Height - 20);
        messagetext.SetText(text);
        StopAllRoutines();
        isDisplaying = true;
        Slide(Shown);
        StartRoutine(HideLater(time));
    }

    private IEnumerator HideLater(float time)
    {
        yield return Wait.Seconds(time);
        Hide();
    }

    public void Hide()
    {
        StopAllRoutines();
        Slide(Hidden).OnDone(() => isDisplaying = false);
    }

    private Tween Slide(float height)
    {
        _slide?.Stop();
        return _slide = Node.MoveAnchoredTo(new(0, height), SlideTime).Ease(Ease.InOutCubic);
    }
}
