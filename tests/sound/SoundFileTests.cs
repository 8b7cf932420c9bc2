using Lumo;
using Lumo.Sounds;
using Xunit;

namespace Tests.Sounds;

/// <summary>The files that players hear: how loud, how clean, and whether they are music.</summary>
public class SoundFileTests
{
    private static readonly string Folder = Path.Combine(Resource.Folder, "sounds");

    [Fact]
    public void Every_sound_is_as_loud_as_its_kind_and_free_of_clicks() => Assert.Empty(Studio.Check(Folder));

    [Fact]
    public void The_eight_letter_steps_rise_through_one_key()
    {
        // A B D E F# A B D, as half tones above the first.
        int[] scale = [0, 2, 5, 7, 9, 12, 14, 17];
        var heard = Enumerable.Range(1, 8).Select(i => LoudestHalfTone(Studio.Read(Path.Combine(Folder, $"letter-{i}.ogg")).Left));
        Assert.Equal(scale, heard);
    }

    [Fact]
    public void A_clip_unpacks_in_the_background_and_a_missing_one_stays_silent()
    {
        var clip = Sound.Load("sounds/Letter-1");
        var missing = Sound.Load("sounds/no-such-sound");
        clip.Prepare();
        missing.Prepare();
        Assert.True(SpinWait.SpinUntil(() => clip.IsComplete && missing.IsComplete, 10_000));
        Assert.InRange(clip.Length, 0.3, 1.5);
        Assert.Equal(0, missing.Length);

        var mixer = new Mixer();
        foreach (var each in new[] { clip, missing }) new SoundSource(each, mixer).Play();
        var stereo = new float[8820];
        mixer.Render(stereo);
        Assert.Contains(stereo, value => value > 0.05f);
    }

    /// <summary>The note from A4 on that a recording holds most of.</summary>
    private static int LoudestHalfTone(float[] samples) => Enumerable.Range(-5, 30).MaxBy(step =>
    {
        var pace = 2 * Math.PI * 440 * Math.Pow(2, step / 12.0) / SoundClip.Rate;
        var (x, y) = (0.0, 0.0);
        for (var i = 0; i < samples.Length; i++)
        {
            x += samples[i] * Math.Cos(i * pace);
            y += samples[i] * Math.Sin(i * pace);
        }
        return x * x + y * y;
    });
}
