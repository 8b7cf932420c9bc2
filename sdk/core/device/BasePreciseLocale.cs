namespace Brio.Tavik.Tools.Internal;

/// <summary>Where the device thinks it is and what it speaks.</summary>
public abstract class BasePreciseLocale
{
    public abstract string GetRegion();

    public abstract string GetLanguage();

    public abstract string GetLanguageID();

    public abstract string GetCurrencyCode();

    public abstract string GetCurrencySymbol();
}
