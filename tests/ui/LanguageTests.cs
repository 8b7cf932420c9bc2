/*
 * Checks how the game's language is chosen: on the LanguageSelection panel, in the plain list of
 * LanguageSelectScript, and from the device when nothing is stored yet. The test methods hand a
 * static method to FreshRun.Of, and that method does the work. The panel tests first replace the
 * static tables of LanguageSelectScript where they need their own, then call Open, which fills
 * _panel and _canvas. Part and Texts read these two fields, so they work only after Open. Finger
 * then taps and lets time pass, and the asserts compare stored language, texts, scene and
 * mirroring.
 */
using System.Globalization;
using Lumo;
using Xunit;

/// <summary>The choice of the game's language.</summary>
public class LanguageTests
{
    /// <summary>
    /// Null until Open has run. PlainList and FirstLanguage do without Open, so they must not use
    /// this field, _canvas, Part or Texts.
    /// </summary>
    private static LanguageSelection _panel = null!;
    private static Node _canvas = null!;

    /// <summary>
    /// The query runs anew at each use and gives the texts of that moment, without labels under a
    /// hidden parent.
    /// </summary>
    private static IEnumerable<string> Texts => _canvas.All<Label>().Where(static label => label.Node.ActiveInHierarchy).Select(static label => label.Text);

    /// <summary>The panel on a menu of its own, as a player in a region meets it.</summary>
    private static void Open(string region, string language, bool fromMenu = false)
    {
        // Device and stored language are set before the panel is built and opened, so it meets
        // them from its first frame on.
        Services.Device = new Desktop(new CultureInfo(region));
        PlayerPrefsManager.SetLang(language);
        Scenes.Add("Menu", static _ => { });
        _canvas = new Node("Canvas", Rect.Fill) { new UISwapper(), LanguageSelection.Build() };
        _panel = _canvas.GetInChildren<LanguageSelection>()!;
        // Set between building and opening, so that the panel knows it before its first frame.
        _panel.fromMenu = fromMenu;
        Finger.Open(_canvas);
        Finger.Wait(0.2f);
    }

    /// <summary>
    /// Takes the first match in the order of GetAllChilds and throws if there is none. Hidden nodes
    /// are found too, which Stalled needs for the closed list Other.
    /// </summary>
    private static Node Part(string name) => _panel.Node.GetAllChilds().First(part => part.Name == name);

    [Fact]
    public void A_touch_on_a_language_turns_the_whole_panel_to_it() => FreshRun.Of(TouchLanguage);

    private static void TouchLanguage()
    {
        Open("en-US", "English");
        // Copied at once, because Texts would follow the panel into Arabic and back.
        var english = Texts.ToArray();
        Assert.Contains("Choose your language", english);
        Finger.Tap(Part("OtherLanguages").Find("Button")!);
        Finger.Wait(0.5f);
        // Ten rounds there and back, so that a text added twice or a scale not restored would add
        // up and show in the comparison after the loop.
        for (var i = 0; i < 10; i++)
        {
            Finger.Tap(Part("Arabic"));
            Assert.Equal(("Arabic", -1f, true), (PlayerPrefsManager.GetLang(), _canvas.Scale.X, UISwapper.flipGame));
            Assert.Contains("اختر لغتك", Texts);
            Finger.Tap(Part("English"));
            Assert.Equal(("English", 1f, false), (PlayerPrefsManager.GetLang(), _canvas.Scale.X, UISwapper.flipGame));
            Finger.Wait(0.1f);
        }
        // With the list opened there is one text more than at the start, the Arabic name. False
        // sorts before true and OrderBy is stable, so this name moves to the end and the others
        // keep their places.
        Assert.Equal([.. english, "العربية"], Texts.OrderBy(static text => text == "العربية"));
        Finger.Tap(Part("Play"));
        Finger.Wait(0.1f);
        Assert.Equal(("Menu", 0), (Scenes.Active, Journal.Errors));
    }

    [Fact]
    public void Closing_goes_back_to_the_language_before() => FreshRun.Of(Close);

    private static void Close()
    {
        Open("ar-EG", "Arabic", fromMenu: true);
        var closed = 0;
        _panel.Closed = () => closed++;
        _panel.OtherLanguagesSwitch();
        Finger.Wait(0.5f);
        Finger.Tap(Part("English"));
        Finger.Tap(Part("Close"));
        Finger.Wait(1);
        // The tap on English had already changed the language. Close must take back both the
        // stored name and the parsed strings, hide the panel and call Closed once.
        Assert.Equal(("Arabic", "اختر لغتك", false, 1), (PlayerPrefsManager.GetLang(), LanguageScript.SelectLanguageText, _panel.Node.Active, closed));
    }

    [Fact]
    public void A_download_that_never_ends_is_given_up() => FreshRun.Of(Stalled);

    private static void Stalled()
    {
        FreshRun.ExpectErrors("Parse strings 1 error");
        LanguageSelectScript.languages = [new() { id = "EN", name = "English", localname = "English" }, new() { id = "DE", name = "German", localname = "Deutsch" }];
        Open("de-DE", "German");
        Journal.ToConsole = false;
        Games.sections = [new()];
        Finger.Tap(Part("Play"));
        Assert.True(_panel.isDownloadingSPGamedata);
        // While the download runs this tap must not open the list. The same tap after 21 seconds
        // does, which shows that giving up also frees the buttons.
        Finger.Tap(Part("OtherLanguages").Find("Button")!);
        Assert.False(Part("Other").Active);
        Finger.Wait(21);
        Assert.False(_panel.isDownloadingSPGamedata);
        Finger.Tap(Part("OtherLanguages").Find("Button")!);
        Assert.True(Part("Other").Active);
        Assert.Equal("Test", Scenes.Active);
        // Whoever closes the panel now still has the levels of the language before.
        Assert.Single(Games.sections);
    }

