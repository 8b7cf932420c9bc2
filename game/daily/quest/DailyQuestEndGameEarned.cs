using System.Numerics;
using Lumo;

/// <summary>Shows what a level has added to the quest: the number, and a few icons that fly from its node into the quest's button.</summary>
public sealed class DailyQuestEndGameEarned : Component
{
    private const int MostItems = 6;

    /// <summary>Game seconds: until the first icon, between the appearing of two, between the starts of two, and of a flight.</summary>
    private const float Lead = 0.5f, AppearStep = 0.05f, interval = 0.1f, FlightTime = 0.5f;

    /// <summary>World units by which the icons lie apart.</summary>
    private const float Scatter = 0.4f;

    /// <summary>The icon that is copied and flown to.</summary>
    public Picture target = null!;

    /// <param name="animSound">Heard whenever an icon lands.</param>
    /// <returns>Game seconds after which the gauge should grow.</returns>
    public float DailyCollectedAnim(int itemCount, Action animSound)
    {
        var count = Math.Clamp(itemCount, 0, MostItems);
        var appeared = Lead + count * AppearStep;
        var show = new Sequence(Node);
        for (var i = 0; i < count; i++)
        {
            var item = MakeItem(i == 0 ? default : new Vector2(Dice.Range(-Scatter, Scatter), Dice.Range(-Scatter, Scatter)));
            var (appears, starts) = (Lead + i * AppearStep, appeared + 0.5f + i * interval);
            show.At(appears, item.FadeTo(1, 0.1f)).At(appears, item.ScaleTo(1.2f, 0.25f)).At(appears + 0.25f, item.ScaleTo(1, 0.25f))
                .At(starts, item.ScaleTo(new Vector2(1.05f, 0.9f), 0.1f))
                .At(starts + 0.1f, () => Fly(item, animSound));
        }
        var text = new Node("Count", Rect.Centre(170, 80, 130))
        {
            new BrioText(Look.ScreenTitle.In(Look.White), "+" + BrioUtils.SeperateThausand(itemCount)) { Wrap = false, Outline = new(Look.Set.Header, 9) },
        };
        text.Alpha = 0;
        Node.Add(text);
        show.At(appeared, text.FadeTo(1, 0.4f)).At(appeared + 0.7f + count * interval, () => new Sequence(text)
            .At(0, text.FadeTo(0, 0.35f).Ease(Ease.InCubic))
            .At(0, text.MoveTo(target.Position, 0.35f).Ease(Ease.InCubic))
            .At(0, text.ScaleTo(0.5f, 0.35f).Ease(Ease.InCubic))
            .Then(text.Destroy));
        return Math.Min(itemCount, 20) * AppearStep + 1.5f;
    }

    private Node MakeItem(Vector2 offset)
    {
        var item = new Node("Item", Rect.Centre(76, 76)) { new Picture(target.Path), new SimpleCurvePath { time = FlightTime, curviness = 25 } };
        Node.Add(item);
        item.Position += offset;
        (item.Scale, item.Alpha) = (default, 0);
        return item;
    }

    private void Fly(Node item, Action animSound)
    {
        new Sequence(item).Then(item.ScaleTo(new Vector2(0.95f, 1.05f), FlightTime / 2)).Then(item.ScaleTo(0.6f, FlightTime / 2));
        item.Get<SimpleCurvePath>()!.MoveOnTargetPath(target.Node).OnDone(() =>
        {
            item.Destroy();
            animSound();
            StandartAnims.Hit(target.Node, interval / 2);
        });
    }
}
