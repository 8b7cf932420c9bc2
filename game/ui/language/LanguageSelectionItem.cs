/*
 * Draws one language's button and keeps its two looks apart: chosen or not, and downloading or
 * not. OnBuild stacks face, download fill, name, percentage and check mark, on which the other
 * methods then work. A touch only reports to the panel, which answers through Select and Deselect.
 * During a download the panel calls SetPercentageText every frame, then either
 * LoadingCompleteAnimation, whose end it awaits through isAnimating, or DisablePercentageText.
 */
using System.Numerics;
using Lumo;

/// <summary>One language on the panel, in its own words; it also shows how far its levels have been downloaded.</summary>
public sealed class LanguageSelectionItem : BrioButton
{
    private const float Corner = 36;
    private const float MoveTime = 0.3f;

    /// <summary>How far the name gives way to the percentage.</summary>
    private const float WaySmall = -105, WayLarge = -150;

    private readonly LanguageSelection _panel;
    private readonly Shape _face = new(Look.White, Corner);
    private readonly BrioText _percentage = new(Look.Body.At(28).In(Look.SecondInk)) { Align = Align.End, MaxLines = 1 };
    private Node _name = null!;
    private Node _check = null!;
    private Node _loaded = null!;

    public LanguageSelectionItem(LanguageSelection panel, Language language, bool small)
    {
        _panel = panel;
        Language = language;
        isSmallButton = small;
        disableAvoidMulticlick = true;
        text = new BrioText(Look.Heading.At(36), language.localname) { MaxLines = 1 };
        Click = () => panel.Choose(this);
    }

    public Language Language { get; }

    public bool isSmallButton { get; }

    /// <summary>The end of its download is being celebrated.</summary>
    public bool isAnimating { get; private set; }

    /// <summary>
    /// Negative, because it becomes the name's right offset and so pulls that edge inwards.
    /// </summary>
    private float WayOfName => isSmallButton ? WaySmall : WayLarge;

    protected override void OnBuild()
    {
        Node.Add(_face);
        // Clipped with the face's own corner radius, so that the fill doesn't stick out at the
        // rounded ends.
        Node.Add(new Node("Loaded", Rect.Fill) { Clip = Corner }.Out(out var window));
        window.Add(new Node("Share", Rect.Fill) { new Shape(Look.Set.Tile.Faded(0.2f)) }.Out(out _loaded));
        Node.Add(new Node("Name", Rect.Fill) { text }.Out(out _name));
        Node.Add(new Node("Percentage", Rect.Right(110).Inset(24)) { _percentage }.Hidden());
        var atTheEnd = Rect.Right(44) with { SizeDelta = new(44), AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), Position = new(-20, 0) };
        Node.Add(new Node("Check", atTheEnd)
        {
            new Shape(Look.White, Shape.Pill),
            new Node("Sign", Rect.Centre(30, 30)) { new LineIcon("check", Look.Set.Tile) { Weight = 4 } },
        }.Out(out _check));
        // Last, since both calls touch nodes that are only assigned above.
        DisablePercentageText();
        Deselect();
    }

    public void Select()
    {
        Dress(Look.Coloured);
        _check.Active = true;
    }

    public void Deselect()
    {
        Dress(Look.Secondary);
        _check.Active = false;
    }

    private void Dress(ButtonStyle style)
    {
        _face.Take(style.Face with { Shadow = null });
        text.Colour = style.Ink;
    }

    /// <summary>Shows how much has been downloaded, from 0 to 1.</summary>
    public void SetPercentageText(float val)
    {
        ArrangePercentageText();
        // Stops at 99 even when rounding gives more: 0.996 becomes 100 and shows as %99, while the
        // fill below takes the exact share.
        _percentage.Text = $"%{Math.Clamp((int)MathF.Round(val * 100), 0, 99)}";
        _loaded.AnchorMax = new(Math.Clamp(val, 0, 1), 1);
    }

    private void ArrangePercentageText()
    {
        // An active percentage means that this has been done; without the check, every frame would
        // start the name's movement again.
        if (_percentage.Node.Active) return;
        // Takes away the check mark, which stands at the same end as the percentage.
        Deselect();
        _percentage.Node.Active = _loaded.Active = true;
        MoveName(WayOfName);
    }

    private void MoveName(float right) =>
        Tweens.Number(Node, _name.OffsetMax.X, right, MoveTime, x => _name.OffsetMax = new(x, 0)).Ease(Ease.InCubic);

    /// <summary>The percentage goes, and the button leaps for joy.</summary>
    public void LoadingCompleteAnimation()
    {
        // Set before the sequence starts, because the panel loads the menu as soon as this is
        // false; the leap holds it for 0.3 + 0.4 seconds.
        isAnimating = true;
        _loaded.FadeTo(0, MoveTime);
        _percentage.Node.FadeTo(0, MoveTime);
        MoveName(0);
        new Sequence(Node)
            .Then(Node.ScaleTo(1.07f, 0.3f).Ease(Ease.InCubic))
            .Then(Node.ScaleTo(1, 0.4f).Ease(Ease.OutBack))
            .OnDone(() => isAnimating = false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        DisablePercentageText();
    }

    public void DisablePercentageText()
    {
        _name.OffsetMax = Vector2.Zero;
        _percentage.Node.Active = _loaded.Active = false;
        // The closing fade leaves both at 0, so without this the next download would be invisible.
        _percentage.Node.Alpha = _loaded.Alpha = 1;
    }
}
