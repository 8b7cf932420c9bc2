/// <summary>Grants coins to an early player who has run short.</summary>
public static class CoinRefillController
{
    public static bool CoinRefill() => false;
}
