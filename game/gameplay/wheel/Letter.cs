using System.Numerics;
using Lumo;

/// <summary>A letter on the wheel.</summary>
public sealed class Letter : Component
{
    /// <summary>The lit disc is a little smaller than the area that a finger may touch.</summary>
    private const float Margin = 10;

    private readonly WheelLetter _face = new("");
    private Node _frame = null!;
    private Tween? _pulse;

    /// <summary>The character.</summary>
    public string l { get => _face.Letter; set => _face.Letter = value; }

    /// <summary>It is part of the word being spelled.</summary>
    public bool used;

    /// <summary>Its own text, which fades as the wheel comes and goes.</summary>
    public Label text => _face.Label;

    /// <summary>Where it stands, from the wheel's centre in layout units.</summary>
    public Vector2 Place => Vector2.Transform(Node.LocalPosition, Matrix3x2.CreateRotation((Node.Parent?.Rotation ?? 0) * MathF.PI / 180));

    public static Node Create() => new("Letter", Rect.Centre(100, 100)) { new Letter() };

    protected override void OnBuild()
    {
        var disc = Look.Set;
        Node.Add(new Node("Frame", Rect.Fill.Inset(Margin))
        {
            new Shape(new Surface(disc.Stroke.Faded(0)) { Outline = new(disc.Edge, 5) }, Shape.Pill),
        }.Hidden().Out(out _frame));
        Node.Add(new Node("Face", Rect.Fill.Inset(Margin)) { _face });
    }

    /// <summary>Lights it up or lets it go.</summary>
    public void selected(bool on)
    {
        used = on;
        _face.Selected = on;
        if (!on) return;
        VibrationManager.LetterSelectVibrate();
        _pulse?.Stop();
        _frame.Active = true;
        (_frame.Scale, _frame.Alpha) = (new(1), 1);
        _pulse = new Sequence(_frame).At(0, _frame.ScaleTo(1.2f, 0.3f)).At(0, _frame.FadeTo(0, 0.3f)).OnDone(() => _frame.Active = false);
    }
}
