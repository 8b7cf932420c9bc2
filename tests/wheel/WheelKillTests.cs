/*
 * Plays one spin source and prize through five runs that share a folder. Each run but the last
 * writes what the player must own into the file "expected", lets the game go on to its stage and
 * then returns in the middle of it. The next run starts the game again and compares its state with
 * that file before it prepares its own spin. The last run, with an empty moment, only checks.
 */
using System.Numerics;
using Lumo;
using Xunit;
using static FortuneWheelSliceType;
using static WheelRun;

/// <summary>The game is killed at each stage of a spin. Every run checks what the one before has left, and is killed in its turn.</summary>
public class WheelKillTests : SdkTest
{
    private const string Waiting = "before it opens", Turning = "while it turns", Stopped = "when it has stopped", Paying = "during the show";

    [Theory]
    [InlineData(SpinSource.Daily, GIFT)]
    [InlineData(SpinSource.Stored, LIGHTNING)]
    [InlineData(SpinSource.Ad, COIN)]
    [InlineData(SpinSource.Golden, ROCKET)]
    public void A_spent_spin_pays_once_and_an_unspent_one_stays(SpinSource source, FortuneWheelSliceType kind)
    {
        foreach (var moment in new[] { Waiting, Turning, Stopped, Paying, "" }) FreshRun.Of(Run, Folder, (int)source, (int)kind, moment);
    }

    private static void Run(string folder, int sourceNumber, int kindNumber, string moment)
    {
        var (source, kind) = ((SpinSource)sourceNumber, (FortuneWheelSliceType)kindNumber);
        var (expected, wheel) = (Path.Combine(folder, "expected"), Path.Combine(folder, "wheel"));
        // Nothing has been spent yet: the new day is noticed, but the run ends after 0.6 seconds,
        // so 3 spins, the stored one and the free one must all survive.
        if (moment == Waiting)
        {
            ShellRun.StartAtMenu(folder, PlayerLevel);
            PlayerPrefsManager.SetDaily(-1);
            PlayerPrefsManager.SetFreeSpinCount(1);
            WheelSave.GoldenSpins = source == SpinSource.Golden ? 1 : 0;
            Stage.Focus(true);
            LevelRun.Run(0.6f);
            File.WriteAllText(expected, $"{Owned} {(3, 1)} True {WheelSave.GoldenSpins}");
            return;
        }

        ShellRun.Start(folder);
        // The remote record is another one than the killed spin was drawn with.
        Rig(HINT);
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady, 15));
        // After the first kill the wheel must open by itself, as its opening is still owed; after
        // a spin it is opened from the button.
        if (moment != Turning) MenuController.instance!.OpenWheelPopup(fromButton: true);
        AwaitIdle();
        Assert.Equal(File.ReadAllText(expected), $"{Owned} {Spins} {WheelSave.FreeSpinPending} {WheelSave.GoldenSpins}");
        if (moment != Turning && source != SpinSource.Golden)
        {
            // The pin is on the slice that won, and the wheel has changed as that prize demands.
            Assert.Equal(2, Wheel.standard.slices.IndexOf(UnderPin()));
            Assert.NotEqual(File.ReadAllText(wheel), Slices());
        }
        if (moment == "") return;

        Rig(kind);
        NewMenu();
        // Leaves only the wanted source: a pending free spin, a stored spin, a golden spin, or
        // none of them, so that an ad is needed.
        WheelSave.State = null;
        WheelSave.FreeSpinPending = source == SpinSource.Daily;
        WheelSave.GoldenSpins = source == SpinSource.Golden ? 1 : 0;
        PlayerPrefsManager.SetRemainingSpinCount(3);
        PlayerPrefsManager.SetFreeSpinCount(source == SpinSource.Stored ? 1 : 0);
        MenuController.instance!.OpenWheelPopup(fromButton: true);
        AwaitIdle();
        // A gift can't be read from its slice as goods, so its 50 coins are given here; the rigged
        // prize stands on slice 2.
        var prize = kind == GIFT ? 50 * Vector4.UnitX : Read(Wheel.Front.slices[2]);
        // Written before the press, so it holds at whichever stage the run ends. Daily and ad
        // spins take one of the day's 3; a stored spin leaves them at 3 and goes from 1 to 0.
        File.WriteAllText(expected, $"{Owned + prize} {(source is SpinSource.Daily or SpinSource.Ad ? 2 : 3, 0)} False 0");
        File.WriteAllText(wheel, Slices());
        Press();
        if (source == SpinSource.Ad) AdRun.Watch();
        if (moment == Stopped) Assert.True(LevelRun.Until(static () => Wheel.Front.slices[2].glow.Active));
        if (moment == Paying) AwaitPayment();
        LevelRun.Run(0.8f);
        // Makes sure that the run really ends in the middle of a spin.
        Assert.True(Wheel.isAnimating);

        static string Slices() => string.Join(' ', Wheel.standard.slices.Select(static slice => slice.Prize));
    }
}
