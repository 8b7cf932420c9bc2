using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>A page of the admin panel, written line by line from the top.</summary>
public abstract class AdminPage : Component
{
    protected const float Width = AdminPanel.PageWidth;

    private const float Gap = 12;

    /// <summary>Where the next line begins.</summary>
    protected float Top { get; private set; }

    /// <summary>The place of the next line.</summary>
    protected Rect NextLine(float height)
    {
        var place = Rect.At(0, Top, Width, height);
        Top += height + Gap;
        return place;
    }

    protected void AddHeading(string text) =>
        Node.Add(new Node(text, NextLine(48)) { new Label(Look.Heading.At(30), text) { Align = Align.Left, Vertical = 1 } });

    /// <summary>A card with a name and a value on each line; the answer holds the values' labels by name.</summary>
    protected Dictionary<string, Label> AddFacts(params string[] names)
    {
        const float Line = 42, Padding = 14;
        var values = new Dictionary<string, Label>();
        var card = new Node("Facts", NextLine(names.Length * Line + 2 * Padding)) { new Shape(Look.Row, 24) };
        foreach (var name in names)
        {
            var top = Padding + values.Count * Line;
            values[name] = new Label(Look.Small.In(Look.Ink)) { Align = Align.Right, Wrap = false, Markup = false };
            card.Add(new Node("Name", Rect.At(24, top, 220, Line)) { new Label(Look.Small, name) { Align = Align.Left, Wrap = false } });
            card.Add(new Node(name, Rect.At(244, top, Width - 268, Line)) { values[name] });
        }
        Node.Add(card);
        return values;
    }

    /// <summary>A line of equally wide controls.</summary>
    protected void AddControls(params Node[] controls)
    {
        const float Height = 72;
        var line = new Node("Controls", NextLine(Height));
        var pitch = (Width + Gap) / controls.Length;
        for (var i = 0; i < controls.Length; i++)
        {
            controls[i].Rect = Rect.At(i * pitch, 0, pitch - Gap, Height);
            line.Add(controls[i]);
        }
        Node.Add(line);
    }

    /// <summary>A button that is named after its first text.</summary>
    protected static Node MakeButton(string text, Action click) => MakeButton(text, click, out _);

    protected static Node MakeButton(string text, Action click, out Button button) =>
        new(text) { (button = new Button(Look.Secondary, click) { Text = text, TextSize = 26, Radius = 24, Rest = 0 }) };

    protected static string OnOrOff(bool on) => on ? "ON" : "OFF";
}
