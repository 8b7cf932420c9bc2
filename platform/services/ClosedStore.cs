/*
 * Answers a shop's questions with fixed empty values and refuses each purchase; only OpenPage does
 * something real, by passing the call on to StorePage.
 */
namespace Lumo;

/// <summary>A store that sells nothing: no product is known, and every purchase is unavailable.</summary>
public sealed class ClosedStore : IStore
{
    public bool IsReady => false;

    public bool HasUpdate => false;

    public IReadOnlyList<(string Product, string Transaction)> Unfinished => [];

    /// <summary>
    /// The refusal goes through Stage.Post, as in Buy, instead of calling back directly from inside
    /// Load.
    /// </summary>
    public void Load(IReadOnlyList<IStore.Product> products, Action<bool> answer) => Stage.Post(() => answer(false));

    public string PriceText(string id) => "";

    public double Price(string id) => 0;

    public string Currency(string id) => "";

    public bool Owns(string id) => false;

    public void Buy(string id, Action<IStore.Result, string> answer) => Stage.Post(() => answer(IStore.Result.Unavailable, ""));

    public void Finish(string transaction) { }

    public void OpenPage() => StorePage.Open();
}
