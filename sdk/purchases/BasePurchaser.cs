using Lumo;

namespace Brio.Tavik.IAP;

/// <summary>The platform's way to a store.</summary>
public abstract class BasePurchaser
{
    /// <summary>Null where nothing can be sold.</summary>
    public abstract IStore? Store { get; }
}
