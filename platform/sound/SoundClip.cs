using NVorbis;

namespace Lumo;

/// <summary>One sound of the game. Its samples are unpacked by a worker, and it may play as soon as the first are there.</summary>
public sealed class SoundClip
{
    /// <summary>Samples a second of every clip and of the mixer.</summary>
    public const int Rate = 44100;

    private const int Step = 4096;

    /// <summary>So much is unpacked without a pause: 5 seconds.</summary>
    private const int Head = 5 * Rate;

    private short[] _samples = [];
    private volatile int _ready;
    private volatile bool _complete;
    private int _asked;

    /// <summary>A clip among the resources.</summary>
    internal SoundClip(string path) => Name = path;

    /// <summary>A clip made of samples that are at hand, the channels side by side.</summary>
    public SoundClip(string name, short[] samples, int channels)
    {
        Name = name;
        Channels = channels;
        _samples = samples;
        _ready = samples.Length / channels;
        _complete = true;
        _asked = 1;
    }

    /// <summary>Its path among the resources.</summary>
    public string Name { get; }

    /// <summary>1 or 2.</summary>
    public int Channels { get; private set; } = 1;

    /// <summary>Whether all its samples are unpacked.</summary>
    public bool IsComplete => _complete;

    /// <summary>Seconds, known once the clip is complete.</summary>
    public double Length => (double)_ready / Rate;

    /// <summary>Has the samples unpacked in the background, once.</summary>
    public void Prepare()
    {
        if (_asked == 0) Task.Factory.StartNew(() => Unpack(), TaskCreationOptions.LongRunning);
    }

    /// <summary>Frames that may be read, from the start on.</summary>
    internal int Ready => _ready;

    internal ReadOnlySpan<short> Samples => _samples;

    /// <summary>Unpacks the samples here and now, unless that was begun before or the file is larger than wanted.</summary>
    internal void Unpack(long largest = long.MaxValue)
    {
        var path = Resource.File(Name);
        // Who finds the work begun relies on its end: the size has to be known before.
        if (path is not null && new FileInfo(path) is { Exists: true } found && found.Length > largest) return;
        if (Interlocked.Exchange(ref _asked, 1) != 0) return;
        try
        {
            using var file = File.OpenRead(path ?? throw new FileNotFoundException("no such file"));
            using var reader = new VorbisReader(file, false);
            if (reader.SampleRate != Rate || reader.Channels is < 1 or > 2) throw new InvalidDataException($"{reader.SampleRate} Hz, {reader.Channels} channels");
            Channels = reader.Channels;
            _samples = new short[reader.TotalSamples * Channels];
            var some = new float[Step * Channels];
            for (var at = 0; at < _samples.Length;)
            {
                var count = Math.Min(reader.ReadSamples(some, 0, some.Length), _samples.Length - at);
                if (count <= 0) break;
                for (var i = 0; i < count; i++) _samples[at + i] = (short)MathF.Round(Math.Clamp(some[i], -1, 1) * short.MaxValue);
                at += count;
                _ready = at / Channels;
                // A long piece only has to stay ahead of its listener.
                if (_ready > Head) Thread.Sleep(10);
            }
        }
        catch (Exception error)
        {
            Journal.Warning($"Sound {Name} can't be read: {error.Message}");
        }
        _complete = true;
    }
}
