using Brio.Tavik.GameData;
using Lumo;
using SkiaSharp;

namespace Zelta;

/// <summary>
/// A clue card: the clue, below it a box for each letter of its word, and its place in the stack. Of the cards under the
/// top one, two show their edges.
/// </summary>
public sealed class QuestionCard : Component
{
    public const float Width = 690;
    public const float Height = 136;

    /// <summary>How much of a card is drawn that lies under others.</summary>
    private const float CoveredHeight = 60;

    private const float TextWidth = 522;
    private const float LineHeight = 35;
    private const float TextSize = 30;

    /// <summary>A clue of three lines leaves no room for the boxes.</summary>
    private const float LongTextSize = 28;

    private const float BoxGap = 7;
    private const float TextGap = 9;

    /// <summary>How far the stack's edges stand out above the top card, how wide they are and how dark.</summary>
    private static readonly (float Above, float Width, SKColor Tint)[] Places =
        [(0, Width, SKColors.White), (10, 638, new(0xFFF0E3D1)), (19, 586, new(0xFFDDCAB2))];

    private readonly BrioText _text = new(Look.Body.At(TextSize)) { MaxLines = 3 };
    private readonly Shape _paper = new(Look.Card, Look.CardRadius);
    private readonly Sequence?[] _motion = new Sequence?[2];
    private Node _boxes = null!;
    private Node _green = null!;

    /// <summary>The paper's place; under other cards only its top edge is drawn.</summary>
    private Node _sheet = null!;
    private Node _shade = null!;
    private Node _mask = null!;

    /// <summary>What stands on the card; under others it isn't drawn.</summary>
    private Node _clue = null!;
    private bool _long;

    /// <summary>The clue shown.</summary>
    public QuestionData questionData = null!;

    public List<QuestionCardCell> cardCells = [];

    /// <summary>A butterfly waits on it.</summary>
    public bool hasButterfly;

