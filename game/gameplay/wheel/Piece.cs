using System.Numerics;
using Lumo;

/// <summary>A letter of a found word on its way from the preview to its cell.</summary>
public sealed class Piece : Component
{
    /// <summary>How much larger than its cell's letter it arrives.</summary>
    private const float Arrival = 1.2f;

    private readonly Label _text = new(new(42, true, Look.White)) { Wrap = false, Drop = new(Look.Set.TileLip, 3) };

    public static Node Create() => new Node("Piece", Rect.Centre(60, 60)) { new Piece() }.With(static node => node.Layer = DrawOrder.FlyingLetter);

    protected override void OnBuild() => Node.Add(_text);

    /// <summary>Flies sideways first and up or down later, swelling on the way.</summary>
    /// <param name="landed">Called at the end.</param>
    public void startMove(string letter, Vector2 start, Cell cell, float duration, Action landed)
    {
        _text.Text = letter;
        cell.AwaitLetter();
        Node.Position = start;
        Node.Scale = Vector2.One;
        var endScale = cell.LetterSize / _text.Size;
        Movements.instance.move((progress, state) =>
        {
            var way = MathF.Pow(progress, 0.66f);
            var end = cell.bg.Position;
            Node.Position = new(float.Lerp(start.X, end.X, MathF.Sqrt(way)), float.Lerp(start.Y, end.Y, way * way));
            Node.Scale = new(float.Lerp(1, Arrival * endScale, way) * (1 + 0.6f * way * (1 - way)));
            if (state != MoveState.END) return;
            cell.LandLetter();
            SoundManager.instance.LetterPlace(end.X / 1.5f);
            landed();
        }, duration);
    }
}
