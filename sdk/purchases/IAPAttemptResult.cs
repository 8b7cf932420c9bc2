namespace Brio.Tavik.IAP;

/// <summary>How a purchase ended. Only <see cref="Succeeded"/> means that something was bought.</summary>
public enum IAPAttemptResult
{
    Succeeded = 1,
    Unknown = -1,
    Cancelled = -10,
    PaymentFailed = -11,
    AlreadyOwned = -12,
    StoreUnavailable = -100,
    UnknownProduct = -101,

    /// <summary>Another purchase has not ended yet.</summary>
    Busy = -102,

    /// <summary>This build sells nothing.</summary>
    NotAvailable = -106,
}
