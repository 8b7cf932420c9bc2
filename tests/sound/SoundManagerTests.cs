/*
 * Calls the sound player's methods and reads back which of its sources play and at what volume.
 * Each test hands a private body to FreshRun.Of; the body calls Start before it touches Sounds,
 * and Frames moves time on where a fade is measured. Heard looks only at the numbered list and
 * stops what it finds there, while All adds the sources that have fields of their own. Clips are
 * named by their place in the list, so the tests depend on its order.
 */
using System.Reflection;
using Lumo;
using Xunit;

namespace Tests.Sounds;

/// <summary>Which clip answers which event, and how loudly the player's settings let it.</summary>
public class SoundManagerTests
{
    private static SoundManager Sounds => SoundManager.instance;

    [Fact]
    public void A_word_climbs_eight_steps_and_comes_down_again() => FreshRun.Of(Steps);

    private static void Steps()
    {
        Start();
        // Going down has a row of its own: after 25 comes 17, not 24. The lowest step, 15, sounds
        // twice before the silence that Play writes as -1.
        Assert.Equal([23, 24, 25, 17, 16, 15, 15, -1], Play("+++-----"));
        // The eighth letter reaches 30, and the ninth and tenth stay there. The step down from the
        // top is 21.
        Assert.Equal([23, 24, 25, 26, 27, 28, 29, 30, 30, 30, 21], Play("++++++++++-"));
        Sounds.ResetSelectIndex();
        Assert.Equal([23], Play("+"));
        Assert.Equal(0.4f, Sounds.selects[0].Pan);

        // ToList presses the letters once and in order, however often the comparison walks through
        // the result. Single throws if one letter leaves two clips of the list playing.
        static IEnumerable<int> Play(string letters) => letters.Select(letter =>
            Heard(() => (letter == '+' ? (Action<float>)Sounds.SelectLetter : Sounds.DeselectLetter)(0.4f)).DefaultIfEmpty(-1).Single()).ToList();
    }

    [Fact]
    public void Every_event_has_a_clip_of_its_own() => FreshRun.Of(Events);

    private static void Events()
    {
        Start();
        // HintJiggle is silent while this is off, as the check after the loop shows, and the loop
        // needs a sound from each event.
        WheelController.running = true;
        string[] rules = ["StopMusic", "PlayMusic", "ArrangeMusic", "ArrangeMuted", "ResetSelectIndex", "SetMusicVolume", "SelectLetter", "DeselectLetter"];
        // Events are found by reflection, so a new public void method counts as one unless it is
        // named in rules or begins with Stop or Pause.
        var events = typeof(SoundManager).GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
            .Where(method => method.ReturnType == typeof(void) && !method.IsSpecialName && !rules.Contains(method.Name) && !method.Name.StartsWith("Stop") && !method.Name.StartsWith("Pause")).ToList();
        var clips = new List<string>();
        foreach (var method in events)
        {
            method.Invoke(Sounds, method.GetParameters().Length == 0 ? [] : [0f]);
            // Single demands exactly one playing source, which is why each is stopped before the
            // next event.
            var source = All().Single(source => source.IsPlaying);
            clips.Add(source.Clip!.Name);
            source.Stop();
        }
        // A new event changes this number. With two sounds shared, 98 events leave 96 different
        // clips.
        Assert.Equal(98, clips.Count);
        // Cards are dealt and the daily gift opens with the same sound; the wheel's lightning borrows that of the bursting star.
        Assert.Equal(clips.Count - 2, clips.Distinct().Count());
        Assert.All(clips, clip => Assert.True(Resource.Has(clip), clip));

        WheelController.running = false;
        Assert.Empty(Heard(Sounds.HintJiggle));
        Sounds.NotificationPopupIdle();
        Assert.Empty(Heard(Sounds.StopNotificationPopupIdle));
    }

    [Fact]
    public void The_sound_switch_silences_every_effect_but_not_the_music() => FreshRun.Of(Settings);

    private static void Settings()
    {
        Start();
        var music = Sounds.sounds[44];
        PlayerPrefsManager.SetMusic(1);
        Sounds.ArrangeMusic();
        Assert.True(music is { IsPlaying: true, Loop: true, Volume: 0.2f });

        // The events come after the switch on purpose: starting a sound must not bring its volume
        // back.
        PlayerPrefsManager.SetSoundEffects(0);
        Sounds.ArrangeMuted();
        Sounds.PlayCardChanging();
        Sounds.PlayCardsOpening();
        Sounds.DailyMetaCellClick();
        Sounds.SetAnimationSound();
        Sounds.DailyGift();
        Assert.All(All(), source => Assert.Equal(source == music ? 0.2f : 0, source.Volume));

        PlayerPrefsManager.SetSoundEffects(1);
        Sounds.ArrangeMuted();
        Sounds.PlayCardChanging();
        Assert.Equal((0.1f, 1f, 1f), (Sounds.sounds[77].Volume, Sounds.sounds[0].Volume, Sounds.source_daily_gift.Volume));

        // The volume glides. After 20 frames, a third of a second, it is still on its way from
        // 0.2; after 40 it is exactly 0.8.
        Sounds.SetMusicVolume(0.8f);
        Frames(20);
        Assert.InRange(music.Volume, 0.3f, 0.79f);
        Frames(20);
        Assert.Equal(0.8f, music.Volume);
        PlayerPrefsManager.SetMusic(0);
        Sounds.PlayMusic(1);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void The_film_of_a_set_fades_over_five_seconds_and_one_player_lives() => FreshRun.Of(Film);

    private static void Film()
    {
        Start();
        Sounds.SetAnimationSound();
        Sounds.StartRoutine(Sounds.StopSetAnimationSound());
        Assert.Equal(1, Sounds.sounds[100].Volume);
        // 150 frames are 2.5 seconds, half of the fade, and 350 are past its end. The source then
        // plays on at volume 0.
        Frames(150);
        Assert.Equal(0.5, Sounds.sounds[100].Volume, 2);
        Frames(200);
        Assert.Equal(0, Sounds.sounds[100].Volume, 2);
        Assert.True(Sounds.sounds[100].IsPlaying);

        // The first player has to outlive the change of scene, and the newcomer's node has to go.
        var first = Sounds;
        var second = new Node("Second") { new SoundManager() };
        Scenes.Add("Next", scene => scene.Add(second));
        Scenes.Load("Next");
        Frames(3);
        Assert.False(second.Alive());
        Assert.Same(first, Sounds);
        Assert.Equal(0, Journal.Errors);
    }

    private static void Start()
    {
        Scenes.Add("Test", _ => { });
        Stage.Start("Test");
    }

    private static void Frames(int count)
    {
        for (var i = 0; i < count; i++) Stage.Frame(1 / 60f);
    }

    /// <summary>Every source that the sound player has.</summary>
    private static IEnumerable<SoundSource> All() => Sounds.sounds.Concat(typeof(SoundManager).GetFields()
        .Where(field => field.FieldType == typeof(SoundSource)).Select(field => (SoundSource)field.GetValue(Sounds)!));

    /// <summary>The places of the clips that an event starts.</summary>
    private static List<int> Heard(Action happen)
    {
        happen();
        // The list is filled before the sources are stopped; a lazy query would find nothing when
        // the caller reads it.
        var heard = Enumerable.Range(0, Sounds.sounds.Count).Where(i => Sounds.sounds[i].IsPlaying).ToList();
        foreach (var i in heard) Sounds.sounds[i].Stop();
        return heard;
    }
}
