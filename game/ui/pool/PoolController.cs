/// <summary>Makes the objects of pools.</summary>
public static class PoolController
{
    public static Drop getNew(Pool pool)
    {
        pool.count++;
        var copy = pool.template.Clone();
        copy.Name += "_pooled";
        copy.Scale = new(1);
        var drop = copy.Add<Drop>();
        drop.setPool(pool);
        return drop;
    }
}
