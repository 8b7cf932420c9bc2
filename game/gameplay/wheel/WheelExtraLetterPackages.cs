using Brio.Tavik.Tools;

namespace Zelta;

/// <summary>The packages of distractor letters that levels choose from.</summary>
[JsonSerializable]
public sealed class WheelExtraLetterPackages
{
    public List<WheelExtraLetterPackage> packages = [];

    /// <summary>The package that a schedule names for a level, else the first; null if there are none at all.</summary>
    public WheelExtraLetterPackage? For(int level, string? schedule)
    {
        var code = new DecypherKeyManager().DecypherEventKey(level, schedule);
        return packages.Find(package => package.code == code) ?? packages.FirstOrDefault();
    }
}
