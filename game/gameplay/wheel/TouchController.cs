using System.Numerics;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

namespace v2Gameplay;

/// <summary>
/// Turns the finger's way over the wheel into letters. A letter is taken when the finger touches it, or when the finger has
/// gone far enough towards it; going back to the letter before takes the last one away. A swipe that begins before the wheel
/// is ready counts whole or not at all. It stands on the wheel.
///</summary>
public sealed class TouchController : SceneSingleton<TouchController>, IPointerDown, IPointerDrag
{
    /// <summary>The finger's way while no word can be begun; as soon as one can, it counts from its start.</summary>
    private readonly List<Vector2> _way = [];

    /// <summary>The finger has gone over letters that were coming or leaving: what it spells isn't what was meant.</summary>
    private bool _lost;

    internal Sensitivity sensitivity = new();

    /// <summary>Called with the finger's position, from the wheel's centre, at the start of each step.</summary>
    public Action<Vector2>? onCalculate;

    /// <summary>The finger has been lifted.</summary>
    public Action? onUnTouch;

    /// <summary>Steps count: not after the level's end.</summary>
    public bool active = true;

    private static WheelController Wheel => WheelController.instance!;

    private static Writer Writer => Writer.instance!;

    /// <summary>Remote values of the finger's way, each as a share of a distance.</summary>
    [JsonSerializable]
    internal sealed class Sensitivity
    {
        /// <summary>The part of a letter's radius that takes it when touched.</summary>
        public float radiusPercent = 0.5f;

        /// <summary>How much of the way to the next letter the finger has to go.</summary>
        public float touchDistance = 0.65f;

        /// <summary>That share changes so much when the finger heads straight for the letter.</summary>
        public float deviationRatio = 1;

        /// <summary>How much of the way back to the letter before the finger has to go.</summary>
        public float untouchDistance = 0.6f;
    }

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        sensitivity = RemoteConfigManager.GetJsonClass(RC.wheel_sensitivity, sensitivity);
        GameController.instance!.onGameEnd += _ => active = false;
        Wheel.onWheelCreated += () => active = true;
    }

    public void OnPointerDown(Touch touch)
    {
        _way.Clear();
        _lost = false;
        calculateTouch(Node.ToLocal(touch.Position));
    }

    /// <summary>The press has begun the swipe already.</summary>
    public void OnDragStart(Touch touch) { }

    public void OnDrag(Touch touch) => calculateTouch(Node.ToLocal(touch.Position));

    public void OnDragEnd(Touch touch) => onUnTouch?.Invoke();

    /// <summary>One step of the finger.</summary>
    public void calculateTouch(Vector2 finger)
    {
        if (!active || _lost) return;
        onCalculate?.Invoke(finger);
        _way.Add(finger);
        if (Writer.letters.Count == 0 && (Wheel.shuffling || !Wheel.Stands))
        {
            _lost = !Wheel.Stands && !Touches(_way[0], finger, Wheel.letters[0]);
            return;
        }
        foreach (var place in _way) Take(place);
        _way.Clear();
    }

    private void Take(Vector2 finger)
    {
        if (!Wheel.shuffling) TakeTouched(finger);
        if (Writer.GetLastLetter() is { } last) Follow(finger, last);
        else if (!Wheel.shuffling) Begin(finger);
    }

    /// <summary>A letter under the finger is taken, whatever way the finger came.</summary>
    private void TakeTouched(Vector2 finger)
    {
        foreach (var letter in Wheel.letters)
            if (!letter.used && Touches(finger, letter.Place, letter)) Writer.addLetter(letter);
    }

    private bool Touches(Vector2 finger, Vector2 place, Letter letter) => Vector2.Distance(finger, place) < letter.Node.Size.Y / 2 * sensitivity.radiusPercent;

    /// <summary>On the ring the nearest letter begins the word, in the wheel's middle none.</summary>
    private static void Begin(Vector2 finger)
    {
        var size = Wheel.getWheelSize();
        var distance = finger.Length();
        if (distance >= size / 2 || distance < size / 6) return;
        if (Wheel.letters.MinBy(letter => Vector2.DistanceSquared(letter.Place, finger)) is { } nearest) Writer.addLetter(nearest);
    }

    private void Follow(Vector2 finger, Letter last)
    {
        var (target, angle) = Target(finger, last);
        if (target is null || finger.Length() >= Wheel.getWheelSize() / 2) return;
        var distance = Vector2.Distance(finger, target.Place);
        var way = Vector2.Distance(target.Place, last.Place);
        if (target.used)
        {
            if (distance < way * (1 - sensitivity.untouchDistance)) Writer.removeLetter(last);
            return;
        }
        // Right on course, or clearly off it, the finger may stay further away than when it points between two letters.
        var half = 360f / (4 * Wheel.letters.Length);
        var x = Math.Clamp(Math.Abs(angle - half) / half, 0, 1);
        var smooth = x * x * (3 - 2 * x);
        var reach = float.Lerp(1 - sensitivity.touchDistance, 1 - sensitivity.touchDistance * sensitivity.deviationRatio, smooth);
        if (distance < reach * way || Vector2.Distance(finger, last.Place) > way) Writer.addLetter(target);
    }

    /// <summary>The letter that the finger heads for, with the angle by which it misses it: a free one, or the one before the last.</summary>
    private static (Letter? Letter, float Angle) Target(Vector2 finger, Letter last)
    {
        var way = finger - last.Place;
        var before = Writer.letters.Count > 1 ? Writer.letters[^2] : null;
        (Letter?, float Angle) best = (null, 360);
        foreach (var letter in Wheel.letters)
        {
            if (letter == last || letter.used && letter != before) continue;
            var angle = AngleBetween(way, letter.Place - last.Place);
            if (angle < best.Angle) best = (letter, angle);
        }
        return best;
    }

    /// <summary>In degrees.</summary>
    private static float AngleBetween(Vector2 one, Vector2 other)
    {
        var lengths = one.Length() * other.Length();
        return lengths < 1e-6f ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(one, other) / lengths, -1, 1)) * 180 / MathF.PI;
    }
}
