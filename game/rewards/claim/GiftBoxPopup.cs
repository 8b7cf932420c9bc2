using System.Collections;
using Lumo;

/// <summary>A box that flies from a button to the middle of the darkened level and opens. The coin counter stays in sight.</summary>
public abstract class GiftBoxPopup(BoxColor colour) : Popup
{
    private const int CountSteps = 6;

    private readonly GiftView _view = new(colour);

    private static BrioButton Counter => GameplayComponentHolder.instance!.shopButton;

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(GiftView.MakeDim());
        Node.Add(new Node("Gift", Rect.Fill) { _view });
    }

    /// <summary>Puts it above everything else in the level.</summary>
    protected void Show()
    {
        Needs.Coins = DrawOrder.CounterAbovePopup;
        PopupManager.instance.scaleHelper!.Add(new Node(GetType().Name, Rect.Fill) { this });
        Node.Alpha = 0;
        Node.FadeTo(1, 0.25f);
    }

    /// <summary>A routine: the box arrives and opens, and its prizes come out.</summary>
    protected IEnumerator Unpack(List<(ItemType Type, int Amount)> prizes, Node origin)
    {
        yield return _view.FlyFrom(origin);
        SoundManager.instance.ClaimOpenBoxSound();
        _view.Open();
        yield return Wait.Seconds(0.3f);
        yield return _view.Deal(prizes.ConvertAll(prize => _view.Put(prize.Type, prize.Amount)));
    }

    /// <summary>A routine: the paid prizes leave for their counters, and the popup ends.</summary>
    protected IEnumerator HandOver(List<(ItemType Type, int Amount)> prizes)
    {
        // The level stays out of reach until it can be seen again.
        Node.TakesTouches = true;
        var coins = PrizeCard.CoinsIn(prizes);
        _view.HandOver(Counter.iconImage!.Node, SoundManager.instance.CoinGained, BoosterOf);
        Node.FadeTo(0, 0.6f).Delay(1.2f);
        yield return Wait.Seconds(1.2f);
        if (coins > 0)
        {
            var counter = CoinAnimationController.instance;
            counter.OnlyShopTextAnimation(coins, CountSteps, 0.05f, soundEnable: false);
            counter.StartRoutine(counter.BlinkGemImage(CountSteps));
        }
        Balances.ShowBoosters();
        yield return Wait.Seconds(0.6f);
        Node.Destroy();
    }

    /// <summary>The button that counts a prize, if the level shows one.</summary>
    private static Node? BoosterOf(ItemType type)
    {
        var holder = GameplayComponentHolder.instance!;
        var button = type switch { ItemType.HINT => holder.hintButton, ItemType.HAMMER => holder.hammerButton, _ => null };
        return button is { Live: true } ? button.Node : null;
    }
}
