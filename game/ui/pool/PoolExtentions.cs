using Lumo;

/// <summary>Gives objects back to their pool.</summary>
public static class PoolExtentions
{
    public static void returnPool(this Node obj) => obj.Get<Drop>()!.refresh();
}
