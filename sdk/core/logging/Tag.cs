/*
 * Names the areas that callers pass as the tag of a Log call; BaseLog puts the text between TAVIK/
 * and the colon.
 */
namespace Brio.Tavik.Core.Internal;

/// <summary>The standard tags of log lines: the area that a line speaks of.</summary>
public static class Tag
{
    public const string ADS = "ADS";
    public const string BNR = "BNR";
    public const string INT = "INT";
    public const string RWD = "RWD";
    public const string DATA = "DATA";
    public const string FB = "FB";
    public const string LOGIN = "LOGIN";
    public const string IAP = "IAP";
    public const string ASSET = "ASSET";
    /// <summary>
    /// The text can differ from the name, so search the log for the text: these lines begin with
    /// TAVIK/DLINK.
    /// </summary>
    public const string DEEPLINK = "DLINK";
    public const string NOTIFICATION = "NOTI";
    public const string LOCALIZATION = "LOCAL";
    public const string RATING = "RATE";
    public const string PRIVACY = "PRV";
    public const string CB = "CB";
    public const string UPDATER = "UPDATER";
}
