namespace Brio.Tavik.Tools;

/// <summary>How much a player who keeps ads away is held back.</summary>
public enum Penalty
{
    None = 0,
    Green = 1,
    Yellow = 2,
    Red = 3,
    Black = 4,
}
