using Lumo;

namespace Brio.Tavik.IAP;

/// <summary>Sells through the host's store.</summary>
public sealed class PurchaserDesktop : BasePurchaser
{
    public override IStore Store => Services.Store;
}
