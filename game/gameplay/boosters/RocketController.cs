using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using v2Gameplay;

/// <summary>
/// Fires the level's rockets by itself, once, as soon as their button is there: they fan out and fly one after another to
/// letters of different words. Each is paid for when it lands.
/// </summary>
public sealed class RocketController : Component
{
    /// <summary>How many chance draws a free word or letter may take.</summary>
    private const int MostDraws = 299;

    /// <summary>Rockets of a free volley.</summary>
    public const int FreeRockets = 2;

    /// <summary>Game seconds from one shot to the next, and from the last one until the button leaves.</summary>
    private const float ShotStep = 0.2f, LeaveTime = 1.75f;

    private const float FanTime = 0.3f;

    /// <summary>Rockets are on their way.</summary>
    public static bool animating;

    /// <summary>Words that one of them flies to.</summary>
    private readonly List<Word> targetWordList = [];

    private readonly BrioButton _button;
    private readonly Node _infinity = new("Infinity", Rect.Fill.Inset(4)) { new LineIcon("infinity", Look.White) };
    private readonly Node rocketPlaceHolder = new("Rockets", Rect.Fill);
    private bool infiniteRocketMode;

    public RocketController(BrioButton button) => _button = button;

    /// <summary>The player knows rockets, and this level has not had its volley.</summary>
    public static bool MayFire => MainTutorialController.Done(MainTutorialController.Tutorials.FreeRocketTutorial)
        && (GameController.mode != GameMode.NORMAL || PlayerPrefsManager.GetLevel() != PlayerPrefsManager.GetLastRocketLevel());

    protected override void OnBuild()
    {
        Node.Add(rocketPlaceHolder);
        _button.currencyHolder!.Add(_infinity.Hidden());
        _button.Click = PlusButtonOnClick;
        Node.Add(new Node("Plus", Rect.Centre(36, 36, 0, -46)) { Badge.Buy() });
    }

    // A volley that its scene's end has cut short keeps nobody waiting.
    protected override void OnCreate() => animating = false;

    protected override void OnDestroy() => animating = false;

    protected override void OnStart()
    {
        var balance = PlayerPrefsManager.GetRocketValue();
        ShowCount(balance);
        var wait = PlayerPrefsManager.GetLastRocketLevel() == 0 ? 0.3f : 1.5f;
        PlayerPrefsManager.SetLastRocketLevel(PlayerPrefsManager.GetLevel());
        infiniteRocketMode = FreeVolley();
        _infinity.Active = infiniteRocketMode;
        _button.currencyText!.Node.Active = !infiniteRocketMode;
        var count = Math.Min(infiniteRocketMode ? FreeRockets : Allowed(ArrangeRocketNumber()), balance);
        if (count > 0) StartRoutine(RocketsInitializeAnim(CreateRockets(count), wait, balance));
    }

    /// <summary>The plus on the rockets' button.</summary>
    public void PlusButtonOnClick() => Invoke(PopupManager.instance.OpenRocketBuyPopup, 0.1f);

    /// <summary>Shows rockets that were added meanwhile; a volley counts by itself.</summary>
    public void ShowBalance()
    {
        if (!animating && _button.currencyHolder!.Active) ShowCount(PlayerPrefsManager.GetRocketValue());
    }

    private void ShowCount(int count)
    {
        _button.currencyHolder!.Active = true;
        _button.currencyText!.SetText(BrioUtils.SeperateThausand(count));
    }

    // ---- how many ----------------------------------------------------------------------------------------------

    /// <summary>The first level in a time of free rockets has its own.</summary>
    private static bool FreeVolley()
    {
        if (PlayerPrefsManager.GetFreeRocketFirstTime() != 1 || !RemoteClasses.instance.RemindersBringRockets) return false;
        PlayerPrefsManager.SetFreeRocketFirstTime(0);
        return v2Gameplay.BoardController.instance!.freeRocketMode;
    }

