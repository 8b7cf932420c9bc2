using System.Collections;
using System.Numerics;
using Brio.Tavik.GameData;
using Lumo;
using static MainTutorialController;

namespace v2Gameplay;

/// <summary>Letters that are shown without being spelled: by hints, crossings and for players who need help.</summary>
public sealed partial class BoardController
{
    /// <summary>The next letter arrives without its sound: the whole word sounds.</summary>
    public bool isLastCellOnWord;

    private bool _cheatFinish;

    /// <summary>How balances name the kind of level.</summary>
    public static string ModeText => GameController.game!.mode.ToString().ToLowerInvariant();

    // ---- the hint button ---------------------------------------------------------------------------------------

    /// <summary>Shows a letter of the word that is asked for and takes its price.</summary>
    /// <returns>False: no letter can be shown now, and nothing was taken.</returns>
    public bool getHint(bool isFree)
    {
        // Before the board stands, and between the last word and the end of the level, there is no clue; and the hint itself may solve the last one.
        if (!inited || questionManager!.GetCurrentQuestionCardObject()?.questionData.releatedWord is not { } word) return false;
        if (!questionManager.useHintAvailable || getHintCell(questionManager.lastSelectedWord) is not { } cell || !isFree && !PayHint()) return false;
        SendHint(cell);
        if (GameController.OwnProgress) LevelPersistentStatusManager.instance.HintUsed(false);
        if (cell.IsCrossing() && cell.GetCrossingCell() is { } crossing) SendHint(crossing);
        if (RC.found_word_byhint.GetIntValue() == 1) CompleteByHint(word);
        SetDone(Tutorials.HintTutorial);
        questionManager.HintUsed(track: true);
        return true;
    }

    /// <summary>The club's free hints that can be used in this level: none in a replay or a daily puzzle.</summary>
    private int ClubHints => PlayerPrefsManager.GetHintPrice() == 0 && !oldLevel ? PlayerPrefsManager.GetProHint() : 0;

    /// <summary>The club's free hints go first, then those in store, then coins; false if the player has none of them.</summary>
    private bool PayHint()
    {
        var price = GameMenuController.instance!.HintPrice;
        if (ClubHints > 0) PlayerPrefsManager.UseProHint();
        else if (PlayerPrefsManager.GetHintValue() > 0) PlayerPrefsManager.DecreaseHint(ModeText, 1, FreeHintType.RandomHint, requireLogging: true);
        else if (PlayerPrefsManager.GetCoin() >= price) PlayerPrefsManager.DecreaseCoin(ModeText, price, CoinDecreaseSource.Hint, requireLogging: true);
        else return false;
        ShowPrices();
        return true;
    }

    private static void ShowPrices()
    {
        GameMenuController.instance?.updateHintPrice();
        GameMenuController.instance?.updateCoin(animating: false);
    }

    /// <summary>The word's first letter if it is still hidden, else any other.</summary>
    private static Cell? getHintCell(Word? word)
    {
        var hidden = Array.FindAll(word?.cells ?? [], static cell => cell.isItHintable());
        return hidden.Length == 0 ? null : hidden[0] == word!.cells[0] ? hidden[0] : hidden.GetRandomItem();
    }

    private void SendHint(Cell cell) => Reveal(cell, GameplayComponentHolder.instance?.hintButton?.Position ?? cell.bg.Position, 0.2f);

    /// <summary>A found letter shows itself in another word's cell.</summary>
    public void OpenCrossedCell(Cell cell, Cell startCell) => Reveal(cell, startCell.bg.Position, 0.5f);

    /// <summary>The letter is stored at once and flies to its cell.</summary>
    private void Reveal(Cell cell, Vector2 from, float time)
    {
        cell.hinted = true;
        SaveLoad.instance!.AddHint(cell.square, game!);
        cell.CollectStar(flightDelay: 0.15f);
        StartRoutine(Fly(cell, from, time));
    }

