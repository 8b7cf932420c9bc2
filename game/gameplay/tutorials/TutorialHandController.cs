using System.Collections;
using System.Numerics;
using Lumo;

namespace codesubmodule;

/// <summary>The hand that shows how a word is swiped: it goes from letter to letter with a trail of light, again and again.</summary>
public sealed class TutorialHandController : Component
{
    private const float Side = 116, SwipeTime = 1;

    /// <summary>World units; the arm comes from there.</summary>
    private static readonly Vector2 Shoulder = new(3, -4);

    /// <summary>The finger's tip in the picture.</summary>
    private static readonly Vector2 Tip = new(0.4f, 0.93f);

    private readonly Picture _picture = new("icons/colour/hand");
    private readonly Trail _trail = new(Look.Set.Stroke, 15, 3);

    /// <summary>Where the finger goes, in world units.</summary>
    private List<Vector2> positions = [];

    public static Node Make() => new("TutorialHand", Rect.Centre(Side, Side) with { Pivot = Tip }) { new TutorialHandController() };

    protected override void OnBuild()
    {
        Node.TakesTouches = false;
        _trail.Enabled = false;
        _picture.Colour = _picture.Colour.WithAlpha(0);
        Node.Add(_trail);
        Node.Add(_picture);
    }

    public void Init(List<Vector2> way)
    {
        positions = way;
        _picture.FadeTo(1, 0.2f);
        StartRoutine(AnimateHand());
    }

    private IEnumerator AnimateHand()
    {
        while (positions.Count > 0)
        {
            Node.Position = positions[0];
            Node.Rotation = AngleAt(positions[0]);
            yield return null;
            _trail.Enabled = true;
            foreach (var position in positions[1..])
            {
                Node.RotateTo(AngleAt(position), SwipeTime);
                yield return Node.MoveTo(position, SwipeTime);
            }
            yield return Wait.Seconds(1.2f);
            _trail.Enabled = false;
            yield return Wait.Seconds(1);
        }
    }

    private static float AngleAt(Vector2 place) => -MathF.Atan2(place.X - Shoulder.X, place.Y - Shoulder.Y) * 180 / MathF.PI - 10;

    /// <summary>The word is found: the hand is gone at once.</summary>
    public void HandleWordFound() => DisableHand();

    public void DisableHand()
    {
        positions = [];
        Node.Active = false;
    }
}
