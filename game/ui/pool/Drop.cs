using Lumo;

/// <summary>On every object of a pool: knows where it belongs.</summary>
public sealed class Drop : Component
{
    public Pool? pool;

    public void setPool(Pool p) => pool = p;

    /// <summary>Takes the object out of the scene and gives it back.</summary>
    public void refresh()
    {
        Node.Scale = new(1);
        Node.SetParent(null, false);
        pool!.objects.Push(this);
    }
}
