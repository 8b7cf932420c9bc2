public static partial class LanguageScript
{
    /// <summary>After the number of a pack's coins that are a bonus.</summary>
    public static string BonusIncludedText = "";

    public static string RocketsOwnedText = "";
}
