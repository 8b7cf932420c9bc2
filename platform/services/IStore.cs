namespace Lumo;

/// <summary>The shop that sells the game's products for money.</summary>
public interface IStore
{
    enum Kind { Consumable, Once, Subscription }

    /// <param name="FreeTrial">A subscription whose first week is free.</param>
    sealed record Product(string Id, Kind Kind, float UsdPrice, bool FreeTrial = false);

    enum Result { Bought, Cancelled, Unavailable, Failed, AlreadyOwned }

    /// <summary>Products are known, and buying works.</summary>
    bool IsReady { get; }

    /// <summary>An update of the program can be had.</summary>
    bool HasUpdate { get; }

    /// <summary>Asks for prices and for what is already owned; answers whether the store is ready.</summary>
    void Load(IReadOnlyList<Product> products, Action<bool> answer);

    /// <summary>The price as the store writes it, to be shown as it stands.</summary>
    string PriceText(string id);

    double Price(string id);

    string Currency(string id);

    /// <summary>Whether the player owns a product that is bought once, or a running subscription.</summary>
    bool Owns(string id);

    /// <summary>Names a subscription that the player has bought. A store that has lost its records takes it up again; any other knows better.</summary>
    void Reclaim(string id);

    /// <summary>Answers with the outcome and the transaction's id. The goods are the caller's to give; then it calls <see cref="Finish"/>.</summary>
    void Buy(string id, Action<Result, string> answer);

    /// <summary>The goods of a transaction were given and stored; until then it comes back through <see cref="Unfinished"/>.</summary>
    void Finish(string transaction);

    /// <summary>Paid transactions (product, transaction) whose goods were never confirmed, such as after a crash.</summary>
    IReadOnlyList<(string Product, string Transaction)> Unfinished { get; }

    /// <summary>Shows the game's own page, for ratings and updates.</summary>
    void OpenPage();
}
