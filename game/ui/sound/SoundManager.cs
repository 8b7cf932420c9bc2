using System.Collections;
using Lumo;

/// <summary>Plays the game's sounds by name, and the menu's music, as the player's two settings allow.</summary>
public sealed partial class SoundManager : Kept<SoundManager>
{
    private const int Clips = 126, Music = 44, FirstSelect = 23, FirstDeselect = 15, Steps = 8;
    private const int SetFilm = 100, SectionFilm = 101;
    private const float MenuVolume = 0.2f;

    /// <summary>The clips by their place in the list; places that no operation plays are empty.</summary>
    public List<SoundClip?> audios = [];

    /// <summary>One source for each clip.</summary>
    public List<SoundSource> sounds = [];

    /// <summary>The steps of a word that grows, letter by letter.</summary>
    public SoundSource[] selects = [];

    /// <summary>The same steps for letters that are deselected.</summary>
    public SoundSource[] deselects = [];

    public int selectIndex;

    /// <summary>Letting go of the first letter still sounds.</summary>
    public bool deselectFlag = true;

    public readonly SoundSource source_daily_quest_end_game_anim_new = new(null), source_daily_gift = new(null),
        source_claim_box_sound = new(null), source_claim_box_gem_shown_sound = new(null), source_claim_box_gem_diffuse_sound = new(null),
        source_claim_box_currency_shown_sound = new(null), source_claim_gem_diffuse_sound = new(null), source_claim_currency_shown_sound = new(null);

    public SoundClip? daily_quest_end_game_anim_new, daily_gift, claim_box_open_sound, claim_box_gem_shown_sound,
        claim_box_gem_diffuse_sound, claim_box_currency_shown_sound, claim_gem_diffuse_sound, claim_currency_shown_sound;

    private Tween? _musicFade;

    /// <summary>1 with sound effects on, 0 with them off.</summary>
    private static float Effects => PlayerPrefsManager.GetSoundEffects() == 1 ? 1 : 0;

    protected override void OnCreate()
    {
        if (instance != this)
        {
            Node.Destroy();
            return;
        }
        ReadList();
        selects = [.. sounds.GetRange(FirstSelect, Steps)];
        deselects = [.. sounds.GetRange(FirstDeselect, Steps)];
        ArrangeMuted();
    }

    /// <summary>Gives all effects the volume that the sound setting says.</summary>
    public void ArrangeMuted()
    {
        foreach (var source in sounds)
            if (source != sounds[Music]) source.Volume = Effects;
        foreach (var source in (SoundSource[])[source_daily_quest_end_game_anim_new, source_daily_gift, source_claim_box_sound,
            source_claim_box_gem_shown_sound, source_claim_box_gem_diffuse_sound, source_claim_box_currency_shown_sound,
            source_claim_gem_diffuse_sound, source_claim_currency_shown_sound])
            source.Volume = Effects;
    }

    // ---- music -------------------------------------------------------------------------------------------------

    /// <summary>Starts the menu's music after some seconds, unless it plays already or the player wants none.</summary>
    public void PlayMusic(float delay)
    {
        _musicFade?.Stop();
        sounds[Music].Volume = MenuVolume;
        if (PlayerPrefsManager.GetMusic() != 1) StopMusic();
        else if (!sounds[Music].IsPlaying) sounds[Music].Play(delay);
    }

    public void StopMusic() => sounds[Music].Stop();

    /// <summary>The music setting has changed.</summary>
    public void ArrangeMusic() => PlayMusic(0);

    /// <summary>Lets the music grow or sink to a volume.</summary>
    public void SetMusicVolume(float volume)
    {
        _musicFade?.Stop();
        _musicFade = Tweens.Number(Node, sounds[Music].Volume, volume, 0.5f, value => sounds[Music].Volume = value);
    }

    // ---- the letters of a word ---------------------------------------------------------------------------------

    /// <summary>The next letter joins: one step up.</summary>
    public void SelectLetter(float pan)
    {
        selectIndex = Math.Clamp(selectIndex, 0, Steps - 1);
        Play(selects[selectIndex++], pan);
    }

