using System.Numerics;
using Lumo;

/// <summary>One oyster on a cell. No level has any.</summary>
public sealed class OysterScript : Component
{
    private const string OpenPicture = "icons/colour/oyster", ClosedPicture = "icons/colour/oyster-closed";

    private readonly Picture image = new(ClosedPicture);
    private readonly Animator animator = new();

    public required Cell cell;
    public required Word word;
    public (OysterVerticalLocation Vertical, OysterHorizantalLocation Horizontal) oysterLocation;
    public bool isOpen;

    private float Pan => Position.X / 1.5f;

    protected override void OnBuild()
    {
        Node.Add(new Node("Image", Rect.Fill) { image });
        Node.Add(animator
            .Clip("Open", () => Snap(OpenPicture))
            .Clip("Close", () => Snap(ClosedPicture))
            .Clip("Fail", () => new Sequence(Node).At(0, Wiggle.Play(Node)).At(0.4f, Node.FadeTo(0, 0.4f)).Then(Node.Destroy))
            .Clip("SuccessRightLow", () => GiveCoin(new(1, -1)))
            .Clip("SuccessRightHigh", () => GiveCoin(new(1, 1)))
            .Clip("SuccessLeftLow", () => GiveCoin(new(-1, -1)))
            .Clip("SuccessLeftHigh", () => GiveCoin(new(-1, 1))));
    }

    public void Init(bool isOpened)
    {
        if (isOpened) OpenInstant();
        else CloseInstant();
        FadeIn();
    }

    public void FadeIn()
    {
        image.Node.Alpha = 0;
        image.Node.FadeTo(1, 0.3f).Delay(0.4f);
    }

    public void OpenInstant() => (isOpen, word.oysterState, image.Path) = (true, true, OpenPicture);

    public void CloseInstant() => (isOpen, word.oysterState, image.Path) = (false, false, ClosedPicture);

    public void Open()
    {
        isOpen = word.oysterState = true;
        animator.Play("Open");
    }

    public void Close()
    {
        isOpen = word.oysterState = false;
        animator.Play("Close");
    }

    public void Toggle()
    {
        if (isOpen) Close();
        else Open();
    }

    /// <summary>The player has spelled its word.</summary>
    public void Found()
    {
        if (isOpen) Success();
        else Fail();
    }

    public void Success()
    {
        SoundManager.instance.OysterWon(Pan);
        RewardAnimationHelper.GiveRewards(ItemType.GEM, RemoteClasses.instance.oysterParameters.gemAmount, "oyster", CoinIncreaseSource.Oyster);
        LeaveCell();
        // The oyster is gone by then.
        GameMenuController.instance!.Invoke(UpdateCoin, 3);
        // It turns towards the middle of the board.
        var side = oysterLocation.Horizontal == OysterHorizantalLocation.Left ? "Right" : "Left";
        var height = oysterLocation.Vertical == OysterVerticalLocation.High ? "Low" : "High";
        Invoke(() => animator.Play("Success" + side + height), 0.5f);
    }

    public void Fail()
    {
        SoundManager.instance.OysterFailed(Pan);
        LeaveCell();
        animator.Play("Fail");
    }

    public static void UpdateCoin()
    {
        GameMenuController.instance?.updateCoin(animating: true);
        SoundManager.instance.CoinIncrease();
    }

    /// <summary>Lies over all cells from now on, and doesn't go to the pool with its own.</summary>
    private void LeaveCell()
    {
        var (place, size) = (Position, Node.Size);
        v2Gameplay.BoardController.instance!.Node.Add(Node);
        Node.Rect = Rect.Centre(size.X, size.Y);
        Position = place;
    }

    private Tween Snap(string picture) => new Sequence(Node)
        .Then(image.Node.ScaleTo(new Vector2(1.1f, 0.6f), 0.1f))
        .Then(() => image.Path = picture)
        .Then(image.Node.ScaleTo(1, 0.25f).Ease(Ease.OutBack));

    private Tween GiveCoin(Vector2 direction)
    {
        var coin = new Node("Coin", Rect.Fill) { new Picture("icons/colour/coin") };
        Node.Add(coin);
        coin.Scale = default;
        return new Sequence(Node)
            .At(0, Node.MoveAnchoredTo(Node.AnchoredPosition + direction * Node.Size, 0.5f))
            .At(0, Node.ScaleTo(2, 0.5f).Ease(Ease.OutBack))
            .At(0.5f, coin.ScaleTo(0.6f, 0.3f).Ease(Ease.OutBack))
            .At(1.1f, Node.FadeTo(0, 0.4f))
            .Then(Node.Destroy);
    }
}
