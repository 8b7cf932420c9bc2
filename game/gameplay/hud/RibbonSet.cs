using Lumo;
using SkiaSharp;

/// <summary>A ribbon with a word of praise, which goes by itself.</summary>
public sealed class RibbonSet : Component
{
    /// <summary>Game seconds for which it can be read.</summary>
    private const float ReadTime = 0.9f;

    private readonly Ribbon _ribbon = new();
    private readonly Animator _animator = new();
    private Node _holder = null!;

    protected override void OnBuild()
    {
        Node.Add(new RibbonPositionAdjuster());
        Node.Add(new Node("Ribbon", Rect.Fill) { _ribbon, _animator }.Out(out _holder));
        Node.TakesTouches = false;
        _animator.Clip("open", () =>
        {
            _holder.Scale = new(0.3f, 1);
            _holder.Alpha = 0;
            return new Sequence(_holder)
                .At(0, SoundManager.instance.RibbonSound)
                .At(0, _holder.ScaleTo(1, 0.35f).Ease(Ease.OutBack))
                .At(0, _holder.FadeTo(1, 0.15f))
                .At(0.35f + ReadTime, _holder.FadeTo(0, 0.3f))
                .Then(DeactivateRibbon);
        });
    }

    public void ActivateRibbon(SKColor color, string text)
    {
        Node.Active = true;
        _ribbon.Face = color;
        // The calendar's games have one dark colour in every landscape.
        _ribbon.Label.Colour = v2Gameplay.GameController.dailyMeta ? Look.White : Look.Set.Selected;
        _ribbon.Text = text;
        StandardArabicController.MakeArabicNormalText(_ribbon.Label.Node);
        _animator.SetTrigger("open");
    }

    public void DeactivateRibbon() => Node.Active = false;
}
