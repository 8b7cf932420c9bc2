using System.Collections;
using Lumo;

namespace v2Gameplay;

/// <summary>
/// The bar above the wheel that shows the word being spelled. The letters of a found word fly from it to the board; a wrong
/// word makes it shake.
///</summary>
public sealed class PreviewController : SceneSingleton<PreviewController>
{
    /// <summary>Game seconds of the first letter's flight, and how much longer each next one takes.</summary>
    private const float Flight = 0.35f;
    private const float FlightStep = 0.075f;

    private const float TiltTime = 0.35f;

    private readonly WordPreview _word = new();
    private readonly Pool _pieces = new(0, Piece.Create());
    private Node _bar = null!;
    private Tween? _fade;
    private Routine? _tilt;

    protected override void OnBuild() => Node.Add(new Node("Bar", Rect.Centre(66, 66)) { _word }.Hidden().Out(out _bar));

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        var writer = Writer.instance!;
        writer.onLetterAdd += _ => _word.Text = writer.word;
        writer.onLetterRemoved += _ => _word.Text = writer.word;
        var words = WordController.instance!;
        words.onWordFound += handleWordFound;
        words.onNotFound += handleNotFound;
        words.onInvalidInput += Hide;
        words.onExtraFound += handleExtraFound;
        words.onExtraFoundAgain += handleExtraAgain;
        GameController.instance!.onGameEnd += _ => Hide();
    }

    private void Hide() => _bar.Active = false;

    /// <summary>Empty and in its place, for a new word.</summary>
    public void SetToInitialState()
    {
        _tilt?.Stop();
        _fade?.Stop();
        _bar.AnchoredPosition = default;
        _bar.Alpha = 1;
        _bar.Active = true;
        _word.State = PreviewState.Swiping;
        _word.Label.Enabled = true;
    }

    private void handleWordFound(Word word, SkiaSharp.SKColor color, bool isMe, bool fromPreview)
    {
        OysterController.instance?.WordFound(word, isMe);
        // A word that a hint has completed was never spelled.
        if (!fromPreview || !_bar.Active || _word.Text != word.word) return;
        _word.State = PreviewState.Right;
        for (var i = 0; i < word.cells.Length; i++) Fly(word, i);
        _word.Label.Enabled = false;
        _fade = _bar.FadeTo(0, Math.Max(0, FlightStep * (word.cells.Length - 3))).OnDone(Hide);
    }

    private void Fly(Word word, int index)
    {
        var node = _pieces.get().Node;
        Node.Add(node);
        var (left, right) = _word.Label.SpanOf(index) ?? default;
        var start = _bar.ToWorld(new((left + right - _bar.Size.X) / 2 * (_bar.Mirrored ? -1 : 1), 0));
        node.Get<Piece>()!.startMove(word.word[index].ToString(), start, word.cells[index], Flight + FlightStep * index, node.returnPool);
    }

    private void handleNotFound()
    {
        var spelled = _word.Text;
        _word.State = GameController.game!.words.Exists(word => word.found && word.word == spelled) ? PreviewState.FoundBefore : PreviewState.Wrong;
        _tilt = StartRoutine(TiltPreview());
    }

    /// <summary>The word flies into its bank, whose button comes with the first one.</summary>
    private void handleExtraFound(string text)
    {
        if (!PlayerPrefsManager.GetFirstExtra() && PlayerPrefsManager.GetThreeWordPopup() != 1) GameAnimController.instance!.enableExtra();
        Hide();
        var word = new ExtraWord();
        Node.Add(new Node("ExtraWord", Rect.Centre(0, 0)) { word, new Label(_word.Label.Style, text) { Wrap = false } });
        (word.start, word.end) = (_bar.Position, GameplayComponentHolder.instance!.hippoButton!.Position);
        word.startMove();
    }

    private void handleExtraAgain()
    {
        _tilt = StartRoutine(TiltPreview());
        if (GameplayComponentHolder.instance!.hippoButton is { slideAnimator.isAnimating: false } bank) Movements.instance.tilt(bank.Node, 2, 0.4f);
    }

    private IEnumerator TiltPreview()
    {
        yield return Movements.instance.tilt(_bar, 2, TiltTime);
        Hide();
    }
}
