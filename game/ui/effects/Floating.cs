using System.Numerics;
using Lumo;

/// <summary>Lets its object bob up and down, while somebody is there to see it.</summary>
public sealed class Floating : Component
{
    private const float Speed = 1.5f;

    private Vector2 _place;
    private float _height;
    private float _time;

    // Only once it is switched on: until then something else may move the object.
    protected override void OnStart()
    {
        _place = Node.AnchoredPosition;
        _height = Dice.Range(0.1f, 0.3f) * Stage.UnitsPerWorld;
    }

    protected override void OnUpdate()
    {
        if (Pointer.Rests) return;
        _time += Clock.Delta;
        Node.AnchoredPosition = _place + new Vector2(0, _height * MathF.Sin(Speed * _time));
    }
}
