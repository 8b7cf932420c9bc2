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

    private static readonly Dictionary<string, SoundClip> Clips = [];
    private static readonly float[] Buffer = GC.AllocateArray<float>(2 * 1024, pinned: true);
    private static SDL_AudioStream* _stream;
    private static Task _unpacking = Task.CompletedTask;

    /// <summary>Where all sources play unless they name another.</summary>
    public static Mixer Mixer { get; } = new();

    /// <summary>Set while the window is hidden: everything holds its breath.</summary>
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

    /// <summary>Opens the sound device. Call it once the first picture stands: it may take a moment.</summary>
    public static void Start()
    {
        if (_stream != null) return;
        var spec = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = SoundClip.Rate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) && HasCard())
            _stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Fill, 0);
        if (_stream == null)
        {
            Journal.Info($"There is no sound device: {SDL_GetError()}".TrimEnd(' ', ':'));
            return;
        }
        Mixer.Listen();
        foreach (var clip in Clips.Values) UnpackSoon(clip);
        SDL_ResumeAudioStreamDevice(_stream);
    }

    /// <summary>Closes the device; sources keep their places.</summary>
    public static void Stop()
    {
        if (_stream == null) return;
        SDL_DestroyAudioStream(_stream);
        _stream = null;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Where Linux has no sound card, asking for one would fill the console with complaints.</summary>
    private static bool HasCard() => SDL_GetCurrentAudioDriver() != "alsa"
        || (Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any());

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
