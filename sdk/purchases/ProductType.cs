namespace Brio.Tavik.IAP;

public enum ProductType
{
    Consumable,

    /// <summary>Bought once: no ads for ever.</summary>
    NonConsumable,

    /// <summary>Membership of the club, week by week.</summary>
    Subscription,
}
