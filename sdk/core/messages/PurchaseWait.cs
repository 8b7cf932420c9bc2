using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>Covers the game with a turning ring while the store is busy with a purchase.</summary>
public sealed class PurchaseWait : Component
{
    private const float DegreesASecond = 300;

    private readonly Node _ring = new("Ring", Rect.Centre(120, 120)) { new Ring(Look.White, 12, 0.7f) };

    protected override void OnBuild()
    {
        Node.Add(new BackKeyCatcher());
        Node.Add(new Node("Dim", Rect.Fill) { new Dim() });
        Node.Add(_ring);
    }

    protected override void OnUpdate() => _ring.Rotation -= DegreesASecond * Clock.RealDelta;
}
