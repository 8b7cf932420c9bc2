using Brio.Tavik.Tools;

namespace Zelta;

/// <summary>How many distractor letters the wheel gets for a word of so many letters.</summary>
[JsonSerializable]
public sealed class WheelExtraLetterPackage
{
    public string code = "";
    public int x2;
    public int x3;
    public int x4;
    public int x5;
    public int x6;
    public int x7;
    public int x8;
}