    private IEnumerator Fly(Cell cell, Vector2 from, float time)
    {
        var letter = new Node("HintLetter", Rect.Centre(cellSize, cellSize))
        {
            new Label(new(cell.LetterSize, true, Look.Set.Tile), cell.letter) { Wrap = false },
        };
        letter.Layer = DrawOrder.HintedLetter;
        cellHolder.Add(letter);
        letter.Position = from;
        letter.ScaleTo(1.1f, time);
        yield return letter.MoveTo(cell.bg.Position, time);
        letter.Destroy();
        if (cell.found)
        {
            // The whole word has sounded instead.
            isLastCellOnWord = false;
            yield break;
        }
        cell.enableHint();
        cell.hintAnim();
    }

    /// <summary>The hint that shows a word's last letter completes it.</summary>
    private void CompleteByHint(Word word)
    {
        if (Array.Exists(word.cells, static cell => cell.isItHintable() || cell.clovered || cell.isOysterActive)) return;
        isLastCellOnWord = true;
        WordController.instance!.checkWord(word.word, isMe: true, fromPreview: true);
    }

    // ---- letters that stand there from the start ---------------------------------------------------------------

    /// <summary>Shows the letters that were shown when the level was left.</summary>
    private void loadHints()
    {
        if (GameController.daily || GameController.dailyMeta || !ExtraWordController.rewardable()) return;
        var shown = SaveLoad.instance!.GetHints(game!);
        foreach (var cell in board)
            if (cell is not null && shown.Contains(cell.square)) cell.enableHint();
    }

    /// <summary>Letters for players who find the levels hard, as many as remote values say.</summary>
    private void GiveHints()
    {
        if (PlayerPrefsManager.GetUserGamedataVariant() is not { Length: > 0 } variant) return;
        if (RC.user_segmentation.GetJsonDictionary() is not { } segmentation) return;
        if (!segmentation.TryGetValue("enabled", out var enabled) || enabled.IntValue == 0 || !segmentation.TryGetValue(variant, out var entry)) return;
        if (entry.StringValue?.Split('-') is not [_, var count, ..]) return;
        // The first clue lies on top already, though its cells light up only later.
        var word = questionManager!.GetCurrentQuestionCardObject()?.questionData.releatedWord;
        for (var i = ContentJson.Whole(count); i > 0 && getHintCell(word) is { } cell; i--)
        {
            SaveLoad.instance!.AddHint(cell.square, game!);
            cell.CollectStar(flightDelay: 0);
            cell.enableHint();
        }
    }

    // ---- around it ---------------------------------------------------------------------------------------------

    /// <summary>The freeze of a daily puzzle is paid.</summary>
    public void GetDailyFreezeHint()
    {
        Analytics.LogEvent("freeze_used");
        PlayerPrefsManager.DecreaseCoin(ModeText, PlayerPrefsManager.GetFreezeHintPrice(), CoinDecreaseSource.FreezeHint, requireLogging: true);
        GameMenuController.instance?.updateCoin(animating: false);
    }

    public void InitHintContainers() => UpdateHintContainer();

    /// <summary>Writes on the hint button how many hints are in store; the club's free ones count first.</summary>
    public void UpdateHintContainer()
    {
        if (GameplayComponentHolder.instance?.hintButton is not { currencyHolder: { } badge, currencyText: { } text }) return;
        var count = ClubHints > 0 ? ClubHints : PlayerPrefsManager.GetHintValue();
        badge.Active = count > 0;
        text.SetText(BrioUtils.SeperateThausand(count));
    }

    /// <summary>For tests of the program: solves the whole level, once.</summary>
    public void finishGame()
    {
        if (_cheatFinish) return;
        _cheatFinish = true;
        foreach (var card in questionManager!.questionCards) card.Node.ScaleTo(0, 0.2f);
        foreach (var word in game!.words)
        {
            word.setFound();
            foreach (var cell in word.cells) cell.enableLetter();
        }
        GameController.instance!.checkLevelEnd();
    }
}
