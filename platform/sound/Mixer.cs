namespace Lumo;

/// <summary>Adds up all sources that play into one stereo stream, without allocating and without clicks.</summary>
public sealed class Mixer
{
    /// <summary>Frames over which a change of volume slides: 6 ms.</summary>
    private const int Slice = 256;

    /// <summary>Above this the sum is bent smoothly, so that many sounds at once never crackle.</summary>
    private const float Knee = 0.8f;

    private readonly List<SoundSource> _playing = new(128);
    private float _level = 1;

    /// <summary>Silent without losing a moment of any sound, as while the window is hidden.</summary>
    public bool Suspended { get; set; }

    /// <summary>Silent in the same way, while the stage is held.</summary>
    public bool Held { get; internal set; }

    /// <summary>Whether a device listens; until then no clip needs to be unpacked.</summary>
    internal bool IsHeard { get; private set; }

    /// <summary>All that sounded has faded, because the mixer is <see cref="Suspended"/>.</summary>
    internal bool IsSilent => Suspended && _level == 0;

    internal Lock Gate { get; } = new();

    /// <summary>A device is there. An effect that began while nobody could hear it is over by now; music begins.</summary>
    public void Listen()
    {
        lock (Gate)
        {
            IsHeard = true;
            _playing.RemoveAll(static source => source.DropUnheard());
            foreach (var source in _playing) source.Clip?.Prepare();
        }
    }

    internal void Add(SoundSource source)
    {
        if (IsHeard) source.Clip?.Prepare();
        if (!_playing.Contains(source)) _playing.Add(source);
    }

    /// <summary>Fills the buffer, left and right side by side, with the next samples.</summary>
    public void Render(Span<float> stereo)
    {
        stereo.Clear();
        lock (Gate)
        {
            while (!stereo.IsEmpty)
            {
                var slice = stereo[..Math.Min(stereo.Length, Slice * 2)];
                stereo = stereo[slice.Length..];
                var goal = Suspended || Held ? 0 : 1;
                if (_level == 0 && goal == 0) continue;
                for (var i = _playing.Count - 1; i >= 0; i--)
                    if (!_playing[i].Render(slice)) _playing.RemoveAt(i);
                Finish(slice, goal);
            }
        }
    }

    private void Finish(Span<float> slice, float goal)
    {
        var step = (goal - _level) * 2 / slice.Length;
        for (var i = 0; i < slice.Length; i++)
        {
            if ((i & 1) == 0) _level += step;
            var value = slice[i] * _level;
            var over = MathF.Abs(value) - Knee;
            slice[i] = over <= 0 ? value : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh(over / (1 - Knee)), value);
        }
        _level = goal;
    }
}
