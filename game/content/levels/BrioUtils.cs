using System.Globalization;

/// <summary>The game's toolbox. This part of it finds levels in the catalogue.</summary>
public static partial class BrioUtils
{
    /// <summary>Section, set and place in the set, each from 0, of the player's next level.</summary>
    public static int[]? getLevelInfo() => getLevelInfo(PlayerPrefsManager.GetLevel());

    /// <summary>Section, set and place in the set, each from 0; null outside the catalogue.</summary>
    public static int[]? getLevelInfo(int levelNumber)
    {
        if (Games.sections is not { } sections || levelNumber < 1) return null;
        var first = 1;
        for (var i = 0; i < sections.Count; i++)
            for (var j = 0; j < sections[i].sets.Count; j++)
            {
                var next = first + sections[i].sets[j].TotalLevelCount;
                if (levelNumber < next) return [i, j, levelNumber - first];
                first = next;
            }
        return null;
    }

    /// <summary>The section that a hidden set belongs to, from 0; -1 if there is none.</summary>
    public static int GetHiddenSetSectionIndex(int setid)
    {
        var id = setid.ToString(CultureInfo.InvariantCulture);
        return Games.sections?.FindIndex(section => section.hiddensets.Exists(set => set.SetID == id)) ?? -1;
    }
}
