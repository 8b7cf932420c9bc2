/*
 * Checks the mixer by its output: a test plays sources with made-up clips, renders a number of
 * frames and examines the samples or the state of the sources. Time passes only through Render, so
 * positions and ends can be worked out in frames, at 44100 to the second. Buffers hold left and
 * right in turn, which puts frame n at 2n and 2n + 1. Clicks are found by LargestStep, as leaps
 * between neighbouring samples of one side.
 */
using Lumo;
using Xunit;

namespace Tests.Sounds;

/// <summary>The mixer renders into a buffer here: no device is needed to know what a player would hear.</summary>
public class MixerTests
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no sounds carry over from one to the
    /// next.
    /// </summary>
    private readonly Mixer _mixer = new();

    /// <summary>
    /// A constant 16384 of 32768 is heard as 0.5 at full volume, which makes expected levels easy
    /// to work out.
    /// </summary>
    private static SoundClip Level(int frames) => new("level", [.. Enumerable.Repeat((short)16384, frames)], 1);

    /// <summary>
    /// A wave of 441 Hz takes 100 frames. Its peak is 20000 / 32768, about 0.61, and its steepest
    /// step about 0.038; the limits for clicks build on these numbers.
    /// </summary>
    private static SoundClip Tone(int frames) =>
        new("tone", [.. Enumerable.Range(0, frames).Select(i => (short)(20000 * Math.Sin(i * 2 * Math.PI * 441 / SoundClip.Rate)))], 1);

    /// <summary>
    /// Successive calls continue the same stream, as the mixer keeps its place between them.
    /// </summary>
    private float[] Render(int frames)
    {
        var stereo = new float[frames * 2];
        _mixer.Render(stereo);
        return stereo;
    }

    [Theory]
    [InlineData(1, 0, 0.5, 0.5)]
    [InlineData(0.5, 0, 0.25, 0.25)]
    [InlineData(1, -1, 0.5, 0)]
    [InlineData(1, 0.5, 0.3536, 0.5)]
    [InlineData(1, 7, 0, 0.5)]
    public void Volume_and_pan_set_the_level_of_each_side(float volume, float pan, float left, float right)
    {
        // Indices 1000 and 1001 are the two sides of frame 500, well past the start. Pan weakens
        // only the far side: at 0.5 the left falls to 0.5 × 0.7071 = 0.3536 and the right stays at
        // 0.5. A pan of 7 has to act like 1.
        new SoundSource(Level(2000), _mixer) { Volume = volume, Pan = pan }.Play();
        var heard = Render(600);
        Assert.Equal(left, heard[1000], 3);
        Assert.Equal(right, heard[1001], 3);
    }

    [Fact]
    public void A_delayed_clip_starts_on_the_sample_and_ends_by_itself()
    {
        var source = new SoundSource(Level(1000), _mixer);
        // 0.01 s are 441 frames, so frame 440 is silent and 441 is the first to sound. The clip's
        // 1000 frames end after frame 1440; having rendered 1440, one is left and the source still
        // plays. The next render uses it up, and its second frame is silent.
        source.Play(0.01);
        var heard = Render(1440);
        Assert.Equal(0, heard[2 * 440]);
        Assert.NotEqual(0, heard[2 * 441]);
        Assert.True(source.IsPlaying);
        Assert.Equal(0, Render(10)[2]);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_loop_goes_on_without_a_seam()
    {
        // 1000 frames are ten whole waves, so the clip's end fits its beginning. 5000 frames cross
        // the seam four times, and the limit of 0.04 lies just above the wave's own step of 0.038.
        var source = new SoundSource(Tone(1000), _mixer) { Loop = true };
        source.Play();
        Assert.True(LargestStep(Render(5000)) < 0.04);
        Assert.True(source.IsPlaying);
    }

    /// <summary>
    /// Each entry acts between two renders. The name serves only as the message when the test
    /// fails.
    /// </summary>
    public static TheoryData<string, Action<SoundSource, Mixer>> Interruptions => new()
    {
        { "stop", (source, _) => source.Stop() },
        { "pause", (source, _) => source.Pause() },
        { "again", (source, _) => source.Play() },
        { "another clip", (source, _) => { source.Clip = Tone(9000); source.Play(); } },
        { "silence", (source, _) => source.Volume = 0 },
        { "other side", (source, _) => source.Pan = 1 },
        { "hidden window", (_, mixer) => mixer.Suspended = true },
    };

    [Theory]
    [MemberData(nameof(Interruptions))]
    public void No_interruption_clicks(string what, Action<SoundSource, Mixer> interrupt)
    {
        var source = new SoundSource(Tone(40000), _mixer);
        source.Play();
        // A quarter of a wave past the zero: a cut here would leap by half the scale.
        var before = Render(1025);
        interrupt(source, _mixer);
        var after = Render(2000);
        // Both parts are joined so that the leap from one render to the next is measured too. 0.09
        // leaves room for a quick fade on top of the wave's own step, but not for a cut from 0.61.
        Assert.True(LargestStep([.. before, .. after]) < 0.09, what);
    }

    [Fact]
    public void A_paused_or_suspended_sound_goes_on_where_it_was()
    {
        var source = new SoundSource(Tone(40000), _mixer);
        source.Play();
        Render(1000);
        source.Pause();
        Render(3000);
        var place = source.Time;
        // 1000 frames are 0.023 s. Had the 3000 frames of the pause counted, it would be 0.09 s.
        Assert.InRange(place, 0.02, 0.03);
        source.Resume();
        Render(1000);
        _mixer.Suspended = true;
        Render(5000);
        _mixer.Suspended = false;
        Render(441);
        // The 1000 and 441 frames that were heard add 0.033 s; the 5000 suspended ones would add
        // 0.11 s more. The range leaves some room for fades.
        Assert.InRange(source.Time, place + 0.03, place + 0.05);
        source.Stop();
        // Resume continues a paused source but must not revive a stopped one.
        source.Resume();
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void When_a_device_comes_music_begins_and_missed_effects_are_over()
    {
        var music = new SoundSource(Level(40000), _mixer) { Loop = true, Volume = 0.5f };
        var heard = new SoundSource(Level(40000), _mixer) { Volume = 0.2f };
        heard.Play();
        Render(1000);
        // The device is gone for a while.
        var missed = new SoundSource(Level(40000), _mixer);
        music.Play();
        missed.Play();
        // Neither music nor missed has been rendered yet, and only the loop may survive that. The
        // effect that had already begun goes on.
        _mixer.Listen();
        Assert.Equal((true, true, false), (music.IsPlaying, heard.IsPlaying, missed.IsPlaying));
        // 0.5 × 0.5 from the music and 0.5 × 0.2 from the effect make 0.35; the missed one would
        // add another 0.5.
        Assert.Equal(0.35, Render(600)[1000], 2);
    }

    [Fact]
    public void A_crowd_of_sounds_stays_in_range_and_costs_no_memory()
    {
        // Forty equal waves in step would peak at about 24, far beyond the limit of 1.
        var crowd = Enumerable.Range(0, 40).Select(_ => new SoundSource(Tone(4000), _mixer)).ToArray();
        var stereo = new float[1024];
        void PlayAll()
        {
            foreach (var source in crowd) source.Play();
            // Five buffers of 512 frames are 2560, so the clips of 4000 are still sounding when
            // they are played again below.
            for (var i = 0; i < 5; i++)
            {
                _mixer.Render(stereo);
                Assert.All(stereo.Chunk(64), part => Assert.True(part.Max(MathF.Abs) <= 1));
            }
        }
        // A first round lets the mixer and the runtime allocate what they need once, before the
        // count begins.
        PlayAll();
        var before = GC.GetAllocatedBytesForCurrentThread();
        foreach (var source in crowd) source.Play();
        // Ten buffers are 5120 frames, so the ends of the clips are measured as well. The samples
        // aren't checked here, since the assertions would allocate memory themselves.
        for (var i = 0; i < 10; i++) _mixer.Render(stereo);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>The largest leap between two neighbouring samples of one side.</summary>
    private static float LargestStep(float[] stereo) => Enumerable.Range(2, stereo.Length - 2).Max(i => MathF.Abs(stereo[i] - stereo[i - 2]));
}
