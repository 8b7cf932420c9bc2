using System.Collections;
using System.Numerics;
using Brio.Tavik.Monetization;
using Lumo;
using static MainTutorialController;

namespace v2Gameplay;

/// <summary>
/// The letter wheel. For each new word the old letters turn and shrink into the centre and the new ones come out of it;
/// a button mixes them.
/// </summary>
public sealed class WheelController : InputModule
{
    /// <summary>A letter's size as a share of the wheel's: so much, less a bit for each letter.</summary>
    private const float plus = 0.36992514f;
    private const float angleTg = -0.014612727f;

    /// <summary>Game seconds in which the letters come or go, and a mixed one finds its place.</summary>
    private const float moveWithParentDuration = 0.4f;
    private const float ShuffleTime = 0.2f;

    /// <summary>How often a mix is tried again that has changed nothing to be seen.</summary>
    private const int MostShuffles = 20;

    public static WheelController? instance { get => field.Alive() ? field : null; private set; }

    private readonly Queue<Node> _pool = [];
    private Tween? _change;
    private float _size;

    /// <summary>Called when a new wheel has come in.</summary>
    public Action? onWheelCreated;

    /// <summary>Turns with the letters.</summary>
    public Node letterContainer = null!;

    /// <summary>The places round the wheel, from the container's centre; clockwise from the top.</summary>
    public Vector2[] positions = [];

    /// <summary>The letter in each place.</summary>
    public Letter[] letters = [];

    /// <summary>No word can be begun now.</summary>
    public bool shuffling;

    /// <summary>The shuffle button works.</summary>
    public bool shuffleEnabled;

    /// <summary>No letters are coming or leaving.</summary>
    public bool Stands => _change is not { Done: false };

    public float getWheelSize() => _size;

    protected override void OnBuild()
    {
        var wheel = new Surface(new Fill(Look.White, Look.Set.Wheel, Round: true))
        {
            Highlight = new(Look.White, 3), Lip = new(Look.PaperLip, 8), Shadow = new(26, 44, -4, Look.Set.Bottom.Faded(0.62f)),
        };
        Node.Add(new Node("Disc", Rect.Fill) { new Shape(wheel, Shape.Pill) });
        Node.Add(new Node("Line", Rect.Centre(0, 0)) { new LineController() });
        Node.Add(new Node("Letters", Rect.Centre(0, 0)).Out(out letterContainer));
    }

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        BottomArea.AddListener(ArrangeWheel);
        Stage.Resized += RearrangeLetters;
        Arrange();
    }

    protected override void OnDestroy() => Stage.Resized -= RearrangeLetters;

    // ---- a new word --------------------------------------------------------------------------------------------

    protected override void OnInputWordsChange(Word word)
    {
        AddOtherLetters(word);
        _change?.Stop();
        if (letters.Length == 0) createWheel();
        else _change = MoveLettersWithParent(moveToCenter: true).OnDone(createWheel);
    }

    private void createWheel()
    {
        foreach (var letter in letters) _pool.Enqueue(letter.Node);
        foreach (var letter in letters) letter.Node.Active = false;
        var characters = game.letters.ToCharArray();
        BrioUtils.ShuffleArray(characters);
        // The letters are the same for each player; chance goes on from here.
        Dice.Unseed();
        letters = [.. characters.Select(NewLetter)];
        Arrange();
        foreach (var letter in letters) letter.Node.LocalPosition = Vector2.Zero;
        letterContainer.Rotation = 0;
        _change = MoveLettersWithParent(moveToCenter: false);
        StartRoutine(Created(0.07f * (letters.Length - 1) + 0.3f));
    }

    private Letter NewLetter(char character)
    {
        if (!_pool.TryDequeue(out var node)) letterContainer.Add(node = Letter.Create());
        var letter = node.Get<Letter>()!;
        letter.l = character.ToString();
        letter.selected(false);
        letter.text.Colour = letter.text.Colour.WithAlpha(0);
        node.Active = true;
        node.Scale = Vector2.Zero;
        return letter;
    }

    private IEnumerator Created(float seconds)
    {
        var shown = letters;
        yield return Wait.RealSeconds(seconds);
        if (letters != shown) yield break;
        shuffleEnabled = MainTutorialController.instance is not { wordTutorialOpen: true };
        onWheelCreated?.Invoke();
    }

    /// <summary>The letters come out of the centre to their places, or go back into it, while all turn by one place.</summary>
    private Sequence MoveLettersWithParent(bool moveToCenter)
    {
        var motion = new Sequence(Node);
        for (var i = 0; i < letters.Length; i++)
        {
            var letter = letters[i];
            motion.At(0, letter.Node.MoveLocalTo(moveToCenter ? Vector2.Zero : positions[i], moveWithParentDuration));
            motion.At(0, letter.Node.ScaleTo(moveToCenter ? 0 : 1, moveWithParentDuration));
            motion.At(0, letter.text.FadeTo(moveToCenter ? 0 : 1, moveWithParentDuration * 0.7f));
        }
        var turn = letterContainer.RotateBy(-(360 / Math.Max(1, game.letters.Length)), moveWithParentDuration);
        motion.At(0, turn.OnStep(_ => KeepUpright()));
        return motion;
    }

    private void KeepUpright()
    {
        foreach (var letter in letters) letter.Node.Rotation = -letterContainer.Rotation;
    }

    // ---- room --------------------------------------------------------------------------------------------------

    /// <summary>A banner has come or gone.</summary>
    public void ArrangeWheel(float relativeSafeHeight, float relativeBannerHeight) => RearrangeLetters();

    /// <summary>The room has changed: all letters find their places anew.</summary>
    public void RearrangeLetters()
    {
        _change?.Finish();
        Arrange();
    }

    private void Arrange()
    {
        _size = WheelScaler.SetWheelAspectAndAnchors(Node);
        var count = letters.Length;
        var letterSize = _size * (plus + angleTg * count);
        positions = new Vector2[count];
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / count);
            positions[i] = new Vector2(sin, cos) * (_size - letterSize) / 2;
            letters[i].Node.Size = new(letterSize);
            letters[i].Node.LocalPosition = positions[i];
        }
    }

    // ---- pauses and the shuffle button -------------------------------------------------------------------------

    public bool IsShuffling() => shuffling;

    /// <summary>No word can be begun for some game seconds. The first pause to end ends all.</summary>
    public void DisableWheelInput(float seconds) => StartRoutine(StopInput(seconds));

    private IEnumerator StopInput(float seconds)
    {
        shuffling = true;
        yield return Wait.Seconds(seconds);
        shuffling = false;
    }

    public void shuffle()
    {
        if (!shuffleEnabled || shuffling || letters.Length < 2) return;
        MainTutorialController.instance?.CloseShuffleTutorial();
        SoundManager.instance.Shuffle();
        var before = letters;
        for (var i = 0; i < MostShuffles && LooksTheSame(before); i++)
        {
            letters = [.. before];
            letters.Shuffle();
        }
        for (var i = 0; i < letters.Length; i++) letters[i].Node.MoveLocalTo(positions[i], ShuffleTime);
        SetDone(Tutorials.ShuffleTutorial);
        DisableWheelInput(ShuffleTime);
    }

    /// <summary>Every letter has at most moved straight across or straight up or down.</summary>
    private bool LooksTheSame(Letter[] before)
    {
        for (var i = 0; i < letters.Length; i++)
        {
            var way = Vector2.Abs(positions[Array.IndexOf(before, letters[i])] - positions[i]);
            if (way is { X: > 0.01f, Y: > 0.01f }) return false;
        }
        return true;
    }
}
