/// <summary>What differs between the two kinds of butterfly, from their remote values.</summary>
/// <param name="Suffix">Ends the names of its analytics events.</param>
internal sealed record ButterflyKind(
    bool Golden, string Picture, string Suffix, int FirstLevel, int FailCount, int CreationTime, int WaitingTime, int MinReward, int MaxReward)
{
    /// <summary>The kind of the level's butterfly, and of the package that waits.</summary>
    public static ButterflyKind Current => Of(ButterflyController.currentButterflyType);

    public static ButterflyKind Of(ButterflyTypes type)
    {
        var (normal, gold) = (RemoteClasses.instance.butterflyParameters, RemoteClasses.instance.goldenButterflyParameters);
        return type == ButterflyTypes.Golden
            ? new(Golden: true, "icons/colour/butterfly-golden", "_gold",
                gold.firstLevel, gold.failCount, gold.creationTimeTreshold, gold.waitingTime, gold.minReward, gold.maxReward)
            : new(Golden: false, "icons/colour/butterfly", "",
                normal.firstLevel, normal.failCount, normal.creationTimeTreshold, normal.waitingTime, normal.minReward, normal.maxReward);
    }
}
