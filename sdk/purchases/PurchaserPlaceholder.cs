using Lumo;

namespace Brio.Tavik.IAP;

/// <summary>For platforms without a store: there are no prices, and every purchase is refused.</summary>
public sealed class PurchaserPlaceholder : BasePurchaser
{
    public override IStore? Store => null;
}
