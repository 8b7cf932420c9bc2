/*
 * Draws one section's card and keeps its parts within reach of the row that owns it. OnBuild
 * creates the layers once, from the paper at the back to the question mark and the notice for
 * sections to come. Show then puts a section's colours, picture path and texts into them, and can
 * be called again whenever the row gets another section. It switches just the picture and the
 * notice; the cover, title, sets, tick and question mark are switched by SectionScrollerItem, and
 * the celebration animates them.
 */
using Lumo;
using SkiaSharp;

/// <summary>A section's card on the level map: its picture with its name, and below it the sets or, while it is locked, a question mark.</summary>
public sealed class SectionScript : Component
{
    public const float Width = 690;
    /// <summary>
    /// The picture's 282 and the 159 of the paper with the sets.
    /// </summary>
    public const float Height = 441;
    /// <summary>
    /// Sets the height of the paper alone. The picture itself fills the card and is seen down to
    /// the lower edge while the paper is inactive, as on a locked section.
    /// </summary>
    private const float PictureHeight = 282;
    private const float Radius = 44;

    /// <summary>The part of a landscape round its horizon.</summary>
    private static readonly SKRect Horizon = new(0, 0.435f, 1, 0.435f + Height / Width * 0.45f);

    /// <summary>
    /// Solved levels out of all in the section, under its name.
    /// </summary>
    private readonly Label _done = new(Look.Least.In(Look.White));
    /// <summary>
    /// Kept in a field because Show colours it anew for each section.
    /// </summary>
    private readonly Shape _plate = new(Look.White, 32);
    /// <summary>
    /// Stands in for picture and texts when there is no section.
    /// </summary>
    private Node _soon = null!;

    /// <summary>The section that it shows; null for those that are still to come.</summary>
    public Section? sectionData;

    /// <summary>
    /// Show sets its path; the row loads it afterwards in a routine of its own.
    /// </summary>
    public Picture bgImage = null!;

    /// <summary>Veils the picture of a locked section.</summary>
    public Node coverImage = null!;

    /// <summary>
    /// Active for locked sections only; it fades out when the section is unlocked.
    /// </summary>
    public Node questionMarkImage = null!;
    public Label titleBgTitleText = null!;

    /// <summary>The title's plate.</summary>
    public Node title = null!;

    /// <summary>
    /// Active for completed sections, and faded in by the celebration.
    /// </summary>
    public Node completeBgTickImage = null!;

    /// <summary>The sets with the paper that they lie on.</summary>
    public Node setHolderTransform = null!;

    /// <summary>The picture is a button.</summary>
    public BrioButton sectionButton = null!;

    /// <summary>
    /// Later nodes lie over earlier ones, so the order counts: the cover has to follow the picture
    /// that it veils, and the question mark has to follow the cover.
    /// </summary>
    protected override void OnBuild()
    {
        // All but its edge is hidden.
        Node.Add(new Shape(Look.Paper with { Fill = Look.Paper.Fill.Bottom }, Radius));
        Node.Add(new Node("Picture", Rect.Fill)
        {
            new Picture(null, Fit.Cover) { Part = Horizon, Radius = Radius, Mirrors = true }.Out(out bgImage),
            new BrioButton { disableEventTrigger = true }.Out(out sectionButton),
        });
        Node.Add(new Node("Cover", Rect.Fill) { new Shape(Look.Paper.Fill.Top.Faded(0.45f), Radius) }.Out(out coverImage));
        // Only the lower corners are rounded, to follow the card's edge. The row inside lays out
        // the set buttons, which SectionScrollerItem adds.
        Node.Add(new Node("SetHolder", Rect.Bottom(Height - PictureHeight))
        {
            new Shape(Look.Paper.Fill.Bottom) { Corners = new(0, 0, Radius, Radius) },
            new Row { Padding = new(14, 22, 14, 14), Stretch = true },
        }.Out(out setHolderTransform));
        // The pivot is the upper left corner, so the plate keeps its place at 20, 166 and grows to
        // the right and down as its texts get longer.
        Node.Add(new Node("Title", Rect.At(20, 166, 100, 96) with { Pivot = new(0, 1), Position = new(20, -166) })
        {
            _plate,
            new Column { Padding = new(26, 12, 26, 14), Across = 0 },
            new SizeToContent(),
            Line("Name", new Label(Look.Heading.At(36).In(Look.White)).Out(out titleBgTitleText)),
            Line("Done", _done),
        }.Out(out title));
        // 92 from the right edge less its own 68 leaves 24, the same as above it.
        Node.Add(new Node("Tick", Rect.At(Width - 92, 24, 68, 68))
        {
            new Shape(new Surface(Look.Done) { Rim = new(Look.White, 5) }, Shape.Pill),
            new Node("Icon", Rect.Centre(42, 42)) { new LineIcon("check", Look.White) { Weight = 3.6f } },
        }.Out(out completeBgTickImage));
        Node.Add(new Node("QuestionMark", Rect.Centre(400, 190))
        {
            new Column { Gap = 16 },
            new Node("Tile", Rect.Centre(116, 116)) { new Shape(Look.Card, 42), new Label(new(70, true, Look.Ink), LanguageScript.UnknownText) },
            new Node("Text", Rect.Centre(200, 52))
            {
                new Shape(Look.Paper.Fill, Shape.Pill),
                new Row { Gap = 10, Padding = new(24, 0) },
                new SizeToContent { Height = false },
                Inline.LineIcon("lock", 28, Look.Ink),
                Line("Unexplored", new Label(Look.Small.At(27).In(Look.Ink), LanguageScript.UnexploredText)),
            },
        }.Out(out questionMarkImage));
        Node.Add(new Node("Soon", Rect.Centre(500, 240))
        {
            new Column { Gap = 16 },
            Inline.Icon("world-map", 140),
            Line("Text", new Label(Look.Heading, LanguageScript.ComingSoonText)),
        }.Out(out _soon));
    }

    /// <summary>
    /// A label as wide as its text, held to 560 by 60 so that a long name stays on the card.
    /// </summary>
    private static Node Line(string name, Label label) => new(name) { label, new SizeToContent { Most = new(560, 60) } };

    /// <summary>Takes over a section's picture and texts.</summary>
    public void Show(Section? section)
    {
        sectionData = section;
        _soon.Active = section is null;
        bgImage.Node.Active = section is not null;
        // The old title and count stay in their labels here; the row hides the title for a missing
        // section.
        if (section is null) return;
        var colours = Look.PaletteOf(section.BGName);
        bgImage.Ground = new Fill(colours.Glow, colours.Far);
        _plate.Fill = colours.Header.Faded(0.9f);
        // Null if there is no such picture, which leaves the ground in the section's colours set
        // above.
        bgImage.Path = SectionController.GetSectionBGImage(section.BGName);
        titleBgTitleText.Text = section.Title;
        _done.Text = $"{SectionManager.Solved(section)}/{section.TotalLevelCount}";
    }
}
