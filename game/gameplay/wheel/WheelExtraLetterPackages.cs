using Brio.Tavik.Tools;

namespace Zelta;

/// <summary>The packages of distractor letters that levels choose from.</summary>
[JsonSerializable]
public sealed class WheelExtraLetterPackages
{
    public List<WheelExtraLetterPackage> packages = [];
}
