/*
 * Draws one override as a card and keeps no state: both taps only pass the key to the callbacks,
 * and the page does the rest.
 */
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>The row of one override: a tap selects its key, the bin ends it.</summary>
public sealed class ModifiedRCValue(string key, string value, Action<string> select, Action<string> delete) : Component, IPointerClick
{
    public const float Height = 84;

    public void OnPointerClick(Touch touch) => select(key);

    protected override void OnBuild()
    {
        // A value of 50 plain letters shows 43 and the ellipsis, one of 44 stays whole. Taking
        // runes avoids cutting a surrogate pair in half.
        var start = value.Length > 44 ? string.Concat(value.EnumerateRunes().Take(43)) + "…" : value;
        Node.Add(new Shape(Look.Row, 24));
        Node.Add(new Node("RowKey", Rect.At(24, 8, 570, 38)) { new Label(Look.Heading.At(26), key) { Align = Align.Left, Wrap = false } });
        Node.Add(new Node("RowValue", Rect.At(24, 44, 570, 32)) { new Label(Look.Least, start) { Align = Align.Left, Wrap = false, Markup = false } });
        Node.Add(new Node("Delete", Rect.At(612, 10, 64, 64)) { new Button(Look.Close, () => delete(key)) { LineIcon = "trash" } });
    }
}
