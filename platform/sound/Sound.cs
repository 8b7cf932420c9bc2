using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Lumo;

/// <summary>The game's way to the loudspeakers. Where there is no sound device, all calls work and nothing is heard.</summary>
public static unsafe class Sound
{
    /// <summary>A file up to this size is unpacked ahead: the taps of the game must answer at once.</summary>
    private const int Small = 24 * 1024;

    /// <summary>Seconds from one look at the list of devices to the next.</summary>
    private const double LookDelay = 2;

    private static readonly Dictionary<string, SoundClip> Clips = [];
    private static readonly float[] Buffer = GC.AllocateArray<float>(2 * 1024, pinned: true);
    private static SDL_AudioStream* _stream;
    private static bool _started;
    private static double _nextLook;
    private static uint[] _devices = [];
    private static bool _missing;
    private static Task _unpacking = Task.CompletedTask;

    /// <summary>Where all sources play unless they name another.</summary>
    public static Mixer Mixer { get; } = new();

    /// <summary>Set while nobody plays: everything holds its breath.</summary>
    public static bool Suspended
    {
        get => Mixer.Suspended;
        set => Mixer.Suspended = value;
    }

    /// <summary>The Ogg file at a path of the resources. It costs nothing until the device is open.</summary>
    public static SoundClip Load(string path)
    {
        if (Clips.TryGetValue(path, out var clip)) return clip;
        clip = Clips[path] = new SoundClip(path);
        if (Mixer.IsHeard) UnpackSoon(clip);
        return clip;
    }

    /// <summary>From here on there is sound. Call it once the first picture stands: opening a device may take a moment.</summary>
    public static void Start() => _started = true;

    /// <summary>
    /// Call it often: opens the device as soon as there is one, and lets go of it while <see cref="Suspended"/>, because an open
    /// one keeps the computer awake. Sources keep their places.
    /// </summary>
    public static void Follow()
    {
        if (Suspended && Mixer.IsSilent)
        {
            Close();
            _nextLook = 0;
        }
        if (Suspended || !_started || Clock.Real < _nextLook) return;
        _nextLook = Clock.Real + LookDelay;
        // SDL doesn't always find its way to headphones that were plugged in later, unless it is started anew.
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 || (_stream == null ? HasDevice() : !Devices().SequenceEqual(_devices))) Open();
    }

    /// <summary>Closes the device for good.</summary>
    public static void Stop()
    {
        _started = false;
        Close();
    }

    private static void Open()
    {
        Close();
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            Journal.Info($"There is no sound: {SDL_GetError()}");
            _nextLook = double.PositiveInfinity;
            return;
        }
        _devices = Devices();
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundClip.Rate };
        if (HasDevice()) _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Fill, 0);
        if (_stream == null)
        {
            if (!_missing) Journal.Info($"There is no sound device: {SDL_GetError()}".TrimEnd(' ', ':'));
            _missing = true;
            return;
        }
        _missing = false;
        Mixer.Listen();
        foreach (var clip in Clips.Values) UnpackSoon(clip);
        SDL_ResumeAudioStreamDevice(_stream);
    }

    private static void Close()
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0) return;
        SDL_DestroyAudioStream(_stream);
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    private static uint[] Devices()
    {
        int count;
        var list = SDL_GetAudioPlaybackDevices(&count);
        uint[] devices = [.. new ReadOnlySpan<uint>(list, count)];
        SDL_free(list);
        return devices;
    }

    /// <summary>Where Linux has no sound card, asking for one would fill the console with complaints.</summary>
    private static bool HasDevice() => Devices().Length > 0
        && (SDL_GetCurrentAudioDriver() != "alsa" || (Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any()));

    /// <summary>One after the other, so that the start of the game keeps its cores.</summary>
    private static void UnpackSoon(SoundClip clip) =>
        _unpacking = _unpacking.ContinueWith(_ => clip.Unpack(Small), TaskScheduler.Default);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint user, SDL_AudioStream* stream, int wanted, int total)
    {
        while (wanted > 0)
        {
            var part = Buffer.AsSpan(0, Math.Min(Buffer.Length, (wanted + 7) / 8 * 2));
            Mixer.Render(part);
            fixed (float* samples = part) SDL_PutAudioStreamData(stream, (nint)samples, part.Length * sizeof(float));
            wanted -= part.Length * sizeof(float);
        }
    }
}
