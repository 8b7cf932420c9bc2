using codesubmodule;
using Lumo;
using SkiaSharp;

/// <summary>Small parts that the calendar and the screens round it share.</summary>
public static class CalendarParts
{
    public const string StarIcon = "icons/colour/star";

    /// <summary>The side that a <see cref="CalendarButtonScript"/> is drawn for.</summary>
    private const float LeafSide = 78;

    /// <summary>The menu's landscape, blurred under a tint. It takes all touches.</summary>
    public static Node Background() => new("Background", Rect.Fill)
    {
        new Shape(new Fill(Look.Set.Top, Look.Set.Bottom)),
        new Backdrop(14, MenuScene.CurrentLandscape ?? ""),
        new Node("Tint", Rect.Between(0, 0.45f, 1, 1)) { new Shape(new Fill(Look.Set.Header.Faded(0.92f), Look.Set.Header.Faded(0))) },
        new Node("Ground", Rect.Bottom(520)) { new Shape(new Fill(Look.Set.Bottom.Faded(0), Look.Set.Bottom.Faded(0.8f))) },
    };

    public static Node BackButton(Action click) =>
        new("Back", Rect.OnScreenTop(24, 22, 72, 72)) { new BrioButton(Look.Glass, click) { LineIcon = "back" } };

    /// <summary>A sheet of a tear-off calendar, as large as its square place.</summary>
    public static Node Leaf(Rect place, CalendarButtonScript leaf) => new("Leaf", place)
    {
        new Node("Sheet", Rect.Centre(LeafSide, LeafSide)) { leaf }.With(sheet => sheet.Scale = new(place.SizeDelta.X / LeafSide)),
    };

    public static void Show(this CalendarButtonScript leaf, CalendarDay day)
    {
        leaf.monthText.SetText(CalendarTexts.ShortMonth(day.Month));
        leaf.dayText.SetText(BrioUtils.SeperateThausand(day.Day));
    }

    /// <summary>The place for a star: its pale frame, and over that the star itself, hidden.</summary>
    public static Node StarHolder(Rect place, out Node star) => new("StarHolder", place)
    {
        new Picture(StarIcon) { Grey = true, Colour = SKColors.White.Faded(0.75f) },
        new Node("Star", Rect.Fill) { new Picture(StarIcon) }.Hidden().Out(out star),
    };

    /// <summary>A star arrives in its holder.</summary>
    public static Tween Pop(Node star)
    {
        (star.Scale, star.Rotation, star.Active) = (new(0), -70, true);
        return new Sequence(star).At(0, star.ScaleTo(1, 0.45f).Ease(Ease.OutBack)).At(0, star.RotateTo(0, 0.45f)).At(0.15f, () => Sparkle.On(star));
    }
}
