namespace Brio.Tavik.Privacy;

/// <summary>The player's answer to the consent question, as it is stored.</summary>
public enum ConsentStatus
{
    Denied = -1,
    Unknown = 0,
    Consented = 1,
}
