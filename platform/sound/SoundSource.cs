namespace Lumo;

/// <summary>Plays one clip. Playing it again starts the clip anew; what still sounded fades within a few milliseconds.</summary>
public sealed class SoundSource
{
    private readonly Mixer _mixer;
    private bool _on;
    private long _delay;
    private Head _now;
    private Head _before;

    /// <summary>A source on the game's mixer, or on another one.</summary>
    public SoundSource(SoundClip? clip, Mixer? mixer = null)
    {
        Clip = clip;
        _mixer = mixer ?? Sound.Mixer;
    }

    /// <summary>What the next <see cref="Play"/> starts; none stays silent.</summary>
    public SoundClip? Clip { get; set; }

    /// <summary>0 to 1; a change slides within a few milliseconds.</summary>
    public float Volume { get; set; } = 1;

    /// <summary>-1 left, 0 middle, 1 right; what lies beyond counts as the edge.</summary>
    public float Pan { get; set; }

    public bool Loop { get; set; }

    /// <summary>Whether it sounds or is about to.</summary>
    public bool IsPlaying => _on;

    /// <summary>Seconds into the clip.</summary>
    public double Time => (double)_now.Position / SoundClip.Rate;

    /// <summary>Starts the clip from its beginning, after some real seconds.</summary>
    public void Play(double delaySeconds = 0)
    {
        if (Clip == null) return;
        lock (_mixer.Gate)
        {
            if (_now.Gain != default) _before = _now;
            _now = new Head { Clip = Clip };
            _delay = (long)(Math.Max(0, delaySeconds) * SoundClip.Rate);
            SwitchOn();
        }
    }

    /// <summary>Falls silent and keeps its place for <see cref="Resume"/>.</summary>
    public void Pause() => _on = false;

    /// <summary>Goes on from where it was paused; one that wasn't stays silent.</summary>
    public void Resume()
    {
        lock (_mixer.Gate)
            if (_now.Clip != null) SwitchOn();
    }

    /// <summary>Falls silent for good.</summary>
    public void Stop()
    {
        lock (_mixer.Gate)
        {
            if (_now.Gain != default) _before = _now;
            _now = default;
            _on = false;
        }
    }

    /// <summary>Falls silent if it is an effect of which nothing has sounded yet.</summary>
    internal bool DropUnheard()
    {
        if (Loop || _now.Position > 0) return false;
        _on = false;
        return true;
    }

    private void SwitchOn()
    {
        _on = true;
        _mixer.Add(this);
    }

    /// <summary>Adds the next samples to the buffer; false once the source has nothing more to say.</summary>
    internal bool Render(Span<float> buffer)
    {
        if (_before.Gain != default) _before.Blend(buffer, default, Loop);
        _before = default;
        if (!_on && _now.Gain == default) return false;

        var wait = (int)Math.Min(_delay, buffer.Length / 2);
        _delay -= wait;
        buffer = buffer[(wait * 2)..];
        if (buffer.IsEmpty) return true;

        var pan = Math.Clamp(Pan, -1, 1) * MathF.PI / 2;
        var goal = _on ? new Gain(Volume * MathF.Cos(Math.Max(0, pan)), Volume * MathF.Cos(Math.Min(0, pan))) : default;
        if (!_now.Blend(buffer, goal, Loop))
        {
            _now = default;
            _on = false;
        }
        return _on;
    }

    private readonly record struct Gain(float Left, float Right);

    /// <summary>A place in a clip that moves on as it sounds.</summary>
    private struct Head
    {
        public SoundClip? Clip;
        public int Position;
        public Gain Gain;

        /// <summary>Adds samples while the gain slides to the goal; false at the clip's end.</summary>
        public bool Blend(Span<float> buffer, Gain goal, bool loop)
        {
            var frames = buffer.Length / 2;
            var (complete, ready) = (Clip!.IsComplete, Clip.Ready);
            // What isn't unpacked yet is waited for.
            if (!complete && ready < Position + frames)
            {
                Gain = default;
                return true;
            }
            // A clip begins with its own attack: it must not be dulled.
            var (left, right) = Position == 0 ? goal : Gain;
            Gain = goal;
            var (leftStep, rightStep) = ((goal.Left - left) / frames, (goal.Right - right) / frames);
            var samples = Clip.Samples;
            var other = Clip.Channels - 1;
            for (var i = 0; i < buffer.Length; i += 2)
            {
                if (Position == ready)
                {
                    if (!loop || ready == 0) return false;
                    Position = 0;
                }
                var at = Position++ * (other + 1);
                buffer[i] += samples[at] * left / short.MaxValue;
                buffer[i + 1] += samples[at + other] * right / short.MaxValue;
                left += leftStep;
                right += rightStep;
            }
            return loop || Position < ready;
        }
    }
}
