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

    /// <summary>The number for a word of this length; 0 for a length that has none.</summary>
    public int CountFor(int length) => length switch
    {
        2 => x2,
        3 => x3,
        4 => x4,
        5 => x5,
        6 => x6,
        7 => x7,
        8 => x8,
        _ => 0,
    };
}
