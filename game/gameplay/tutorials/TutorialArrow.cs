using System.Numerics;
using Lumo;

namespace codesubmodule;

/// <summary>The arrow that nudges towards what a tutorial explains.</summary>
public static class TutorialArrow
{
    private const float Side = 92;

    /// <summary>Layout units and game seconds of a nudge, each way.</summary>
    private const float Way = 10, NudgeTime = 0.65f;

    /// <summary>Puts an arrow beside an object, of which it becomes a part.</summary>
    /// <param name="delay">Game seconds before it is seen.</param>
    /// <param name="distance">What it leaves free beside the object, for something on its edge.</param>
    public static Node Add(Node target, ArrowDirection direction, float delay, float distance = 0)
    {
        var (turn, towards) = direction switch
        {
            ArrowDirection.Right => (0, new Vector2(1, 0)),
            ArrowDirection.Left => (180, new Vector2(-1, 0)),
            ArrowDirection.Up => (90, new Vector2(0, 1)),
            _ => (-90, new Vector2(0, -1)),
        };
        // Where its side has no room, it points from the other one.
        var tail = target.ToWorld(-towards * (target.Size / 2 + new Vector2(Side + Way))) * Stage.UnitsPerWorld;
        if (Math.Abs(tail.X) > Stage.Size.X / 2 || Math.Abs(tail.Y) > Stage.Size.Y / 2) (turn, towards) = (turn + 180, -towards);
        var picture = new LineIcon("arrow", Look.Honey.Bottom.Faded(0)) { Weight = 4 };
        var place = towards * -(target.Size + new Vector2(Side)) / 2 - towards * (Way + distance);
        var arrow = new Node("TutorialArrow", Rect.Centre(Side, Side, place.X, place.Y)) { picture };
        (arrow.Rotation, arrow.TakesTouches) = (turn, false);
        target.Add(arrow);
        picture.FadeTo(1, 0.3f).Delay(delay + 0.5f);
        arrow.MoveAnchoredTo(place + towards * Way, NudgeTime).Ease(Ease.Linear).Delay(delay + 1.1f).Loop(swing: true);
        return arrow;
    }
}
