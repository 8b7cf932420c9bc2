/*
 * Shows the lines kept by DebugConsole through a small set of labels that are reused while the
 * list scrolls. Each late update first decides whether to take a new copy of the lines, then moves
 * the labels to the rows in sight. TakeLines cuts long lines into rows of one height, so a row's
 * place follows from its index alone.
 */
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>The log as a scrolling list. It follows the newest line until the tester scrolls back.</summary>
public sealed class DebugConsolePage : Component
{
    private const float RowHeight = 30;
    private const float Padding = 16;
    private const float Width = AdminPanel.PageWidth - 2 * Padding, Height = AdminPanel.PageHeight - 2 * Padding;
    private const int CharactersInRow = 56;

    /// <summary>Only the rows in sight have a label.</summary>
    private readonly Label[] _labels = new Label[(int)(Height / RowHeight) + 2];
    private readonly ScrollArea _scroll = new(new Node("Rows", Rect.Top(0)));
    private (Journal.Level Level, string Text)[] _rows = [];
    /// <summary>
    /// DebugConsole counts from 0, so -1 makes the first comparison differ.
    /// </summary>
    private int _version = -1;

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Row, 24));
        Node.Add(new Node("Scroll", Rect.At(Padding, Padding, Width, Height)) { _scroll });
        for (var i = 0; i < _labels.Length; i++)
            _scroll.Content.Add(new Node("Row") { (_labels[i] = new Label(Look.Least.At(20)) { Align = Align.Left, Wrap = false, Markup = false }) });
    }

    protected override void OnLateUpdate()
    {
        // Old lines leave at the top: the list holds still while it is being read.
        if (_version != DebugConsole.Version && !_scroll.Moving && _scroll.Offset >= _scroll.Limit - 1) TakeLines();
        var first = Math.Max(0, (int)(_scroll.Offset / RowHeight));
        for (var row = first; row < first + _labels.Length; row++)
        {
            // There are 33 labels, so row 33 takes over the label of row 0. The loop covers 33
            // successive rows, hence no two of them share one.
            var label = _labels[row % _labels.Length];
            var (level, text) = row < _rows.Length ? _rows[row] : (Journal.Level.Info, "");
            label.Node.Rect = Rect.At(0, row * RowHeight, Width, RowHeight);
            label.Text = text;
            label.Colour = level switch { Journal.Level.Error => Look.News, Journal.Level.Warning => Look.HoneyLip, _ => Look.Ink };
        }
    }

    private void TakeLines()
    {
        // Read before the lines: one logged in between only causes another copy, while the other
        // order could miss it.
        _version = DebugConsole.Version;
        _rows = [.. DebugConsole.Lines().SelectMany(static line => RowsOf(line.Text), static (line, row) => (line.Level, row))];
        _scroll.Content.Size = new(Width, _rows.Length * RowHeight);
        _scroll.Offset = _scroll.Limit;
    }

    /// <summary>
    /// 120 characters become rows of 56, 56 and 8. The index runs through the whole text, so every
    /// row but the entry's first is indented, even after a line break.
    /// </summary>
    private static IEnumerable<string> RowsOf(string text) =>
        text.Split('\n').SelectMany(static line => line.EnumerateRunes().Chunk(CharactersInRow))
            .Select(static (row, index) => (index > 0 ? "    " : "") + string.Concat(row));
}
