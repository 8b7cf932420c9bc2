using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Tools;

/// <summary>Where the device thinks it is and what it speaks.</summary>
public static class PreciseLocale
{
    private static BasePreciseLocale? _instance;

    public static BasePreciseLocale Instance => _instance ??= ReflectionHelper.GetServiceInstance<BasePreciseLocale>("PreciseLocale");

    /// <summary>Two capital letters, such as "DE".</summary>
    public static string GetRegion() => Instance.GetRegion();

    public static string GetLanguage() => Instance.GetLanguage();

    public static string GetLanguageID() => Instance.GetLanguageID();

    public static string GetCurrencyCode() => Instance.GetCurrencyCode();

    public static string GetCurrencySymbol() => Instance.GetCurrencySymbol();
}
