using System.Numerics;
using Lumo;

/// <summary>A strip of slides that is paged by sideways swipes; the current one stands in the middle, the others are small and faint.</summary>
public sealed class ShopSliderScroller(params Node[] slides) : Component
{
    private const float Pitch = 290, AsideScale = 0.4f, AsideAlpha = 50 / 255f, PageTime = 0.25f;

    private readonly Node _holder = new("Slides");
    private Vector2? _pressedAt;
    private Tween? _paging;

    public int current { get; private set; }

    protected override void OnBuild()
    {
        Node.Clip = 0;
        Node.Add(_holder);
        for (var i = 0; i < slides.Length; i++)
        {
            slides[i].AnchoredPosition = new(i * Pitch, 0);
            _holder.Add(slides[i]);
        }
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
        var motion = new Sequence(Node).At(0, _holder.MoveAnchoredTo(new(-current * Pitch, 0), PageTime));
        for (var i = 0; i < slides.Length; i++)
            motion.At(0, slides[i].ScaleTo(i == current ? 1 : AsideScale, PageTime)).At(0, slides[i].FadeTo(i == current ? 1 : AsideAlpha, PageTime));
        return motion;
    }
}
