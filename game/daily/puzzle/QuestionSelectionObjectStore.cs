/*
 * Offers a day's two categories and starts the game of the one that is tapped. The screen is built
 * once, and Open fills it anew for each day. A tap goes through Choose, which may show an
 * interstitial first, to LoadGame, which hands the parsed level over and starts loading the game
 * scene. Two flags guard this path: cagetorySelected shuts out further taps and the way back, and
 * gameLoading lets LoadGame do its work once. Neither is set back here, so a choice is final for
 * this screen.
 */
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using codesubmodule;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>The screen with a day and its two categories. A tap on one starts its game.</summary>
public sealed class QuestionSelectionObjectStore : Component
{
    private const float NameSize = 52, NameWidth = 490;

    private readonly CalendarButtonScript _leaf = new();
    private readonly BrioText chooseThemeText = new(Look.Title) { MaxLines = 1 };
    private Node PG1CompletedBG = null!, _panel = null!;

    /// <summary>A category was tapped, and its game is on the way.</summary>
    private bool cagetorySelected;

    /// <summary>
    /// Apart from cagetorySelected, because LoadGame can be reached from the ad's callback, and a
    /// second call must not hand over or load again.
    /// </summary>
    private bool gameLoading;

    public readonly BrioButton button1 = new(Look.Coloured), button2 = new(Look.Coloured);

    public QuestionSelectionController.Model model = null!;

    protected override void OnBuild()
    {
        Node.BlocksTouches = Node.Covers = true;
        (button1.Click, button2.Click) = (Category1ButtonPressed, Category2ButtonPressed);
        Node.Add(CalendarParts.Background());
        Node.Add(CalendarParts.BackButton(ExitButtonPressed));
        Node.Add(new Node("Choice", Rect.OnScreen(55, 340, 640, 740))
        {
            new Panel(),
            CalendarParts.Leaf(Rect.At(230, -100, 180, 180), _leaf),
            new Node("Stars", Rect.At(220, 108, 200, 88))
            {
                new Shape(new Surface(Look.Set.Tile) { Hollow = Look.Groove.Hollow }, Shape.Pill),
                CalendarParts.StarHolder(Rect.Centre(64, 64, x: -40), out PG1CompletedBG),
                CalendarParts.StarHolder(Rect.Centre(64, 64, x: 40), out _),
            },
            new Node("Header", Rect.At(40, 224, 560, 64)) { chooseThemeText },
            new Node("Category1", Rect.At(40, 320, 560, 168)) { button1 },
            new Node("Category2", Rect.At(40, 522, 560, 168)) { button2 },
        }.Out(out _panel));
    }

    /// <summary>
    /// The model needs at least two categories, as both buttons index into the list directly.
    /// </summary>
    public void Open(QuestionSelectionController.Model model, SKColor first, SKColor second)
    {
        this.model = model;
        Node.Active = true;
        _leaf.Show(CalendarDay.Of(model.day));
        chooseThemeText.SetText(LanguageScript.ZeltaDailyThemeText);
        PG1CompletedBG.Active = model.dailyProgress == 1;
        Dress(button1, model.categories[0].c, first);
        Dress(button2, model.categories[1].c, second);
        // Both names get the size that the longer one has room for.
        var widest = Math.Max(button1.text.Measure().X, button2.text.Measure().X);
        // NameSize is only ever reduced: at a widest name of 700 units the size is 52 * 490 / 700
        // = 36.4, floored to 36, while a widest name of 400 keeps 52.
        button1.TextSize = button2.TextSize = MathF.Floor(NameSize * Math.Min(1, NameWidth / widest));
        Entrance.Open(_panel);
    }

    /// <summary>
    /// Sets the text back to NameSize, because Open measures the names afterwards and its formula
    /// takes that size as the base. Without this, a size reduced for an earlier day would spoil the
    /// measure.
    /// </summary>
    private static void Dress(BrioButton button, string category, SKColor colour)
    {
        // A little ink lets the white name stand out on the light colours too.
        var face = colour.Mix(Look.Ink, 0.22f);
        button.Style = new(Look.Set.Button with { Fill = Fill.Lit(face), Lip = new(face.Mix(Look.Ink, 0.45f), 8), Shadow = null }, Look.White);
        (button.Radius, button.text.Size) = (44, NameSize);
        button.text.SetText(category);
    }

    public void Category1ButtonPressed() => Choose(model.categories[0]);

    public void Category2ButtonPressed() => Choose(model.categories[1]);

    public void ExitButtonPressed()
    {
        // Once a game is on the way, going back would bring up the calendar while the scene loads.
        if (cagetorySelected) return;
        SoundManager.instance.Click();
        Node.Active = false;
        DailyMetaController.instance!.ComeBack();
    }

    private void Choose(DailyGameData game)
    {
        if (cagetorySelected) return;
        SoundManager.instance.Click();
        // Checked before cagetorySelected is set, so a refused tap leaves both buttons and the way
        // back usable.
        if (ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT)) return;
        cagetorySelected = true;
        if (RC.daily_catselect_interstitial.GetBoolValue()) Ads.Interstitial.Show("daily_enter", _ => LoadGame(game));
        else LoadGame(game);
    }

    private void LoadGame(DailyGameData game)
    {
        // The ad's callback may come when this screen is no longer live, and then nothing may be
        // started.
        if (gameLoading || !Live) return;
        gameLoading = true;
        // The level and its day are handed over before the loading starts, so that they are in
        // place when the game scene comes up.
        GameController.HandOver(puzzle: (GameController.dailyPuzzleDataController.ParseLevelData(game), model.day));
        PlayerPrefsManager.SetDailyPlayed(1);
        Analytics.LogEvent("daily_meta_puzzle");
        StartRoutine(MenuController.LoadGameSceneAsync());
    }
}