    /// <summary>Draws a number from "percent,count|percent,count…".</summary>
    private static int ArrangeRocketNumber()
    {
        var draw = Dice.Range(0, 100);
        foreach (var entry in (Parameter("rocket_percentages").StringValue ?? "").Split('|'))
        {
            if (entry.Split(',') is not [var percent, var count]) continue;
            draw -= ContentJson.Whole(percent);
            if (draw < 0) return ContentJson.Whole(count);
        }
        return 0;
    }

    /// <summary>The rockets of their tutorial are fired so many at a time, if the remote values say how many.</summary>
    private static int Allowed(int drawn) =>
        PlayerPrefsManager.GetRocketTutorialValue() is > 0 and var left && Parameter("rocket_tutorial_spend_count").IntValue is > 0 and var atATime
            ? Math.Min(left, atATime) : drawn;

    private static JsonObject Parameter(string name) => RC.rocket_parameters.GetJsonDictionary()?.GetValueOrDefault(name) ?? default;

    // ---- the volley --------------------------------------------------------------------------------------------

    /// <summary>The last one is red and flies first.</summary>
    private RocketAnimController[] CreateRockets(int count)
    {
        var rockets = new RocketAnimController[count];
        for (var i = 0; i < count; i++)
        {
            rockets[i] = new(i == count - 1 ? RocketColor.Red : (RocketColor)Dice.Range(0, 3));
            rocketPlaceHolder.Add(new Node("Rocket", Rect.Centre(RocketAnimController.Side, RocketAnimController.Side)) { rockets[i] });
        }
        return rockets;
    }

    private IEnumerator RocketsInitializeAnim(RocketAnimController[] rockets, float wait, int balance)
    {
        animating = true;
        var icon = _button.iconImage!;
        icon.FadeTo(0, 0.01f);
        rockets[^1].Show(0.1f);
        yield return Wait.Seconds(wait);
        for (var i = 0; i < rockets.Length; i++)
        {
            var x = i % 2 == 0 ? 10 * (rockets.Length - 1 - i) : -10 * (rockets.Length - i);
            rockets[i].Node.MoveLocalTo(new(x, 0), FanTime);
            rockets[i].Node.RotateTo(-x, FanTime);
            rockets[i].Show(0.01f);
        }
        StartRoutine(RocketCountTextAnim(rockets.Length, balance));
        for (var i = rockets.Length - 1; i >= 0; i--)
        {
            RocketFly(rockets[i]);
            if (i > 0) yield return Wait.Seconds(ShotStep);
        }
        yield return Wait.Seconds(LeaveTime);
        _button.slideAnimator!.SendBack();
        animating = false;
    }

    private IEnumerator RocketCountTextAnim(int count, int balance)
    {
        yield return Wait.Seconds(1.1f);
        for (var left = balance - 1; left >= balance - count; left--)
        {
            _button.currencyText!.SetText(BrioUtils.SeperateThausand(left));
            yield return Wait.Seconds(ShotStep);
        }
        yield return Wait.Seconds(1.1f);
        _button.currencyHolder!.Active = false;
        _button.iconImage!.FadeTo(1, 0.25f);
    }

    /// <summary>A rocket without a goal vanishes and costs nothing.</summary>
    private void RocketFly(RocketAnimController rocket)
    {
        if (getHintCell() is { } cell) rocket.RocketCreateAnim(cell);
        else rocket.Node.Destroy();
    }

    // ---- goals -------------------------------------------------------------------------------------------------

    /// <summary>A hidden letter of a word that no other rocket flies to, by chance; it counts as shown from now on.</summary>
    private Cell? getHintCell()
    {
        for (var i = 0; i < MostDraws; i++)
        {
            if (GetSuitableWord() is not { } word) return null;
            if (word.cells.GetRandomItem() is not { bonus: false } cell || !cell.isItHintable()) continue;
            targetWordList.Add(word);
            cell.hinted = true;
            return cell;
        }
        return null;
    }

    private Word? GetSuitableWord()
    {
        var words = GameController.game!.words;
        for (var i = 0; i < MostDraws; i++)
            if (words.GetRandomItem() is { found: false } word && !targetWordList.Contains(word)) return word;
        return null;
    }
}
