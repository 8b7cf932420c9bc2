using System.Numerics;
using Lumo;

/// <summary>A bonus letter's coin that flies to the bonus words' button.</summary>
public sealed class CoinAnim : Component
{
    /// <summary>World points.</summary>
    public Vector2 start, end, distance;

    public int amount = 1;

    protected override void OnBuild() => Node.Add(new Picture(Cell.CoinIcon));

    /// <param name="coinAmount">Paid when it has landed.</param>
    /// <param name="fromCardCell">It comes from the clue card, on a curve, and pays nothing.</param>
    public void startMove(int coinAmount, bool fromCardCell)
    {
        amount = coinAmount;
        if (ObjectHolder.instance?.bonusWordButton?.Children is not [var button, ..])
        {
            Node.Destroy();
            return;
        }
        Node.Scale = default;
        Node.ScaleTo(1, 0.05f);
        (start, end) = (Position, button.Position);
        distance = end - start;
        if (fromCardCell)
        {
            Tweens.Number(Node, 0, MathF.Tau, 1, angle => Node.Scale = new(MathF.Abs(MathF.Cos(angle)), 1)).Ease(Ease.Linear);
            StandartAnims.BezierMoveCubic(Node, 1, end, start + Vector2.UnitY, end + Vector2.UnitX, 0).OnDone(Node.Destroy);
            return;
        }
        Tweens.Number(Node, 0, 1, 0.8f, t => Position = start + new Vector2(t * t, MathF.Pow(t, 0.8f)) * distance).Ease(Ease.Linear).OnDone(Land);
    }

    private void Land()
    {
        PlayerPrefsManager.IncreaseCoin(v2Gameplay.BoardController.ModeText, amount, CoinIncreaseSource.ExtraWord, requireLogging: false, onlyLog: false);
        GameMenuController.instance?.updateCoin(true);
        SoundManager.instance.CoinIncrease();
        Node.Destroy();
    }
}
