using System.Numerics;
using Brio.Tavik.GameData;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>Plays levels as a player does, by the pointer alone, in virtual time. Run it inside a <see cref="FreshRun"/>.</summary>
internal static class LevelRun
{
    public const float Step = 1 / 60f;

    /// <summary>Lets one frame pass; measurements draw it too.</summary>
    public static Action Frame { get; set; } = static () => Stage.Frame(Step);

    /// <summary>Starts the program at a level of the player's own progress.</summary>
    /// <param name="newcomer">Nothing has been explained yet.</param>
    public static void Start(string language, int level, bool newcomer = false)
    {
        FreshRun.Repeatable();
        FreshRun.LogSdkErrors();
        PlayerPrefsManager.SetLang(language);
        PlayerPrefsManager.SetLevel(level, level - 1);
        if (!newcomer) KnowEverything();
        Scenes.Add(GameScene.Name, GameScene.Build);
        Scenes.Add("Menu", static _ => { });
        Stage.Start(GameScene.Name, RemoteConfigManager.EarlyInit, LanguageScript.ParseStrings);
    }

    /// <summary>Nothing has to be explained or offered to this player: no popup opens by itself. A test of one takes its mark back.</summary>
    public static void KnowEverything()
    {
        foreach (var tutorial in Enum.GetValues<MainTutorialController.Tutorials>()) MainTutorialController.SetDone(tutorial);
        Preferences.SetInt("welcome_gift_count", 1);
        Preferences.SetInt("coin_refill_count", 1000);
        PlayerPrefsManager.SetProPopupOpenCount(int.MaxValue);
        PlayerPrefsManager.SetStarterPackPopupOpenCount(int.MaxValue);
        Preferences.SetInt("last_no_ads_popup_level", int.MaxValue);
        PlayerPrefsManager.SetDailyMetaMenuTutorial(1);
        PlayerPrefsManager.SetAccentPopupLastLevel(2);
        PlayerPrefsManager.SetNotificationPopupClaim(1);
        PlayerPrefsManager.SetInviteFriendPopupOpenCount(int.MaxValue);
        PlayerPrefsManager.SetDaily(Clock.Now.Day);
        WheelSave.OpeningOwed = false;
        DailyQuestUtils.ResetDailyQuest();
        StandardPlayerPrefsManager.SetDailyQuestPopupOpen(1);
        StandardPlayerPrefsManager.SetDailyQuestTutorial(1);
        PlayerPrefsManager.SetWeeklyEventPopupOpen(1, eventId: 1);
        PlayerPrefsManager.SetWeeklyGameTutorialOpened(1);
    }

    public static void Run(float seconds)
    {
        for (var time = 0f; time < seconds; time += Step) Frame();
    }

    /// <summary>Waits until something is so; false after some seconds.</summary>
    public static bool Until(Func<bool> condition, float seconds = 10)
    {
        for (var time = 0f; time < seconds; time += Step)
        {
            if (condition()) return true;
            Frame();
        }
        return condition();
    }

    public static bool MaySwipe => GameController.game?.currentSelectedWord is { found: false } word
        && v2Gameplay.WheelController.instance is { shuffling: false, shuffleEnabled: true } wheel && wheel.letters.Length >= word.length && wheel.letters.All(letter => letter.Node.Scale.X == 1);

    /// <summary>Draws the finger from letter to letter, as quickly as frames allow.</summary>
    public static void Swipe(string word) => Drag(Way(word));

    /// <summary>Presses at the first place, goes over the others and lets go at the last.</summary>
    public static void Drag(Vector2[] places)
    {
        Pointer.Down(places[0].X, places[0].Y);
        foreach (var place in places[1..])
        {
            Frame();
            Pointer.Move(place.X, place.Y);
        }
        Frame();
        Pointer.Up(places[^1].X, places[^1].Y);
        Frame();
    }

    /// <summary>Plays the level that has just been loaded to its end.</summary>
    /// <param name="begun">Called when the first word can be spelled.</param>
    /// <param name="each">Called before each word.</param>
    /// <param name="rest">Seconds that pass after the last word; the level's end is told a moment after it.</param>
    public static void Solve(Action? begun = null, Action? each = null, float rest = 0.5f)
    {
        Frame();
        var level = GameController.game!;
        while (!GameController.instance!.levelFinished)
        {
            if (!Until(static () => MaySwipe || GameController.instance!.levelFinished)) throw new InvalidOperationException($"Level {level.id} can't be gone on with");
            begun?.Invoke();
            begun = null;
            each?.Invoke();
            if (level.currentSelectedWord is { found: true }) continue;
            if (!GameController.instance.levelFinished) Swipe(level.currentSelectedWord!.word);
        }
        Run(rest);
    }

    /// <summary>Pixels of the letters that spell a word.</summary>
    public static Vector2[] Way(string word)
    {
        var left = v2Gameplay.WheelController.instance!.letters.ToList();
        return [.. word.Select(character =>
        {
            var letter = left.Find(letter => letter.l == character.ToString())!;
            left.Remove(letter);
            return Pointer.ToPixels(letter.Position);
        })];
    }

    public static void Save(string file)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)Stage.Pixels.X, (int)Stage.Pixels.Y));
        do Stage.Draw(surface.Canvas);
        while (Picture.FinishLoading());
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        Directory.CreateDirectory(Gallery.Folder);
        using var stream = File.Create(Path.Combine(Gallery.Folder, file + ".png"));
        data.SaveTo(stream);
    }
}
