/*
 * Gives fixed answers that match each other; GeoLocation therefore falls back to the country US
 * where this class is used.
 */
namespace Brio.Tavik.Tools.Internal;

/// <summary>Platforms that don't tell count as American.</summary>
public sealed class PreciseLocalePlaceholder : BasePreciseLocale
{
    public override string GetRegion() => "US";

    public override string GetLanguage() => "en";

    public override string GetLanguageID() => "en_US";

    public override string GetCurrencyCode() => "USD";

    public override string GetCurrencySymbol() => "$";
}
