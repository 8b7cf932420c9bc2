/*
 * Follows values through BrioPrefs into the local preferences and the table for the cloud,
 * PlayGamesPlugin.KVPDictionary. The last argument of a call chooses whether the table takes part,
 * and SynchAndroidCloudVariables fills in what is missing there, partly from BrioPrefs.Progress.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;

/// <summary>Values that follow the player to other devices.</summary>
public class SyncedValueTests
{
    private sealed record Progress(int TotalPlayedLevelCount, int InfiniteLevelLoopCount, int Coins) : ISavedProgress
    {
        public void LeaveLevel() { }

        public void BeginAnew() { }

        public void ShowBalances() { }
    }

    [Fact]
    public void Synced_values_enter_the_table_and_a_commit_brings_the_rest() => FreshRun.Of(Table);

    private static void Table()
    {
        Clock.Set(FreshRun.Monday);
        BrioPrefs.SetInt("daily", 3, false);
        Assert.Equal((3, false, true), (BrioPrefs.GetInt("daily", 0), BrioPrefs.HasKey("daily", true), BrioPrefs.HasKey("daily", false)));
        BrioPrefs.SetInt("coin", 300, true);
        BrioPrefs.SetString("language", null, true);
        Assert.Equal((300, 300L), (Preferences.GetInt("coin"), PlayGamesPlugin.KVPDictionary["coin"].Value));
        // This is DateTime.ToBinary of Monday: 638409096000000000 ticks plus 2 to the power of 62,
        // which marks the time as UTC.
        Assert.Equal("5250095114427387904", Preferences.GetString(PlayGamesPlugin.DATA_LAST_MODIFIED_DATETIME_KEY));
        Assert.Equal(FreshRun.Monday, BrioPrefs.GetDateTime(PlayGamesPlugin.DATA_LAST_MODIFIED_DATETIME_KEY, default));

        BrioPrefs.SetInt("two", 2, false);
        // A stored 2 doesn't read as true, and the default counts only when the key is absent.
        Assert.False(BrioPrefs.GetBool("two", true));
        Assert.True(BrioPrefs.GetBool("none", true));

        BrioPrefs.Progress = new Progress(12, 1, 400);
        BrioPrefs.SynchAndroidCloudVariables();
        Assert.Equal(CloudValues.All.Count + 2, PlayGamesPlugin.KVPDictionary.Count);
        // The stored 300 coins win over the 400 of the progress, and "daily", so far only local,
        // is now in the table. Once "coin" is deleted, the next commit takes the 400.
        Assert.Equal((1, 300, 3, 12, int.MaxValue), (Preferences.GetInt("level"), Preferences.GetInt("coin"), PlayGamesPlugin.KVPDictionary["daily"].IntValue,
            Preferences.GetInt("total_played_level_count"), Preferences.GetInt("last_interstitial_level")));
        BrioPrefs.DeleteKey("coin");
        BrioPrefs.SynchAndroidCloudVariables();
        Assert.Equal(400, Preferences.GetInt("coin"));
    }
}
