namespace Brio.Tavik.GameData;

/// <summary>What the first days promise of a player.</summary>
public enum EarlyUserClass
{
    None = 0,
    Normal = 1,
    Potential = 2,
    Buyer = 3,
}
