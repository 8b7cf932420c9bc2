using System.Numerics;
using Lumo;

/// <summary>Lies over the whole screen while the hammer waits for its letter, and reports the touched cell.</summary>
public sealed class TouchHandler(Action<Cell> chosen) : Component, IPointerDown
{
    /// <summary>World units from a cell's middle that count as the cell, however small it is.</summary>
    private const float Reach = 0.2f;

    public void OnPointerDown(Touch touch)
    {
        var cell = v2Gameplay.BoardController.instance!.cellHolder.All<Cell>().MinBy(one => Vector2.Distance(one.bg.Position, touch.Position));
        if (cell is not null && (cell.bg.Contains(touch.Position) || Vector2.Distance(cell.bg.Position, touch.Position) <= Reach)) chosen(cell);
    }
}
