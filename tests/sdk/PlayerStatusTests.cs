/*
 * Checks what the SDK remembers about a player: the time without ads, the club, progress and the
 * group. The tests go through UserData and look at the stored preferences where their form
 * matters, since later starts have to read them. The first test is a chain of four runs in one
 * folder, in which the first grants days and the others look at later dates. The remaining ones
 * prepare preferences by hand and then call UserData.Init, which reads them or carries them over.
 */
using Brio.Tavik.Core;
using Lumo;
using Xunit;

/// <summary>No ads, the club, progress and the player's group.</summary>
public class PlayerStatusTests : SdkTest
{
    [Fact]
    public void Days_without_ads_add_up_and_end()
    {
        // The order matters: six days are granted here, the year ahead comes next, and day 5
        // afterwards must still find them.
        FreshRun.Of(Grant, Folder);
        // One start with a clock that is a year ahead takes none of them.
        FreshRun.Of(Look, Folder, 365, false);
        FreshRun.Of(Look, Folder, 5, true);
        FreshRun.Of(AfterTheEnd, Folder);

        static void Look(string folder, int day, bool noAds)
        {
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(day));
            Assert.Equal(noAds, UserData.HasNoAds());
            SdkRun.End();
        }

        static void Grant(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            var told = new List<string>();
            UserData.AddNoAdsStatusListener(on => told.Add("no ads " + on));
            // A listener that throws must not keep the next one from hearing, which "pro True" in
            // the list proves.
            UserData.AddProStatusListener(_ => throw new InvalidOperationException("A broken view"));
            UserData.AddProStatusListener(on => told.Add("pro " + on));

            UserData.SetTempNoAds(-1);
            Assert.False(UserData.HasNoAds());
            UserData.SetTempNoAds(3);
            UserData.SetTempNoAds(3);
            // Three days and three days are added to Monday the 15th at 10:00, giving the 21st. A
            // negative number of days before that granted nothing.
            Assert.Equal("01/21/2024 10:00:00", Preferences.GetString("QEL.TempNoAds"));
            // One minute, given as a part of a day. The club still holds after 69 seconds and has
            // ended after 72, so the end comes a little late and is told to the listener.
            UserData.SetTempPro(1 / 1440f);
            Assert.True(UserData.HasPro());
            SdkRun.Wait(69, 1);
            Assert.True(UserData.HasPro());
            SdkRun.Wait(3, 1);
            Assert.False(UserData.HasPro());
            Assert.Equal(["no ads True", "pro True", "pro False"], told);

            told.Clear();
            UserData.SetPro();
            // Nothing changes the second time, so the listener hears it once.
            UserData.SetPro();
            Assert.Equal(["pro True"], told);
            // Without this the later runs would have no ads because of the club, and the days
            // granted would not be tested.
            UserData.RevokePro();
            SdkRun.End();
        }

        static void AfterTheEnd(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday.AddDays(7));
            Assert.False(UserData.HasNoAds());
            UserData.SetPro();
            // The club brings no ads with it, even after the six days have ended. Forced ads
            // override that for as long as the number is set.
            Assert.True(UserData.HasNoAds());
            Preferences.SetInt("Tavik.Admin.ForcedAds", 9999);
            Assert.False(UserData.HasNoAds());
            Preferences.SetInt("Tavik.Admin.ForcedAds", 0);
            Assert.True(UserData.HasNoAds());
        }
    }

    [Fact]
    public void An_unreadable_end_has_passed() => FreshRun.Of(UnreadableEnd);

    private static void UnreadableEnd()
    {
        // Stands for an end that can't be read as a date. It has to count as over, not as endless,
        // and must not stop Init.
        Preferences.SetString("QEL.TmpPro", "soon");
        UserData.Init();
        Assert.False(UserData.HasPro());
    }

    [Fact]
    public void An_older_install_brings_its_values_along() => FreshRun.Of(OlderInstall);

    private static void OlderInstall()
    {
        // The old value is local time: 12:00 in a zone three hours ahead becomes 09:00 in the new
        // form.
        Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("Far", TimeSpan.FromHours(3), null, null);
        Clock.Set(FreshRun.Monday);
        Preferences.SetInt("level", 42);
        Preferences.SetInt("noad", 1);
        Preferences.SetInt("pro", 0);
        Preferences.SetString("facebookid", "me");
        Preferences.SetString("QEL.TempPro", "20240201120000");
        UserData.Init();
        Assert.Equal((42, true, false, "me"), (UserData.GetProgress(), UserData.HasPermanentNoAds(), UserData.HasPro(), UserData.GetFBID()));
        // The old TempPro end moves to the days without ads and doesn't make the player a member.
        Assert.Equal("02/01/2024 09:00:00", Preferences.GetString("QEL.TempNoAds"));
        // The old keys are removed once they have been carried over, so the next start doesn't
        // bring them back.
        Assert.False(Preferences.Has("noad") || Preferences.Has("pro") || Preferences.Has("facebookid") || Preferences.Has("QEL.TempPro"));
        Assert.InRange(UserData.GetGroup(), 0, 99);
        // Groups run from 0 to 99, so a share of 100 includes everyone and a share of 0 no one.
        Assert.True(UserData.GroupIncludes(100) && !UserData.GroupIncludes(0));

        var told = new List<int>();
        UserData.AddProgressListener(told.Add);
        // Progress doesn't go back: 12 is below the 42 carried over and is ignored, so the
        // listener hears 43 alone.
        UserData.SetProgress(12);
        UserData.SetProgress(43);
        Assert.Equal([43], told);
    }
}
