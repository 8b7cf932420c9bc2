using Lumo;

/// <summary>Copies of one object that are used again and again, such as the parts of the swipe line.</summary>
/// <param name="c">How many there are already.</param>
/// <param name="t">What new ones are copied from.</param>
public sealed class Pool(int c, Node t)
{
    /// <summary>Those that wait; the last one back is the first one out.</summary>
    public readonly Stack<Drop> objects = [];

    public readonly Node template = t;

    public int count = c;

    /// <summary>Hands one out: the caller parents and places it.</summary>
    public Drop get() => objects.TryPop(out var waiting) ? waiting : PoolController.getNew(this);
}
