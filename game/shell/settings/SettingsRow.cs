/*
 * Lays out one pressable settings row when the button is built: icon tile at the left, name beside
 * it, current value and an arrow at the right. The caller fills the public value text, while the
 * coloured flag only switches surface and inks.
 */
using Lumo;

namespace codesubmodule;

/// <summary>A row of the settings that leads on: an icon, a name, and what holds now.</summary>
public sealed class SettingsRow(string icon, bool coloured = false) : BrioButton
{
    public const float Height = 110;

    /// <summary>What is chosen now.</summary>
    public readonly BrioText value = new(Look.Heading.At(31).In(Look.Set.Tile)) { Align = Align.End, MaxLines = 1 };

    protected override void OnBuild()
    {
        base.OnBuild();
        text.Style = coloured ? Look.Heading.At(33).In(Look.White) : Look.Heading.At(33);
        text.Align = Align.Start;
        text.MaxLines = 1;
        Node.Add(new Shape(coloured ? Look.Set.Button with { Shadow = null } : Look.Row, 36));
        Node.Add(new Node("Icon", new(new(0, 0.5f), new(0, 0.5f), new(0.5f), new(54, 0), new(68, 68)))
        {
            new Shape(coloured ? Look.White : Look.Set.Tile.Mix(Look.White, 0.88f), 24),
            new Node("Line", Rect.Centre(40, 40)) { new LineIcon(icon, Look.Set.Tile) { Weight = 2.4f } },
        });
        Node.Add(new Node("Text", Rect.Fill with { Position = new(-65, 0), SizeDelta = new(-350, -20) }) { text });
        // Anchored to the right edge with its pivot there, so the value ends 84 units from that
        // edge and reaches 200 to the left; the arrow fills 26 to 62, which leaves a gap of 22.
        Node.Add(new Node("Value", new(new(1, 0), new(1, 1), new(1, 0.5f), new(-84, 0), new(200, -20))) { value });
        Node.Add(new Node("Next", new(new(1, 0.5f), new(1, 0.5f), new(0.5f), new(-44, 0), new(36, 36)))
        {
            new LineIcon("next", coloured ? Look.White : Look.SecondInk) { Weight = 3.2f },
        });
    }
}
