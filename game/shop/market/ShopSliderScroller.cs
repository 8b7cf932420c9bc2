using System.Numerics;
using Lumo;

/// <summary>
/// A strip of slides that is paged by sideways swipes. The current one stands in the middle; of the others, only the icons
/// of its neighbours are seen. A slide's first child is its card, the second its icon.
/// </summary>
public sealed class ShopSliderScroller(params Node[] slides) : Component
{
    private const float Pitch = 254, AsideScale = 0.8f, AsideAlpha = 0.7f, PageTime = 0.25f;

    private Vector2? _pressedAt;
    private Tween? _paging;

    public int current { get; private set; }

    protected override void OnBuild()
    {
        Node.Clip = 0;
        foreach (var slide in slides) Node.Add(slide);
        Arrange().Finish();
    }

    // The pointer is read directly, because drags belong to the list around the strip.
    protected override void OnUpdate()
    {
        if (Pointer.Pressed) _pressedAt = Node.Contains(Pointer.Position) ? Pointer.Position : null;
        if (!Pointer.Released || _pressedAt is not { } start) return;
        _pressedAt = null;
        if (Vector2.Distance(start, Pointer.Position) < Pointer.DragStart) return;
        var swipe = Vector2.Normalize(Node.ToLocal(Pointer.Position) - Node.ToLocal(start));
        if (Math.Abs(swipe.Y) >= 0.5f) return;
        current = Math.Clamp(current - Math.Sign(swipe.X), 0, slides.Length - 1);
        _paging?.Stop();
        _paging = Arrange();
    }

    private Sequence Arrange()
    {
        var motion = new Sequence(Node);
        foreach (var (i, slide) in slides.Index())
        {
            var (card, icon, aside) = (slide.Children[0], slide.Children[1], i != current);
            // Aside, the icon stands where the slide's middle would be.
            var place = (i - current) * Pitch - (aside ? icon.LocalPosition.X * AsideScale : 0);
            motion.At(0, slide.MoveAnchoredTo(new(place, 0), PageTime)).At(0, slide.ScaleTo(aside ? AsideScale : 1, PageTime))
                .At(0, slide.FadeTo(aside ? AsideAlpha : 1, PageTime)).At(0, card.FadeTo(aside ? 0 : 1, PageTime));
        }
        return motion;
    }
}
