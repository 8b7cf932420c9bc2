using System.Collections;
using System.Numerics;
using Lumo;
using v2Gameplay;

namespace codesubmodule;

/// <summary>The hand that shows how a word is swiped: it goes from letter to letter and draws the line of a swipe, again and again.</summary>
public sealed class TutorialHandController : Component
{
    private const float Side = 116, SwipeTime = 1;

    /// <summary>World units; the arm comes from there.</summary>
    private static readonly Vector2 Shoulder = new(3, -4);

    /// <summary>The finger's tip in the picture.</summary>
    private static readonly Vector2 Tip = new(0.4f, 0.93f);

    private readonly Picture _picture = new("icons/colour/hand");
    private readonly Line _trail = LineController.Make();
    private readonly Node _trailHolder;

    /// <summary>Where the finger goes, as shares of the wheel's size: the window may change.</summary>
    private List<Vector2> positions = [];

    private TutorialHandController() => _trailHolder = new Node("HandTrail", Rect.Centre(0, 0)) { _trail };

    /// <summary>A hand on the wheel; its line lies below the letters, like the player's.</summary>
    public static TutorialHandController On(Node wheel)
    {
        var hand = new TutorialHandController();
        wheel.Add(hand._trailHolder);
        hand._trailHolder.SiblingIndex = wheel.Find("Letters")!.SiblingIndex;
        wheel.Add(new Node("TutorialHand", Rect.Centre(Side, Side) with { Pivot = Tip }) { hand });
        return hand;
    }

    protected override void OnBuild()
    {
        Node.TakesTouches = false;
        _picture.Colour = _picture.Colour.WithAlpha(0);
        Node.Add(_picture);
    }

    private Node Wheel => Node.Parent!;

    /// <param name="way">World points.</param>
    public void Init(List<Vector2> way)
    {
        positions = [.. way.Select(place => Wheel.ToLocal(place) / Wheel.Size)];
        _picture.FadeTo(1, 0.2f);
        StartRoutine(AnimateHand());
    }

    private IEnumerator AnimateHand()
    {
        while (positions.Count > 0)
        {
            Node.Position = Place(0);
            Node.Rotation = AngleAt(Place(0));
            yield return null;
            for (var i = 1; i < positions.Count; i++)
            {
                Vector2[] line = [.. Enumerable.Range(0, i).Select(letter => _trailHolder.ToLocal(Place(letter))), default];
                Node.RotateTo(AngleAt(Place(i)), SwipeTime);
                yield return Node.MoveTo(Place(i), SwipeTime).OnStep(_ =>
                {
                    line[^1] = _trailHolder.ToLocal(Node.Position);
                    _trail.Show(line);
                });
            }
            yield return Wait.Seconds(1.2f);
            _trail.Show();
            yield return Wait.Seconds(1);
        }
    }

    private Vector2 Place(int letter) => Wheel.ToWorld(positions[letter] * Wheel.Size);

    private static float AngleAt(Vector2 place) => -MathF.Atan2(place.X - Shoulder.X, place.Y - Shoulder.Y) * 180 / MathF.PI - 10;

    /// <summary>How clearly the hand and its line are seen.</summary>
    public void ChangeAlpha(float alpha) => Node.Alpha = _trailHolder.Alpha = alpha;

    /// <summary>The word is found: the hand is gone at once.</summary>
    public void HandleWordFound() => DisableHand();

    public void DisableHand()
    {
        positions = [];
        Node.Active = _trailHolder.Active = false;
    }
}
