namespace Brio.Tavik.IAP;

/// <summary>How a purchase ended.</summary>
public enum IAPAttemptResult { Unknown = -1, Succeeded = 1 }