    /// <summary>The last letter leaves: one step down, and at the bottom once more.</summary>
    public void DeselectLetter(float pan)
    {
        selectIndex = Math.Clamp(selectIndex, 0, Steps - 1);
        if (selectIndex > 0)
        {
            deselectFlag = true;
            Play(deselects[--selectIndex], pan);
        }
        else if (deselectFlag)
        {
            deselectFlag = false;
            selectIndex = -1;
            Play(deselects[0], pan);
        }
    }

    public void ResetSelectIndex() => selectIndex = 0;

    // ---- claims and gifts --------------------------------------------------------------------------------------

    public void DailyQuestEndGameAnim() => Play(source_daily_quest_end_game_anim_new, daily_quest_end_game_anim_new);

    public void DailyGift() => Play(source_daily_gift, daily_gift);

    public void ClaimOpenBoxSound() => Play(source_claim_box_sound, claim_box_open_sound);

    public void ClaimBoxGemShownSound() => Play(source_claim_box_gem_shown_sound, claim_box_gem_shown_sound);

    public void ClaimBoxGemDiffuseSound() => Play(source_claim_box_gem_diffuse_sound, claim_box_gem_diffuse_sound);

    public void ClaimBoxCurrencyShownSound() => Play(source_claim_box_currency_shown_sound, claim_box_currency_shown_sound);

    public void ClaimGemDiffuseSound() => Play(source_claim_gem_diffuse_sound, claim_gem_diffuse_sound);

    public void ClaimCurrencySound() => Play(source_claim_currency_shown_sound, claim_currency_shown_sound);

    // ---- films -------------------------------------------------------------------------------------------------

    /// <summary>A routine: the player hurries the film of a finished set, and its music sinks.</summary>
    public IEnumerator StopSetAnimationSound() => FadeOut(sounds[SetFilm]);

    /// <summary>The same for a finished section.</summary>
    public IEnumerator StopSectionAnimationSound() => FadeOut(sounds[SectionFilm]);

    private static IEnumerator FadeOut(SoundSource source)
    {
        for (var t = 1f; t >= 0; t -= Clock.Delta / 5)
        {
            source.Volume = t * Effects;
            yield return null;
        }
    }

    private void Play(int clip) => sounds[clip].Play();

    private void Play(int clip, float pan) => Play(sounds[clip], pan);

    private void PlayAt(int clip, float volume)
    {
        sounds[clip].Volume = volume * Effects;
        Play(clip);
    }

    private static void Play(SoundSource source, float pan)
    {
        source.Pan = pan;
        source.Play();
    }

    private static void Play(SoundSource source, SoundClip? clip)
    {
        source.Clip = clip;
        source.Play();
    }

    /// <summary>Each line of the list: a place or the name of a field, the file, and "loop" for one that goes on.</summary>
    private void ReadList()
    {
        var list = (Resource.Text("sounds/list") ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => line.Split(' ')).ToDictionary(line => line[0]);
        SoundClip? Load(string place) => list.TryGetValue(place, out var line) ? Sound.Load("sounds/" + line[1]) : null;
        for (var i = 0; i < Clips; i++)
        {
            audios.Add(Load($"{i}"));
            sounds.Add(new SoundSource(audios[i]) { Loop = list.TryGetValue($"{i}", out var line) && line[^1] == "loop" });
        }
        daily_quest_end_game_anim_new = Load(nameof(daily_quest_end_game_anim_new));
        daily_gift = Load(nameof(daily_gift));
        claim_box_open_sound = Load(nameof(claim_box_open_sound));
        claim_box_gem_shown_sound = Load(nameof(claim_box_gem_shown_sound));
        claim_box_gem_diffuse_sound = Load(nameof(claim_box_gem_diffuse_sound));
        claim_box_currency_shown_sound = Load(nameof(claim_box_currency_shown_sound));
        claim_gem_diffuse_sound = Load(nameof(claim_gem_diffuse_sound));
        claim_currency_shown_sound = Load(nameof(claim_currency_shown_sound));
    }
}
