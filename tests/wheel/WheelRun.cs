using System.Numerics;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;
using static FortuneWheelSliceType;

/// <summary>Plays the prize wheel in virtual time, inside a running <see cref="ShellRun"/>.</summary>
internal static class WheelRun
{
    /// <summary>Rockets and hammers are known, and admins win nothing special here.</summary>
    public const int PlayerLevel = 45;

    public static FortuneWheelv2 Wheel => FortuneWheelHelper.instance!.newWheel;

    public static bool Idle => FortuneWheelHelper.instance?.newWheel is { isActive: true, isAnimating: false };

    public static Node SpinButton => (Wheel.fortuneWheelType == FortuneWheelType.GOLDEN ? Wheel.goldenSpinButton : Wheel.spinButton).Node;

    /// <summary>The day's spins and the stored ones.</summary>
    public static (int Today, int Stored) Spins => (PlayerPrefsManager.GetRemainingSpinCount(), PlayerPrefsManager.GetFreeSpinCount());

    /// <summary>Coins, hints, hammers and rockets.</summary>
    public static Vector4 Owned =>
        new(PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetHammerValue(), PlayerPrefsManager.GetRocketValue());

    /// <summary>Changes keys of the wheel's remote record; a null value removes its key.</summary>
    public static void Remote(params (string Key, JsonNode? Value)[] changes)
    {
        var record = JsonNode.Parse(RemoteConfigManager.GetBuiltInValue(RC.new_fortunewheel_parameters)!)!.AsObject();
        foreach (var (key, value) in changes)
        {
            if (value is null) record.Remove(key);
            else record[key] = value;
        }
        RemoteConfigPanel.ModifiedParametersDict[RC.new_fortunewheel_parameters] = record.ToJsonString();
    }

    /// <summary>Makes a kind the only one that can be won, for wheels that have not been opened yet. It stands on slice 2.</summary>
    public static void Rig(FortuneWheelSliceType kind, int amount = 3)
    {
        var (prize, weights) = ($"{(int)kind},{(kind == COIN ? 700 : amount)}", kind == COIN ? "700,1" : $"1,0|{(int)kind},1");
        Remote(("prizeString", $"1,20|1,10|{prize}|1,50|1,100|1,30|1,40|1,60"), ("goldenPrizeString", $"1,600|1,300|{prize}|1,250|1,500|1,400"),
            ("wheel_percentages", weights), ("wheel_percentages_firstspins", weights), ("golden_wheel_percentages", weights));
    }

    /// <summary>A day passes while the window has no focus; the wheel opens by itself.</summary>
    public static void NextDay()
    {
        Clock.Set(Clock.UtcNow.AddDays(1));
        LevelRun.KnowEverything();
        PlayerPrefsManager.SetDaily(Clock.Now.AddDays(-1).Day);
        Stage.Focus(true);
        AwaitIdle();
    }

    /// <summary>The menu starts again, as after a level.</summary>
    public static void NewMenu()
    {
        Scenes.Load(MenuScene.Name);
        LevelRun.Run(0.1f);
    }

    public static void AwaitIdle() => Assert.True(LevelRun.Until(static () => Idle, 30), "The wheel doesn't come to rest");

    public static void Press()
    {
        Finger.Wait(0.02f);
        Finger.Tap(SpinButton);
    }

    public static void Spin()
    {
        Press();
        Assert.True(Wheel.isAnimating, "The wheel doesn't turn");
        AwaitIdle();
    }

    public static void AwaitPayment() => Assert.True(LevelRun.Until(static () => WheelSave.UnpaidSpin is null, 20), "The spin doesn't pay");

    public static void Close()
    {
        var plus = LumoMainMenuComponentHolder.instance!.shopButton.shopAddImage!;
        Assert.False(plus.Active, "The coin counter offers a shop that it can't open");
        ShellRun.Back();
        LevelRun.Run(0.7f);
        Assert.False(Wheel.Live);
        Assert.True(plus.Active);
    }

    /// <summary>The slice that is drawn just below the tip of the pin.</summary>
    public static FortuneWheelSlice UnderPin()
    {
        var tip = Wheel.Front.pin.ToWorld(new(0, -100));
        return Wheel.Front.disc.All<FortuneWheelSlice>().Single(slice =>
        {
            var (place, size) = (slice.Node.ToLocal(tip), slice.Node.Size);
            return slice.Live && place.Y > 0 && Math.Abs(place.X) / place.Length() < size.X / 2 / size.Y;
        });
    }

    /// <summary>What a player reads on a slice, as goods.</summary>
    public static Vector4 Read(FortuneWheelSlice slice)
    {
        var label = slice.holder.Find("AmountText")!;
        var amount = label.Active ? int.Parse(Regex.Match(label.Get<Label>()!.Text, @"\d+$").Value) : 1;
        return amount * (slice.picture.Get<Picture>()?.Path?.Split('/')[^1] switch
        {
            "coin" or "coins-3" => Vector4.UnitX,
            "light-bulb" => Vector4.UnitY,
            "hammer" => Vector4.UnitZ,
            "rocket" => Vector4.UnitW,
            _ => Vector4.Zero,
        });
    }
}
