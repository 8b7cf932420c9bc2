using System.Text.RegularExpressions;
using SkiaSharp;

namespace Lumo;

/// <summary>A simple icon of even lines, drawn as a path so that it is sharp in every size.</summary>
public partial class LineIcon : Visual
{
    private const float Grid = 24;

    // These point along the reading direction and turn with it.
    private static readonly HashSet<string> Arrows = ["back", "next", "play", "list", "arrow"];
    private static readonly Dictionary<string, SKPath?> Paths = [];

    private string _name;
    private float _weight = 2.6f;
    private bool _filled;

    /// <param name="name">A file of "icons/line".</param>
    public LineIcon(string name, SKColor colour)
    {
        _name = name;
        Colour = colour;
        _filled = name == "play";
    }

    public string Name { get => _name; set => Set(ref _name, value); }

    /// <summary>The width of its lines on a grid of 24.</summary>
    public float Weight { get => _weight; set => Set(ref _weight, value); }

    /// <summary>The area inside the lines is filled too.</summary>
    public bool Filled { get => _filled; set => Set(ref _filled, value); }

    protected internal override float Reach(float width, float height) => _weight * Math.Min(width, height) / Grid;

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (PathOf(_name) is not { } path) return;
        var turned = !Arrows.Contains(_name) && TurnBack(canvas, width);
        var side = Math.Min(width, height);
        canvas.Save();
        canvas.Translate((width - side) / 2, (height - side) / 2);
        canvas.Scale(side / Grid);
        if (_filled) canvas.DrawPath(path, Brush.Fill(Colour, alpha));
        canvas.DrawPath(path, Brush.Stroke(Colour, _weight, alpha));
        canvas.Restore();
        if (turned) canvas.Restore();
    }

    internal static SKPath? PathOf(string name)
    {
        if (Paths.TryGetValue(name, out var known)) return known;
        var lines = Resource.Text("icons/line/" + name) is { } svg ? PathData().Match(svg).Groups[1].Value : null;
        var path = lines is null ? null : SKPath.ParseSvgPathData(lines);
        if (path is null) Journal.Warning($"There is no line icon {name}");
        return Paths[name] = path;
    }

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex PathData();
}
