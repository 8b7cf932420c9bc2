using Brio.Tavik.GameData;
using Lumo;

namespace v2Gameplay;

/// <summary>How the board comes and goes; it stands beside the <see cref="BoardController"/>.</summary>
public sealed class BoardAnimations : Component
{
    /// <summary>Game seconds from the first diagonal of cells to the last.</summary>
    private const float Spread = 0.3f;

    private Node Holder => BoardController.instance!.cellHolder;

    protected override void OnCreate() => BoardController.animations = this;

    /// <summary>The cells appear from the corner where one begins to read; remote values may let the solved ones stand there at once.</summary>
    public void initAnim(Cell?[,] cells)
    {
        Holder.Alpha = 1;
        var solvedFadeIn = RC.cell_anim.GetIntValue() != 0;
        foreach (var cell in cells)
        {
            if (cell is null) continue;
            if (cell.found && !solvedFadeIn)
            {
                cell.Node.Alpha = 1;
                continue;
            }
            cell.fadeOut(0, 0, 0);
            cell.fadeIn(1, 0.15f, Step(cells) * (cell.x + cell.y));
        }
    }

    /// <summary>The cells vanish in the order in which they came.</summary>
    /// <returns>Seconds until the last one is gone.</returns>
    public float animFadeOut()
    {
        var cells = BoardController.instance!.board;
        return FadeOut(cells, 0.3f, static (cell, _) => cell.x + cell.y);
    }

    /// <summary>The cells of a daily puzzle vanish, the last corner first.</summary>
    /// <returns>Seconds until the last one is gone.</returns>
    public float fadeBoard() =>
        FadeOut(BoardController.instance!.board, 0.2f, static (cell, cells) => cells.GetLength(0) + cells.GetLength(1) - cell.x - cell.y);

    /// <summary>The finished board vanishes as a whole.</summary>
    public void FadeoutBoard() => Holder.FadeTo(0, 1).Ease(Ease.Linear);

    /// <summary>The cells go back to their pool before the scene ends.</summary>
    public void SendAllToPool()
    {
        foreach (var child in Holder.Children.Where(static child => child.Name.Contains("Cell")).ToArray())
            CellPooler.instance.SendBackCell(child);
    }

    private static float FadeOut(Cell?[,] cells, float time, Func<Cell, Cell?[,], int> order)
    {
        var longest = 0f;
        foreach (var cell in cells)
        {
            if (cell is null) continue;
            var delay = Step(cells) * order(cell, cells);
            cell.fadeOut(0, time, delay);
            longest = Math.Max(longest, delay);
        }
        return longest + time;
    }

    private static float Step(Cell?[,] cells) => Spread / Math.Max(1, cells.GetLength(0) + cells.GetLength(1));
}
