using System.Numerics;
using Lumo;

namespace v2Gameplay;

/// <summary>Draws the line through the chosen letters and on to the finger; once all letters are used, it ends at the last one.</summary>
public sealed class LineController : Component
{
    private const float Halo = 68;

    private readonly Line _line = Make();
    private Node _halo = null!;
    private Vector2 _finger;

    /// <summary>The line of a swipe.</summary>
    public static Line Make() => new(Look.Set.Stroke, 15) { Rim = new(Look.Set.Edge, 6) };

    protected override void OnBuild()
    {
        Node.Add(new Node("Halo", Rect.Centre(Halo, Halo)) { new Shape(Look.Set.Stroke.Faded(0.3f), Shape.Pill) }.Hidden().Out(out _halo));
        Node.Add(_line);
    }

    protected override void OnStart()
    {
        var writer = Writer.instance!;
        writer.onLetterAdd += _ => Draw();
        writer.onLetterRemoved += _ => Draw();
        writer.onReset += Draw;
        TouchController.instance!.onCalculate += finger =>
        {
            _finger = finger;
            Draw();
        };
    }

    private void Draw()
    {
        var letters = Writer.instance!.letters;
        var live = letters.Count > 0 && letters.Count < WheelController.instance!.letters.Length;
        _halo.Active = live;
        _halo.AnchoredPosition = _finger;
        Vector2[] points = [.. letters.Select(static letter => letter.Place)];
        _line.Show(live ? [.. points, _finger] : points);
    }
}