    [Theory]
    // Device, country's languages, main languages, other ones.
    [InlineData("tr-DE;DE,EN;Turkish,English,German;Arabic,French,Spanish,Greek")]
    [InlineData("pl-PL;;English;German,Turkish,Arabic,French,Spanish,Greek")]
    [InlineData("fr-FR;EN,DE,TR,AR,ES,GR;French,English,German,Turkish,Arabic;Spanish,Greek")]
    [InlineData("kk-KZ;KK,DE;Kazakh,English,German;Turkish,Arabic,French,Spanish,Greek")]
    public void The_device_s_language_and_those_of_the_country_stand_first(string example) => FreshRun.Of(MainLanguages, example);

    private static void MainLanguages(string example)
    {
        var parts = example.Split(';');
        string[] ids = ["EN", "DE", "TR", "AR", "FR", "ES", "GR"], names = ["English", "German", "Turkish", "Arabic", "French", "Spanish", "Greek"];
        // A device's language without a code of its own counts as English.
        if (parts[0] == "kk-KZ") (ids, names) = ([.. ids, "KK"], [.. names, "Kazakh"]);
        LanguageSelectScript.languages = [.. ids.Zip(names, static (id, name) => new Language { id = id, name = name, localname = name })];
        // The country is what follows the hyphen: "tr-DE" gives the key "DE". An empty second part
        // leaves the table empty, and then only English stands in front for pl-PL.
        LanguageSelectScript.countries = parts[1] == "" ? [] : new() { [parts[0][3..]] = parts[1].Split(',') };
        Open(parts[0], "English");
        // The device's language comes first and the rest keep the order of the languages table:
        // for tr-DE the country lists DE,EN, yet English stands before German. English is there
        // for kk-KZ although the country does not list it. For fr-FR five languages are in front
        // and Spanish and Greek go to Other, although the country lists them.
        Assert.Equal(parts[2], string.Join(',', Part("Main").Children.Select(static node => node.Name)));
        Assert.Equal(parts[3], string.Join(',', Part("Other").Children.Select(static node => node.Name)));
    }

    [Fact]
    public void A_plain_list_of_languages_loads_the_menu_only_for_a_new_one() => FreshRun.Of(PlainList);

    private static void PlainList()
    {
        PlayerPrefsManager.SetLang("Arabic");
        Scenes.Add("Menu", static _ => { });
        var closed = 0;
        Finger.Open(
            new Node("Menu") { new LanguageSelectScript { currentLangugage = "Arabic", previousLanguage = "Arabic", CloseCallback = () => closed++ }.Out(out var list) },
            new Node("Canvas", Rect.Fill) { PopupHolder.Make("FadePanel") });
        Games.sections = [new()];
        // Arabic is still the language, so Play only closes the list. This is the first of the two
        // calls counted below, and the back button makes the second.
        list.PlayButtonOnClick();
        // The name of the node passed in is the language that gets chosen.
        list.LangButtonOnClick(new Node("English"));
        Assert.Equal("Play", LanguageScript.PlayText);
        list.BackButtonClicked();
        Finger.Wait(0.5f);
        Assert.Equal((2, "Arabic", "العب", "Test"), (closed, PlayerPrefsManager.GetLang(), LanguageScript.PlayText, Scenes.Active));

        list.LangButtonOnClick(new Node("English"));
        list.PlayButtonOnClick();
        Finger.Wait(0.5f);
        // A new language loads Menu instead of calling CloseCallback, so the count stays at 2, and
        // the sections of the old language are dropped.
        Assert.Equal((2, "English", "Menu", null), (closed, PlayerPrefsManager.GetLang(), Scenes.Active, Games.sections));
        Assert.Equal("English", PlayerPrefsManager.GetDefaultlang());
    }

    [Theory]
    [InlineData("ar-EG", "Arabic", "AR")]
    [InlineData("de-DE", "English", "DE")]
    [InlineData("zh-CN", "English", "EN")]
    [InlineData("nb-NO", "English", "NO")]
    [InlineData("sr-RS", "English", "HR")]
    public void A_new_player_gets_the_device_s_language_if_the_game_has_it(string region, string language, string code) =>
        FreshRun.Of(FirstLanguage, $"{region} {language} {code}");

    private static void FirstLanguage(string example)
    {
        var parts = example.Split(' ');
        Services.Device = new Desktop(new CultureInfo(parts[0]));
        Finger.Open(new Node("Menu") { new LanguageSelectScript().Out(out var choice) });
        choice.Init();
        // Stored language and code are separate results: nb-NO plays in English but has the code
        // NO, and sr-RS has HR.
        Assert.Equal((parts[1], parts[2]), (PlayerPrefsManager.GetLang(), AutoLanguage.GetLanguageAbbr()));
        Assert.Equal(parts[1] == "Arabic" ? "العب" : "Play", LanguageScript.PlayText);
        // There and back: the local name found for the lower-case language must lead to the same
        // global name again.
        Assert.Equal(parts[1], LanguageSelectScript.GetGlobalLanguage(LanguageSelectScript.GetLocalLanguage(parts[1].ToLowerInvariant())));
    }
}
