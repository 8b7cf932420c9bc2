/*
 * Lets a tester pick one text from a list that lies over the admin panel. A tap on the button
 * builds the list anew from Options; a tap on an entry closes it, sets Index and then calls the
 * callback. The open list hangs under the panel's node and not under this one, so Close has to
 * remove it when this component is disabled.
 */
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>Shows one of several texts; a tap opens the list of all over the admin panel.</summary>
/// <param name="chosen">Called with the index that the tester has chosen.</param>
public sealed class Dropdown(Action<int> chosen) : Component
{
    private const float EntryHeight = 64;
    private const float ListWidth = 660, MostListHeight = 1000;

    private Button _button = null!;
    private Node? _list;

    public IReadOnlyList<string> Options { get; set; } = [];

    /// <summary>Options that only head a group, and can't be chosen.</summary>
    public Predicate<string> IsHeading { get; init; } = static _ => false;

    /// <summary>Stands before the chosen option.</summary>
    public string Prefix { get; init; } = "";

    /// <summary>Setting it does not call the callback.</summary>
    public int Index
    {
        get;
        set
        {
            // Stored first, because Selected reads it for the button's text. The button must be
            // built and Options must already hold this index, or the setter throws.
            field = value;
            _button.Text = Prefix + Selected;
        }
    }

    public string Selected => Options[Index];

    protected override void OnBuild() =>
        Node.Add(_button = new Button(Look.Secondary, Open) { LineIcon = "down", IconLast = true, TextSize = 26, Radius = 24 });

    protected override void OnDisable() => Close();

    private void Open()
    {
        Close();
        var entries = new Node("Entries", Rect.Top(Options.Count * EntryHeight));
        for (var index = 0; index < Options.Count; index++) entries.Add(Entry(index));
        // 15 entries take 960 and fit; 16 would take 1024, so the list stops at 1000 and scrolls.
        var height = Math.Min(entries.SizeDelta.Y, MostListHeight);
        var scroll = new ScrollArea(entries);
        _list = new Node("List", Rect.Fill)
        {
            new BackKeyCatcher(Close),
            new Node("Outside", Rect.Fill) { new Shape(Look.Dim), new TapArea(Close) },
            new Node("Paper", Rect.Centre(ListWidth + 24, height + 24)) { new Shape(Look.Paper, 24) },
            new Node("Scroll", Rect.Centre(ListWidth, height)) { scroll },
        };
        Node.GetInParents<AdminPanel>()!.Node.Add(_list);
        // Brings the current entry to the middle: index 20 in a list 1000 high gives 20.5 * 64 -
        // 500 = 812. The first entries give a negative number, which becomes 0.
        scroll.Offset = Math.Clamp((Index + 0.5f) * EntryHeight - height / 2, 0, scroll.Limit);
    }

    private Node Entry(int index)
    {
        var text = Options[index];
        var entry = new Node(text, Rect.At(0, index * EntryHeight, ListWidth, EntryHeight));
        if (index == Index) entry.Add(new Shape(Look.TabTrack, 16));
        var style = IsHeading(text) ? Look.Least : Look.Body.At(28);
        entry.Add(new Node("Text", Rect.Fill with { SizeDelta = new(-40, 0) }) { new Label(style, text) { Align = Align.Left, Wrap = false } });
        // The index is set before the callback runs, so the callback can already read the new
        // Selected.
        if (!IsHeading(text)) entry.Add(new TapArea(() =>
        {
            Close();
            Index = index;
            chosen(index);
        }));
        return entry;
    }

    private void Close()
    {
        _list?.Hidden().Destroy();
        _list = null;
    }

    private sealed class TapArea(Action tapped) : Component, IPointerClick
    {
        public void OnPointerClick(Touch touch) => tapped();
    }
}
