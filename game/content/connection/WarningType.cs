/// <summary>What the player wanted to do that needs a network.</summary>
public enum WarningType
{
    SHOP,
    HIDDEN,
    CONTENT,
    SPGAMEDATA,
}
