namespace Brio.Tavik.GameData;

/// <summary>What a player is worth by the ads of an average day, or by a purchase.</summary>
public enum UserClass
{
    Trash = 0,
    Low = 1,
    Middle = 2,
    Power = 3,
    VIP = 4,
}
