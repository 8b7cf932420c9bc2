/*
 * Lays out equal bars in a row and fills the first Done of them, at once when built and with a
 * motion when Done changes later.
 */
namespace Lumo;

/// <summary>Progress in a few steps: one short bar each.</summary>
public class Steps(int count, int done = 0) : Component
{
    private const float Gap = 10;

    private readonly Bar[] _bars = new Bar[count];
    private int _done = done;

    public int Done
    {
        get => _done;
        set
        {
            if (_done == value) return;
            _done = value;
            // Bars already at their goal are left alone: from 2 to 4, bars 2 and 3 fill. Before
            // OnBuild the entries are null and skipped.
            for (var i = 0; i < count; i++)
                if (_bars[i] is { } bar && bar.Share != (i < value ? 1 : 0)) bar.FillTo(i < value ? 1 : 0);
        }
    }

    protected override void OnBuild()
    {
        Node.Add(new Row { Gap = Gap, Stretch = true });
        for (var i = 0; i < count; i++)
            Node.Add(new Node("Step", Rect.Centre(0, 0)) { new Grow(), new Bar(i < _done ? 1 : 0).Out(out _bars[i]) });
    }
}
