/// <summary>What was bought in the shop; it has been granted already.</summary>
public sealed class ShopClaimAnimPopupModel
{
    /// <summary>1 for a product of one kind, 4 for a pack.</summary>
    public int itemCount;

    public ItemType mainItemType;
    public int mainItemAmount;

    /// <summary>What there is beside coins, with the amounts in the same order.</summary>
    public ItemType[] itemTypes = [];
    public int[] itemAmounts = [];

    /// <summary>Counts the coins up at the coin button: amount, steps, seconds of a step, with sound.</summary>
    public Action<int, int, float, bool>? shopTextAnimation;
}
