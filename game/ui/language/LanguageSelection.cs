using System.Collections;
using Lumo;

/// <summary>
/// The panel on which the player chooses the game's language: at the first start, and later from the settings. The
/// languages that the player is likely to speak stand on it; the others are one touch away. The panel speaks a language
/// as soon as it is touched, but only "Play" chooses it and loads the menu anew.
/// </summary>
public sealed partial class LanguageSelection : Component
{
    private const int mainLanguagesLimit = 5;

    /// <summary>With fewer other languages than this, they stand below each other.</summary>
    private const int languagesCountForVerticalOtherButtons = 5;

    /// <summary>Real seconds without a byte after which a download is given up.</summary>
    private const float TimeoutSeconds = 20;

    private readonly List<Language> mainLanguages = [];
    private readonly List<Language> otherLanguages = [];
    private readonly List<LanguageSelectionItem> _items = [];

    private int _download;

    /// <summary>Opened from the settings: it can be closed without a choice.</summary>
    public bool fromMenu;

    public LanguageSelectionItem? currentSelectedButton { get; private set; }

    /// <summary>The levels of the chosen language are on their way; only closing is possible.</summary>
    public bool isDownloadingSPGamedata { get; private set; }

    /// <summary>Called when it has been closed without "Play": the settings come back.</summary>
    public Action? Closed;

    // ---- languages ---------------------------------------------------------------------------------------------

    protected override void OnEnable() => StartRoutine(InitLanguages());

    // A reminder may have led out of the menu.
    protected override void OnDisable() => ForgetTouched();

    private IEnumerator InitLanguages()
    {
        // The menu may still be choosing a first language.
        yield return null;
        CreateLanguages();
    }

    /// <summary>Makes the buttons, or shows them and all texts in the chosen language.</summary>
    private void CreateLanguages()
    {
        LanguageScript.ParseStrings();
        if (_items.Count == 0)
        {
            GetLanguageTypes();
            MakeItems();
        }
        SetTexts();
        Select(_items.Find(static item => item.Language.name == PlayerPrefsManager.GetLang()));
    }

    /// <summary>The device's language and those of the player's country are the main ones.</summary>
    private void GetLanguageTypes()
    {
        LanguageSelectScript.ParseLangData();
        LanguageSelectScript.ParseCountryCodeData();
        var device = AutoLanguage.GetLanguageAbbr();
        var spoken = LanguageSelectScript.countries!.GetValueOrDefault(Brio.Tavik.Tools.GeoLocation.GetLocationData().CountryCode) ?? [];
        var all = LanguageSelectScript.languages!;
        if (all.Find(language => language.id == device) is { } own) mainLanguages.Add(own);
        foreach (var language in all.Except(mainLanguages).ToList())
            (spoken.Contains(language.id) && mainLanguages.Count < mainLanguagesLimit ? mainLanguages : otherLanguages).Add(language);
        if (mainLanguages.Count == 0 && otherLanguages.Find(static language => language.name == "English") is { } english)
        {
            otherLanguages.Remove(english);
            mainLanguages.Add(english);
        }
        // A device's language without a code counts as English, but the player's country may know it.
        if (mainLanguages.Find(static language => language.name == Services.Device.LanguageName) is not { } same) return;
        mainLanguages.Remove(same);
        mainLanguages.Insert(0, same);
    }

    /// <summary>The player touched a language.</summary>
    internal void Choose(LanguageSelectionItem item)
    {
        if (isDownloadingSPGamedata) return;
        PlayerPrefsManager.TriedLanguage = item.Language.name;
        CreateLanguages();
    }

    private void Select(LanguageSelectionItem? item)
    {
        currentSelectedButton?.Deselect();
        currentSelectedButton = item;
        item?.Select();
    }

    // ---- buttons -----------------------------------------------------------------------------------------------

    public void PlayButtonOnClicked()
    {
        if (isDownloadingSPGamedata) return;
        SoundManager.instance.Click();
        if (AssetBundleHelper.SPGameDataExistsInResources() || AssetBundleHelper.SPGameDataExistsInCache()) LoadMenu();
        else if (!ConnectionManager.instance.WarnIfNoInternet(WarningType.CONTENT)) StartRoutine(Download());
    }

    // Only now: a player who gives up a download goes on with the levels of the language before.
    private static void LoadMenu()
    {
        if (PlayerPrefsManager.TriedLanguage is { } chosen)
        {
            PlayerPrefsManager.SetLang(chosen);
            CellPooler.instance.ReinitializeAllCells();
        }
        LanguageSelectScript.OpenMenu();
    }

    private IEnumerator Download()
    {
        isDownloadingSPGamedata = true;
        var own = ++_download;
        var (share, moved, done) = (0f, Clock.Real, false);
        var item = currentSelectedButton!;
        item.SetPercentageText(0);
        AssetBundleHelper.DownloadSPGamedata(() => done = true, progress =>
        {
            if (progress > share) moved = Clock.Real;
            share = progress;
        });
        while (!done && own == _download && Clock.Real - moved < TimeoutSeconds)
        {
            item.SetPercentageText(share);
            yield return null;
        }
        if (own != _download) yield break;
        if (done)
        {
            item.LoadingCompleteAnimation();
            while (item.isAnimating) yield return null;
            LoadMenu();
        }
        else StopDownload();
    }

    /// <summary>It may go on behind the scenes, but nobody waits for it any more.</summary>
    private void StopDownload()
    {
        _download++;
        isDownloadingSPGamedata = false;
        currentSelectedButton?.DisablePercentageText();
        currentSelectedButton?.Select();
    }

    /// <summary>Goes back to the language that was there before.</summary>
    public void CloseButtonOnClicked()
    {
        SoundManager.instance.Click();
        if (isDownloadingSPGamedata) StopDownload();
        ForgetTouched();
        Node.Get<Animator>()!.Play("LanguageSelectionPopupClose");
        if (Closed is { } closed) Movements.instance.executeWithDelay(closed, 0.7f);
    }

    private static void ForgetTouched()
    {
        if (PlayerPrefsManager.TriedLanguage is null) return;
        PlayerPrefsManager.TriedLanguage = null;
        LanguageScript.ParseStrings();
    }

    public void CloseLanguagePopup() => Node.Active = false;
}
