using Brio.Tavik.GameData;

/// <summary>Puts the player at another level than the one that follows from playing.</summary>
public static class LevelJump
{
    /// <param name="number">As the player counts levels; beyond the catalogue it lies in the endless loop.</param>
    public static void To(int number)
    {
        // The letters that were revealed belong to the level that is left.
        if (number != PlayerPrefsManager.GetTotalPlayedLevelCount() + 1) PlayerPrefsManager.ResetContinue();
        PlayerPrefsManager.SetLevelNumber(number);
        ReplaceCopies();
    }

    /// <summary>Copies elsewhere that are further would bring the old progress back at the next start.</summary>
    public static void ReplaceCopies()
    {
        PlayGamesPlugin.SaveToCloud();
        RequestManager.instance.LogRequest();
    }
}