    public static Node Create() => new("QuestionCard", new(new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), default, new(Width, Height))) { new QuestionCard() };

    protected override void OnBuild()
    {
        Node.Add(new Node("Paper", Rect.Fill) { _paper }.Out(out _sheet));
        Node.Add(new Node("Green", Rect.Fill)
        {
            new Shape(new Surface(Look.RightWord) { Highlight = new(Look.White.Faded(0.3f), 2) }, Look.CardRadius),
        }.Hidden().Out(out _green));
        Node.Add(new Node("Clue", Rect.Fill)
        {
            new Node("Text") { _text },
            new Node("Boxes", Rect.Centre(Width, QuestionCardCell.Side)) { new Row { Gap = BoxGap, Along = 0.5f } }.Out(out _boxes),
        }.Out(out _clue));
        // The card that flies off throws it on the one below.
        _shade = new Node("Shade", Rect.Fill) { new Shape(Look.Umber.Faded(0.16f)) };
        Node.Add(new Node("Mask", Rect.Fill) { _shade }.With(static mask => mask.Clip = Look.CardRadius).Hidden().Out(out _mask));
    }

    public void SetData(QuestionData data)
    {
        questionData = data;
        _text.SetText(data.questionString);
        ArrangeText();
    }

    /// <summary>Makes a box for each letter of the word; those that are known show it.</summary>
    public void InitializeBigCardMode()
    {
        foreach (var cell in questionData.releatedWord.cells)
        {
            var box = new QuestionCardCell { cell = cell };
            _boxes.Add(new Node("Letter", Rect.Centre(QuestionCardCell.Side, QuestionCardCell.Side)) { box });
            cell.questionCardCell = box;
            cardCells.Add(box);
        }
        CheckBigCellWord();
        HideBigQuestionCells();
    }

    /// <summary>In a daily game the time stands below the clue, which moves up for it.</summary>
    public TimeBar AddTimeBar()
    {
        var bar = new TimeBar();
        foreach (var part in _clue.Children) part.AnchoredPosition += new System.Numerics.Vector2(0, 10);
        _clue.Add(TimeBar.Make(bar));
        return bar;
    }

    private void ArrangeText()
    {
        _text.Size = TextSize;
        _text.LineHeight = LineHeight / TextSize;
        var lines = MathF.Round(_text.Measure(TextWidth).Y / LineHeight);
        _long = lines > 2;
        if (_long)
        {
            _text.Size = LongTextSize;
            _text.LineHeight = LineHeight / LongTextSize;
        }
        _boxes.Active = !_long;
        var height = _long ? 3 * LineHeight : lines * LineHeight;
        var all = _long ? height : height + TextGap + QuestionCardCell.Side;
        _text.Node.Rect = Rect.Centre(TextWidth, height, 0, (all - height) / 2);
        _boxes.AnchoredPosition = new(0, (QuestionCardCell.Side - all) / 2);
    }

    // ---- its place in the stack --------------------------------------------------------------------------------

    private static (float Above, float Width, SKColor Tint) PlaceAt(int depth) => Places[Math.Min(depth, Places.Length - 1)];

    /// <summary>Stands at once where a card lies that has so many cards above it.</summary>
    public void PutAt(int depth)
    {
        var (above, width, tint) = PlaceAt(depth);
        Node.AnchoredPosition = new(0, above);
        Node.Scale = new(width / Width);
        _paper.Colour = tint;
        _clue.Active = depth == 0;
        _sheet.Rect = depth == 0 ? Rect.Fill : Rect.Top(CoveredHeight);
        Node.Alpha = depth < Places.Length ? 1 : 0;
    }

    /// <summary>The same, and whatever moved it before stops.</summary>
    public void JumpTo(int depth)
    {
        _motion[0]?.Stop();
        PutAt(depth);
    }

    /// <summary>Moves there after some game seconds, with a small bounce.</summary>
    public void SettleAt(int depth, float delay)
    {
        var (above, width, tint) = PlaceAt(depth);
        var scale = width / Width;
        if (depth == 0) Uncover();
        Restart(0, new Sequence(Node)
            .At(delay, () => Node.Alpha = depth < Places.Length ? 1 : 0)
            .At(delay, Node.MoveAnchoredTo(new(0, above), 0.2f))
            .At(delay, _paper.ColourTo(tint, 0.2f))
            .At(delay, Node.ScaleTo(scale, 0.2f))
            .At(delay + 0.2f, Node.ScaleTo(scale * 1.015f, 0.08f))
            .At(delay + 0.28f, Node.ScaleTo(scale, 0.12f)));
    }

    private void Uncover()
    {
        _clue.Active = true;
        _sheet.Rect = Rect.Fill;
    }

    /// <summary>Comes in from the side.</summary>
    public void AnimateCreation(float delay, int depth)
    {
        PutAt(depth);
        Uncover();
        var place = Node.AnchoredPosition;
        Node.AnchoredPosition = place with { X = ZeltaConstants.OUTSIDE_AREA };
        Restart(0, new Sequence(Node).At(delay, Node.MoveAnchoredTo(place, 0.5f).Ease(Ease.InOutCubic)).Then(() => PutAt(depth)));
    }

    /// <summary>Leaves to the side.</summary>
    public void AnimateQuit(float delay, float speed) =>
        Restart(0, new Sequence(Node).At(delay, Node.MoveAnchoredTo(new(ZeltaConstants.OUTSIDE_AREA, 0), speed).Ease(Ease.InOutCubic)));

    /// <summary>Flies out of the stack and comes back into it at another height.</summary>
    /// <param name="above">How high it flies.</param>
    /// <param name="turned">At the highest point: time to change its place among the others.</param>
    public Sequence Fly(float above, int depth, float delay, Action turned)
    {
        var flight = new Sequence(Node);
        flight.At(delay, Node.MoveAnchoredTo(new(0, above), ZeltaConstants.CARD_FLY_PERIOD).Ease(Ease.InOutSine));
        flight.Then(() =>
        {
            turned();
            var height = Node.AnchoredPosition;
            PutAt(depth);
            Uncover();
            Node.AnchoredPosition = height;
        });
        var descent = Node.MoveAnchoredTo(new(0, PlaceAt(depth).Above), ZeltaConstants.CARD_FLY_PERIOD).Ease(Ease.InOutSine);
        flight.At(delay + ZeltaConstants.CARD_FLY_PERIOD, descent);
        flight.Then(() => PutAt(depth));
        Restart(0, flight);
        return flight;
    }

    /// <summary>The shade of a card that lifts off slides over this one.</summary>
    public void Sweep()
    {
        _mask.Active = true;
        _shade.AnchoredPosition = default;
        new Sequence(_shade).At(0.1f, _shade.MoveAnchoredTo(new(0, 200), 0.5f)).Then(() => _mask.Active = false);
    }

    // ---- letters -----------------------------------------------------------------------------------------------

    public void ShowBigQuestionCells()
    {
        CheckBigCellWord();
        var stepwise = RC.card_cell_anim.GetIntValue() != 0;
        var show = new Sequence(Node);
        for (var i = 0; i < cardCells.Count; i++)
        {
            var box = cardCells[i];
            if (stepwise) show.At(i * 0.015f, box.Node.ScaleTo(1, 0.02f));
            else box.Node.Scale = new(1);
            if (questionData.releatedWord.bonus) box.EnableCoin(i * 0.15f + 0.02f);
        }
        Restart(1, show);
    }

    public void HideBigQuestionCells()
    {
        var stepwise = RC.card_cell_anim.GetIntValue() != 0;
        var hide = new Sequence(Node);
        for (var i = 0; i < cardCells.Count; i++)
        {
            var box = cardCells[i].Node;
            if (stepwise) hide.At(i * 0.015f, box.ScaleTo(0, 0.02f));
            else hide.At(1, () => box.Scale = new(0));
        }
        Restart(1, hide);
    }

    /// <summary>Copies the letters that the board shows.</summary>
    public void CheckBigCellWord()
    {
        foreach (var box in cardCells)
            if (box.cell.found || box.cell.hinted || questionData.releatedWord.found) box.SetCellText(box.cell);
    }

    // ---- its end -----------------------------------------------------------------------------------------------

    /// <summary>Its word is found: it turns green and flies away.</summary>
    public void AnimateFound()
    {
        _green.Active = true;
        _green.Alpha = 0;
        var away = new Sequence(Node)
            .At(0, _green.FadeTo(1, 0.6f).Ease(Ease.OutCubic))
            .At(0, _text.ColourTo(Look.White, 0.6f).Ease(Ease.OutCubic))
            .At(0, Node.ScaleTo(1.025f, 0.15f))
            .At(0.9f, Node.MoveAnchoredTo(new(400, 600), 1.2f))
            .At(0.9f, Node.RotateTo(-30.2f, 1.8f))
            .At(0.9f, Node.FadeTo(0, 0.6f))
            .At(2.1f, () => Node.Active = false);
        Restart(0, away);
    }

    private void Restart(int track, Sequence motion)
    {
        _motion[track]?.Stop();
        _motion[track] = motion;
    }
}
