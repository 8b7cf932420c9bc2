namespace Brio.Tavik.GameData.Internal;

/// <summary>The comparisons that conditions of remote tests may name, for versions and for points in time.</summary>
public static class BaseTestConfig
{
    public static readonly Dictionary<string, Func<Version, Version, bool>> VersionComparisonFunctions = Comparisons<Version>();

    public static readonly Dictionary<string, Func<DateTime, DateTime, bool>> DateTimeComparisonFunctions = Comparisons<DateTime>();

    private static Dictionary<string, Func<T, T, bool>> Comparisons<T>() where T : IComparable<T> => new()
    {
        ["<"] = static (a, b) => a.CompareTo(b) < 0,
        ["<="] = static (a, b) => a.CompareTo(b) <= 0,
        [">"] = static (a, b) => a.CompareTo(b) > 0,
        [">="] = static (a, b) => a.CompareTo(b) >= 0,
        ["=="] = static (a, b) => a.CompareTo(b) == 0,
        ["!="] = static (a, b) => a.CompareTo(b) != 0,
    };
}
