using SkiaSharp;

namespace Lumo;

/// <summary>Groups that fade but stay the same inside: they are drawn once and kept as pictures while each frame shows them.</summary>
internal sealed class Stills
{
    /// <summary>One group; its picture is made when it is first needed.</summary>
    public sealed class Still
    {
        public SKImage? Picture { get; set; }

        internal bool Shown { get; set; }
    }

    private readonly Dictionary<(int Content, SKRect Place), Still> _groups = [];

    /// <summary>Tells of a group in this frame; answers if the last frame showed the same.</summary>
    public Still? Meet(int content, SKRect place)
    {
        if (_groups.TryGetValue((content, place), out var known))
        {
            known.Shown = true;
            return known;
        }
        _groups.Add((content, place), new() { Shown = true });
        return null;
    }

    /// <summary>Forgets the groups that this frame didn't show.</summary>
    public void Tidy()
    {
        foreach (var (key, still) in _groups)
        {
            if (!still.Shown)
            {
                still.Picture?.Dispose();
                _groups.Remove(key);
            }
            still.Shown = false;
        }
    }

    /// <summary>What pictures show may have changed.</summary>
    public void Clear()
    {
        Tidy();
        Tidy();
    }
}
