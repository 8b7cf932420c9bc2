using System.Numerics;
using Lumo;

/// <summary>One of the few row views of a <see cref="DynamicContentScroller"/>: it shows now one row of the list, now another.</summary>
public abstract class DynamicScrollerItem : Component
{
    public DynamicContentScroller dynamicContentScroller = null!;

    /// <summary>The row that it shows.</summary>
    public int dataIndex;

    /// <summary>Shows a section; with null, what comes after the last one.</summary>
    public abstract void OnRequestFill(Section? section);

    /// <summary>The list has opened.</summary>
    /// <param name="callback">Called at the animation's end.</param>
    public abstract void OnAnimationStart(Action callback);

    /// <summary>It has left the list at the lower end.</summary>
    public bool CheckBoundsDown() => Edge(1) < dynamicContentScroller.downBound.Position.Y;

    /// <summary>It has left the list at the upper end.</summary>
    public bool CheckBoundsUp() => Edge(0) > dynamicContentScroller.upBound.Position.Y;

    private float Edge(float share) => Node.ToWorld(new Vector2(0, Node.Size.Y * (share - Node.Pivot.Y))).Y;
}
