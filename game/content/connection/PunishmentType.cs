/// <summary>What a player who stays offline to see no ads is kept from.</summary>
public enum PunishmentType
{
    WHEEL,
    WAIT,
    BUTTERFLY,
}
