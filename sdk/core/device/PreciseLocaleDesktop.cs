/*
 * Reads each answer from the device service at the time of the call; PreciseLocale keeps the
 * instance but not the answers, so nothing is cached on the way.
 */
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Region, language and money as the operating system is set.</summary>
public sealed class PreciseLocaleDesktop : BasePreciseLocale
{
    public override string GetRegion() => Services.Device.Region;

    public override string GetLanguage() => Services.Device.Language;

    public override string GetLanguageID() => Services.Device.Locale;

    public override string GetCurrencyCode() => Services.Device.CurrencyCode;

    public override string GetCurrencySymbol() => Services.Device.CurrencySymbol;
}
