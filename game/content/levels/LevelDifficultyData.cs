using Brio.Tavik.Tools;

/// <summary>One clue's difficulty, both as digits.</summary>
[JsonSerializable]
public sealed class LevelDifficultyData
{
    /// <summary>The clue's id.</summary>
    public string i = "";

    /// <summary>The difficulty, which is also the number of distractor letters on the wheel.</summary>
    public string l = "";
}
