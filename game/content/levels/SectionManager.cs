/// <summary>What of the level map is done, open or locked, as it follows from the saved level.</summary>
public static class SectionManager
{
    public enum Status { Locked, Completed, Current }

    /// <summary>Stays as it was when no section is current.</summary>
    public static int currentSectionIndex { get; set; }

    public static int currentSetIndex { get; private set; }

    // While a finished set is being celebrated, the map still shows it as open.
    private static int Level => PlayerPrefsManager.GetLevel() - (SectionController.setCompleted ? 1 : 0);

    /// <summary>Gives every section and set its status and finds the current ones.</summary>
    public static void CalculateSections()
    {
        for (var i = 0; i < Games.sections!.Count; i++)
        {
            var section = Games.sections[i];
            section.Status = GetSectionStatus(section);
            if (section.Status != Status.Current)
            {
                foreach (var set in section.sets) set.Status = section.Status;
                continue;
            }
            currentSectionIndex = i;
            if (PlayerPrefsManager.IsInfiniteLevelPlaying()) section.Status = Status.Completed;
            for (var j = 0; j < section.sets.Count; j++)
            {
                section.sets[j].Status = GetSetStatus(section.sets[j]);
                if (section.sets[j].Status == Status.Current) currentSetIndex = j;
            }
        }
    }

    public static Status GetSectionStatus(Section section)
    {
        var level = Level;
        if (PlayerPrefsManager.IsInfiniteLevelPlaying())
            return section.FirstLevel < level && level < section.LastLevel ? Status.Current : Status.Completed;
        return level > section.LastLevel ? Status.Completed : level < section.FirstLevel ? Status.Locked : Status.Current;
    }

    public static Status GetSetStatus(LevelSet set)
    {
        var level = Level;
        if (level == set.LastLevel) return Status.Current;
        if (level > set.LastLevel || PlayerPrefsManager.IsInfiniteLevelPlaying()) return Status.Completed;
        return level < set.FirstLevel ? Status.Locked : Status.Current;
    }

    /// <summary>How many levels of a section are solved. In the endless round all sections stay done.</summary>
    public static int Solved(Section section) =>
        PlayerPrefsManager.IsInfiniteLevelPlaying() ? section.TotalLevelCount : Solved(section.FirstLevel, section.TotalLevelCount);

    /// <summary>How many levels of a set are solved; the endless round counts them anew.</summary>
    public static int Solved(LevelSet set) => Solved(set.FirstLevel, set.TotalLevelCount);

    private static int Solved(int firstLevel, int count) => Math.Clamp(PlayerPrefsManager.GetLevel() - firstLevel, 0, count);
}
