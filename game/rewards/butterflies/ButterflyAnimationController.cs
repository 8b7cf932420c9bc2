using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>A butterfly's flights: onto its parent, which lies over the clue cards, and from there away or to its package.</summary>
public sealed class ButterflyAnimationController : Component
{
    /// <summary>Game seconds.</summary>
    private const float FlightTime = 1 / 0.35f, HomeTime = 2, LandingTime = 0.3f, RestlessTime = 3;

    private const float FlyingScale = 1.7f;

    /// <summary>World units by which its way rises and sinks.</summary>
    private const float Wobble = 0.14f;

    /// <summary>Wing beats a second.</summary>
    private const float FlyingBeat = 4.5f, SittingBeat = 0.5f, RestlessBeat = 3;

    private const float SittingAngle = 14;

    private readonly ButterflyKind _kind;
    private Node _image = null!;
    private float _beat = FlyingBeat, _wings;

    /// <summary>It has landed.</summary>
    public bool isAnimFinished;

    internal ButterflyAnimationController(ButterflyKind kind) => _kind = kind;

    /// <summary>The world's x just beyond the screen's side where reading ends.</summary>
    private float FarSide => (Stage.Size.X / 2 / Stage.UnitsPerWorld + 0.6f) * (Node.Mirrored ? -1 : 1);

    protected override void OnBuild()
    {
        Node.Layer = DrawOrder.Butterfly;
        Node.TakesTouches = false;
        Node.Add(new Node("Image", Rect.Fill) { new Picture(_kind.Picture) }.Out(out _image));
    }

    protected override void OnUpdate()
    {
        _wings = (_wings + _beat * Clock.Delta) % 1;
        var folded = (1 - MathF.Cos(_wings * MathF.Tau)) / 2;
        _image.Scale = new(1 - folded * (_beat == SittingBeat ? 0.25f : 0.65f), 1);
    }

    public void StartFlying() => StartRoutine(FlyIn());

    private IEnumerator FlyIn()
    {
        Invoke(_kind.Golden ? SoundManager.instance.GoldenButterflyEnter : SoundManager.instance.ButterflyEnter, 0.3f);
        (Position, Node.Scale, Node.Rotation) = (new(FarSide, Node.Parent!.Position.Y - 1), new(FlyingScale), 40);
        yield return Fly(() => Node.Parent!.Position, FlightTime, scale: 1);
        Node.AnchoredPosition = default;
        yield return Node.RotateTo(SittingAngle, LandingTime);
        isAnimFinished = true;
    }

    /// <summary>It rests on its card, and grows restless before its time is up.</summary>
    public void Sit(float seconds) => StartRoutine(Rest(seconds));

    private IEnumerator Rest(float seconds)
    {
        _beat = SittingBeat;
        yield return Wait.Seconds(seconds - RestlessTime);
        _beat = RestlessBeat;
        SoundManager.instance.ButterflyRestless();
    }

    public void StartEscape() => TakeOff(Escape());

    private IEnumerator Escape()
    {
        SoundManager.instance.ButterflyEscape();
        var away = new Vector2(-FarSide * 1.4f, Position.Y + 0.5f);
        Node.RotateTo(50, LandingTime);
        yield return Fly(() => away, FlightTime, FlyingScale);
        Node.Destroy();
    }

    /// <summary>It was caught: it flies to a node and turns into the package there.</summary>
    /// <param name="arrived">Shows the package.</param>
    public void StartFlyToUI(Node setPoint, Action arrived) => TakeOff(FlyToPackage(setPoint, arrived));

    private IEnumerator FlyToPackage(Node setPoint, Action arrived)
    {
        SoundManager.instance.ButterflyFound();
        Sparkle.On(Node);
        Node.RotateTo(-35, LandingTime);
        yield return Fly(() => setPoint.Position, HomeTime, scale: 1.3f);
        SoundManager.instance.ButterflyMorph();
        Node.RotateTo(0, LandingTime);
        if (DailyQuestUtils.Wants(DailyQuestType.BUTTERFLY)) yield return ShowQuestPlus();
        arrived();
        yield return Node.ScaleTo(0, 0.4f).Ease(Ease.InQuad);
        Node.Destroy();
    }

    private IEnumerator ShowQuestPlus()
    {
        var plus = new Node("QuestPlus", Rect.Centre(40, 34, 58)) { Badge.Count("+1") };
        Node.Add(plus);
        yield return Entrance.Open(plus);
        yield return Wait.Seconds(0.75f);
    }

    private void TakeOff(IEnumerator flight)
    {
        StopAllRoutines();
        _beat = FlyingBeat;
        StartRoutine(flight);
    }

    /// <param name="target">Asked in every frame: a banner or a new window size may move it.</param>
    private IEnumerator Fly(Func<Vector2> target, float seconds, float scale)
    {
        var (start, startScale) = (Position, Node.Scale);
        for (var way = 0f; way < 1;)
        {
            yield return null;
            way = Math.Min(1, way + Clock.Delta / seconds);
            Position = Vector2.Lerp(start, target(), way) + new Vector2(0, Wobble * MathF.Sin(3 * MathF.Tau * way));
            Node.Scale = Vector2.Lerp(startScale, new(scale), way);
        }
    }
}
