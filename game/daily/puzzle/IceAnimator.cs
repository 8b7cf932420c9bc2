using System.Collections;
using Brio.Tavik.GameData;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>The freeze: for coins the clock stands for ten seconds, while ice covers the landscape and melts again.</summary>
public sealed class IceAnimator(DailyQuestionTimer timer) : Component
{
    /// <summary>Game seconds in which the ice forms.</summary>
    private const float freezeTime = 1;

    /// <summary>Game seconds of ice, and again of melting.</summary>
    private const float meltAfterTime = 5;

    /// <summary>Frost flowers: their middles as shares of the screen, and their sizes.</summary>
    private static readonly (float X, float Y, float Size)[] Frost =
    [
        (0.04f, 0.76f, 190), (0.97f, 0.7f, 150), (0.12f, 0.5f, 110), (0.9f, 0.49f, 200), (0.01f, 0.27f, 170),
        (0.99f, 0.31f, 110), (0.26f, 0.02f, 160), (0.76f, 0.03f, 120), (0.33f, 0.45f, 64), (0.68f, 0.43f, 56),
    ];

    private bool canFreeze = true;

    /// <summary>The ice over a landscape, hidden.</summary>
    public static Node MakeIce(string landscape)
    {
        var ice = new Node("IceBG", Rect.Fill)
        {
            new Backdrop(10, landscape), new Shape(new Fill(new SKColor(0xFF9FD8F5).Faded(0.72f), new SKColor(0xFF3F8FCB).Faded(0.72f))),
        };
        foreach (var (x, y, size) in Frost)
        {
            var flake = new Picture("icons/colour/snowflake") { Colour = Look.White.Faded(0.75f) };
            ice.Add(new Node("Frost", Rect.Between(x, y, x, y) with { SizeDelta = new(size) }) { flake }.With(node => node.Rotation = size));
        }
        return ice.Hidden();
    }

    public void OnClickFreezeHint()
    {
        if (!canFreeze || !timer.timerStarted || GameController.instance!.levelFinished) return;
        if (PlayerPrefsManager.GetCoin() < PlayerPrefsManager.GetFreezeHintPrice())
        {
            GameMenuController.instance!.onShopClicked();
            return;
        }
        v2Gameplay.BoardController.instance!.GetDailyFreezeHint();
        // On the timer: the button may be switched off before the ice has melted.
        timer.StartRoutine(FreezeThenMelt());
        Analytics.LogEvent("daily_freeze_used");
    }

    private IEnumerator FreezeThenMelt()
    {
        var ice = GameController.instance!.dailyBG!.Find("IceBG")!;
        canFreeze = false;
        timer.FreezeTime();
        SoundManager.instance.PlayIceHintSound();
        (ice.Alpha, ice.Active) = (0, true);
        yield return new Sequence(ice).At(0, ice.FadeTo(1, freezeTime)).At(meltAfterTime, ice.FadeTo(0, meltAfterTime).Ease(Ease.InQuad));
        ice.Active = false;
        timer.UnfreezeTime();
        canFreeze = true;
    }
}
