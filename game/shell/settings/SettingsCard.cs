using Lumo;

namespace codesubmodule;

/// <summary>A card with an icon and a name; the whole card can be pressed.</summary>
public class SettingsCard(string icon) : BrioButton
{
    public const float Height = 230;

    protected readonly LineIcon Sign = new(icon, Look.Set.Tile) { Weight = 2.2f };

    /// <summary>How far above the middle icon and name stand.</summary>
    protected virtual float Lift => 0;

    protected override void OnBuild()
    {
        base.OnBuild();
        text.Style = Look.Heading.At(29);
        text.MaxLines = 1;
        Node.Add(new Shape(Look.Row, 38));
        Node.Add(new Node("Icon", Rect.Centre(58, 58, 0, Lift + 28)) { Sign });
        Node.Add(new Node("Text", Rect.Fill with { Position = new(0, Lift - 31), SizeDelta = new(-24, 40 - Height) }) { text });
    }
}
