/*
 * Shows the day's spins as a row of pills, each a dark socket with a bright image on top. OnBuild
 * must have added the Row before CreateItems sets its gap; DeactivateItems then fades images from
 * the front as spins are used.
 */
using Lumo;

/// <summary>One marker for each of the day's spins; those that are used are empty.</summary>
public sealed class CarouselController : Component
{
    private const float Side = 30, MostWidth = 230;

    private readonly List<Node> _images = [];

    protected override void OnBuild()
    {
        Node.Add(new Row());
        Node.Add(new SizeToContent { Height = false });
    }

    public void CreateItems(int itemCount, int used)
    {
        foreach (var old in Node.Children.ToArray()) old.Hidden().Destroy();
        _images.Clear();
        // Each marker takes 1.3 sides with its gap, so five keep the full 30 while eight shrink to
        // about 22 to fit in 230.
        var side = Math.Min(Side, MostWidth / itemCount / 1.3f);
        Node.Get<Row>()!.Gap = side * 0.3f;
        var full = new Surface(Look.Honey) { Highlight = new(Look.White.Faded(0.6f), 2) };
        for (var i = 0; i < itemCount; i++)
        {
            var image = new Node("Image", Rect.Fill) { new Shape(full, Shape.Pill) };
            // Used markers keep a transparent image, so that positions in _images match the row.
            image.Alpha = i < used ? 0 : 1;
            _images.Add(image);
            Node.Add(new Node($"{i}", Rect.Centre(side, side))
            {
                new Shape(new Surface(Look.Umber.Faded(0.35f)) { Outline = new(Look.White.Faded(0.4f), 2) }, Shape.Pill), image,
            });
        }
    }

    /// <summary>Empties all markers but so many.</summary>
    public void DeactivateItems(int count)
    {
        // The last ones stay full: of five markers, a count of 2 empties the first three. Images
        // already transparent are left out, and none is ever refilled here.
        foreach (var image in _images.SkipLast(count).Where(static image => image.Alpha >= 0.01f)) image.FadeTo(0, 0.5f);
    }
}
