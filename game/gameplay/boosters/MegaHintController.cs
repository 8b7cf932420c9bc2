using System.Collections;
using Brio.Tavik.GameData;
using Lumo;

namespace v2Gameplay;

/// <summary>
/// The hammer. Its button lets the player choose a hidden letter; one strike opens it and shakes the board. Only a strike
/// costs something.
///</summary>
public sealed class MegaHintController : SceneSingleton<MegaHintController>
{
    private const float DimTime = 0.4f;

    /// <summary>A level keeps the price that its button shows, also while a letter is being chosen.</summary>
    private readonly int _price = RC.hammerhint_price.GetIntValue();

    /// <summary>The hammer has no button below this level, unless it has been explained.</summary>
    public static int firstLevel = 25;

    /// <summary>The player may choose a letter now.</summary>
    private bool hintEnabled;

    /// <summary>What belongs to the choice alone: the bubble, the frame, the way out and what catches the touch.</summary>
    private Node? _choice;

    private static Node Board => ObjectHolder.instance!.board!;

    private static Node Dim => ObjectHolder.instance!.hintFadePanel!;

    protected override void OnCreate() => instance = this;

    protected override void OnStart() => GameController.instance!.onGameEnd += _ =>
    {
        if (!Dim.Active) return;
        // A strike that is under way opens and costs nothing any more.
        StopAllRoutines();
        Close();
    };

    /// <summary>What a strike costs without a hammer.</summary>
    public static int GetHintPrice() => instance!._price;

    // ---- the choice --------------------------------------------------------------------------------------------

    /// <summary>Lets the player choose a letter, if there is one to open.</summary>
    public void openLetterSelect()
    {
        if (hintEnabled || Dim.Active || GameController.instance!.levelFinished || !CheckHintCellAvailable()) return;
        hintEnabled = true;
        BackButtonController.instance!.onBackClicked = CancelHint;
        Dim.Active = true;
        Dim.Alpha = 0;
        Dim.FadeTo(FadePanel.Shown, DimTime);
        LiftBoard(true);
        _choice = MakeChoice();
        Node.Add(_choice);
        _choice.GetInChildren<HammerPopupScript>()!.Open(LanguageScript.HammerHintTutorial);
    }

    public static bool CheckHintCellAvailable() => BoardController.instance!.cellHolder.All<Cell>().Any(static cell => cell.isItHintable());

    private Node MakeChoice() => new Node("HammerChoice", Rect.Fill)
    {
        new TouchHandler(UseBallonHint),
        // Where the words are shown that are being spelled.
        new Node("Words", PreviewController.instance!.Node.Rect)
        {
            HammerPopupScript.Make(),
            new Node("Close", Rect.Centre(72, 72, 227)) { new BrioButton(Look.OnScene with { Ink = Look.SecondInk }, CancelHint) { LineIcon = "close" } },
        },
    }.With(static node => node.Layer = DrawOrder.HammerChoice);

    /// <summary>The player has thought better of it.</summary>
    public void CancelHint()
    {
        if (!hintEnabled) return;
        SoundManager.instance.Click();
        Close();
    }

    private void Close()
    {
        closeLetterSelect();
        StartRoutine(CloseFadePanels());
    }

    /// <summary>Nothing more can be chosen.</summary>
    public void closeLetterSelect()
    {
        hintEnabled = false;
        _choice?.Destroy();
        _choice = null;
    }

    /// <summary>Above the dim, all but the cells with a clover, which the hammer doesn't open.</summary>
    private static void LiftBoard(bool lifted)
    {
        Board.Layer = lifted ? DrawOrder.AboveDim : null;
        foreach (var cell in BoardController.instance!.cellHolder.All<Cell>()) cell.Node.Layer = lifted && cell.clovered ? DrawOrder.Bar : null;
    }

    private static IEnumerator CloseFadePanels()
    {
        Dim.FadeTo(0, DimTime);
        yield return Wait.RealSeconds(DimTime);
        Dim.Active = false;
        LiftBoard(false);
        BackButtonController.instance!.blockBackButton = false;
        BackButtonController.instance.setDefaultAction();
    }

    // ---- the strike --------------------------------------------------------------------------------------------

    /// <summary>Strikes a cell, which opens and is paid for when the hammer hits it.</summary>
    public void UseBallonHint(Cell cell)
    {
        if (!hintEnabled || !cell.isItHintable()) return;
        closeLetterSelect();
        BackButtonController.instance!.blockBackButton = true;
        new Sequence(cell.bg).Then(cell.bg.ScaleTo(0.8f, 0.15f)).Then(cell.bg.ScaleTo(1, 0.15f));
        HammerFigure.Strike(cell.bg, BoardController.cellSize);
        StartRoutine(RevealCell(cell));
        StartRoutine(ShockWave(cell));
    }

    private static IEnumerator RevealCell(Cell cell)
    {
        SoundManager.instance.PlayHammerSound(cell.bg.Position.X / 1.5f);
        yield return Wait.RealSeconds(HammerFigure.BlowAt);
        cell.OnCellClicked();
        foreach (var card in BoardController.questionManager!.questionCards) card.CheckBigCellWord();
        yield return Wait.RealSeconds(0.4f);
        yield return CloseFadePanels();
    }

    /// <summary>The cells give way from the blow, the near ones first, and come back.</summary>
    private static IEnumerator ShockWave(Cell struck)
    {
        const float Push = 0.2f;
        yield return Wait.Seconds(HammerFigure.BlowAt);
        var centre = struck.bg.Position;
        foreach (var cell in BoardController.instance!.cellHolder.All<Cell>())
        {
            var way = cell.bg.Position - centre;
            if (cell == struck)
            {
                new Sequence(cell.bg).Then(cell.bg.ScaleTo(0.8f, 0.15f)).Then(cell.bg.ScaleTo(1, 0.15f));
                continue;
            }
            var (distance, place) = (way.Length(), cell.bg.LocalPosition);
            var angle = MathF.Atan2(MathF.Abs(way.X), MathF.Abs(way.Y)) * 18 / MathF.PI * (way.X * way.Y >= 0 ? 1 : -1);
            new Sequence(cell.bg)
                .At(distance * 0.05f, cell.bg.MoveTo(cell.bg.Position + way * Push / distance, 0.25f).Ease(Ease.OutSine))
                .At(distance * 0.05f, cell.bg.RotateTo(angle, 0.25f).Ease(Ease.OutSine))
                .At(distance * 0.05f + 0.25f, cell.bg.MoveLocalTo(place, 0.2f).Ease(Ease.InOutSine))
                .At(distance * 0.05f + 0.25f, cell.bg.RotateTo(0, 0.2f).Ease(Ease.InOutSine));
        }
    }
}
