using Brio.Tavik.Tools;

/// <summary>How hard each clue of a language is.</summary>
[JsonSerializable]
public sealed class LevelDifficultyDataModel
{
    public List<LevelDifficultyData> Data = [];
}
