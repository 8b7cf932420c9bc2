using System.Numerics;
using Brio.Tavik.GameData;
using Lumo;

namespace v2Gameplay;

/// <summary>
/// The bank of extra words, real words that are not on the board: each brings a coin, up to a remote limit, and its button
/// leads to where they are paid out. The puzzle asks for the words of its clues only, so nothing new comes in during play.
///</summary>
public sealed class ExtraWordController : SceneSingleton<ExtraWordController>
{
    private const string BankKey = "hippo_extras";

    /// <summary>How many coins fly at most when the bank pays.</summary>
    private const int CoinsSeen = 8;

    /// <summary>The full bank has shaken its head in this level.</summary>
    private bool tilted;

    private static HippoButton? Button => GameplayComponentHolder.instance?.hippoButton;

    /// <summary>How many words the bank holds.</summary>
    private static int Capacity => Math.Max(1, RC.extra_words.GetJsonDictionary()?.GetValueOrDefault("maxwordcount").IntValue ?? 0);

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        WordController.instance!.onExtraFound += handleExtraFound;
        GameController.instance!.onNewGame += handleNewGame;
    }

    /// <summary>The level counts for the player's progress: the own next one or a daily puzzle.</summary>
    public static bool rewardable() => GameController.game!.mode switch
    {
        GameMode.NORMAL => GameController.levelToOpen == -1,
        GameMode.DAILY => true,
        _ => false,
    };

    private void handleNewGame(Level level)
    {
        level.foundExtras = rewardable() ? [.. SaveLoad.instance!.GetFoundExtras().Where(static word => word.Length > 0).Distinct()] : [];
        SetThreeWordIcon();
        updateCount();
    }

    /// <summary>The sign that words of three letters don't count shows once its popup has been seen, or where there is no popup.</summary>
    private static void SetThreeWordIcon()
    {
        if (Button is not { } button) return;
        button.nothreeword.Active = ThreeWordPopupController.ThreeWordControl()
            && (PlayerPrefsManager.GetThreeWordPopup() == 1 || !IsOn("popupEnable")) && IsOn("iconImageEnable");

        static bool IsOn(string name) => RC.no_three_popup_parameters.GetJsonDictionary()?.GetValueOrDefault(name).IntValue is not (null or 0);
    }

    private void handleExtraFound(string word)
    {
        VibrationManager.WordVibrate();
        var level = GameController.game!;
        if (!level.foundExtras.Contains(word)) level.foundExtras.Add(word);
        if (!PlayerPrefsManager.GetFirstExtra()) Movements.instance.executeWithDelay(MainTutorialController.instance!.OpenHippoTutorial, 0.5f);
        if (!rewardable()) return;
        IncreaseHippoExtras();
        SaveLoad.instance!.IncreaseExtraWordCount(level);
        SaveLoad.instance.SetFoundExtras(level.foundExtras);
        updateCount();
    }

    // ---- the bank ----------------------------------------------------------------------------------------------

    public static int GetHippoExtras() => Preferences.GetInt(BankKey);

    private void IncreaseHippoExtras()
    {
        if (GetHippoExtras() < Capacity) Preferences.SetInt(BankKey, GetHippoExtras() + 1);
        else if (!tilted && Button is { } button)
        {
            tilted = true;
            Movements.instance.tilt(button.Node, 2, 0.35f);
        }
    }

    public void ResetHippoExtras()
    {
        Preferences.SetInt(BankKey, 0);
        updateCount();
    }

    /// <summary>The button shows how full the bank is.</summary>
    private static void updateCount() => Button?.Fill.FillTo(Math.Min(1, (float)GetHippoExtras() / Capacity));

    /// <summary>Opens the bank, or closes it.</summary>
    public void toggleExtraWords()
    {
        var hub = PopupManager.instance;
        var popup = hub.InstantiateExtraHippoPopup();
        if (popup.Live)
        {
            popup.Close();
            return;
        }
        var paid = SaveLoad.instance!.GetFoundRewardedExtras();
        foreach (var word in GameController.game!.foundExtras) popup.AddWord(word, paid.Contains(word));
        Analytics.LogEvent("hippo_popup_opened");
        hub.OpenExtraHippoPopup(SetHippoPopupModel());
    }

    private HippoPopupModel SetHippoPopupModel() => new()
    {
        coinAmount = GetHippoExtras(),
        headerInfoText = LanguageScript.ExtraWordsDescription,
        watchText = LanguageScript.Get2Text,
        collectText = LanguageScript.CollectText,
        resetHippo = ResetHippoExtras,
        coinAnimation = CreateCoinAnim,
        saveLoadAction = SaveLoad.instance!.SetFoundRewardedExtras,
        afterCloseCallback = PopupManager.instance.CloseHippoHolder,
        popupOpenSound = SoundManager.instance.SlideIn,
        popupCloseSound = SoundManager.instance.SlideOut,
        clickSound = SoundManager.instance.Click,
    };

    private static void CreateCoinAnim(Node start, int amount, string mode) => CoinAnimationController.instance.CreateCoinAnim(
        start, CoinsSeen, amount, mode, CoinIncreaseSource.HippoBank, start.Position + new Vector2(0, 4), 30, Ease.Linear);
}
