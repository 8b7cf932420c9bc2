/*
 * Maps operator signs such as "<=" to typed comparisons, with one table for versions and one for
 * points in time, both filled by Comparisons.
 */
namespace Brio.Tavik.GameData.Internal;

/// <summary>The comparisons that conditions of remote tests may name, for versions and for points in time.</summary>
public static class BaseTestConfig
{
    public static readonly Dictionary<string, Func<Version, Version, bool>> VersionComparisonFunctions = Comparisons<Version>();

    public static readonly Dictionary<string, Func<DateTime, DateTime, bool>> DateTimeComparisonFunctions = Comparisons<DateTime>();

    public static bool SmallerThan<T>(T a, T b) where T : IComparable<T> => a.CompareTo(b) < 0;

    public static bool SmallerThanOrEquals<T>(T a, T b) where T : IComparable<T> => a.CompareTo(b) <= 0;

    public static bool GreaterThan<T>(T a, T b) where T : IComparable<T> => a.CompareTo(b) > 0;

    public static bool GreaterThanOrEquals<T>(T a, T b) where T : IComparable<T> => a.CompareTo(b) >= 0;

    /// <summary>
    /// Equality is what CompareTo says: version 1.2 is smaller than 1.2.0, not equal to it, and
    /// DateTime values are compared without regard to their Kind.
    /// </summary>
    public static bool Equals<T>(T a, T b) where T : IComparable<T> => a.CompareTo(b) == 0;

    public static bool NotEquals<T>(T a, T b) where T : IComparable<T> => a.CompareTo(b) != 0;

    private static Dictionary<string, Func<T, T, bool>> Comparisons<T>() where T : IComparable<T> => new()
    {
        // The explicit type argument on Equals picks the generic method here and not the one
        // inherited from object.
        ["<"] = SmallerThan,
        ["<="] = SmallerThanOrEquals,
        [">"] = GreaterThan,
        [">="] = GreaterThanOrEquals,
        ["=="] = Equals<T>,
        ["!="] = NotEquals,
    };
}
