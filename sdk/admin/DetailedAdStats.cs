namespace Brio.Tavik.Admin;

/// <summary>Also counts the attempts that were refused, by their reason.</summary>
public sealed class DetailedAdStats : AdStats
{
    public int NoConnectionCount;
    public int CooldownCount;
    public int LowLevelCount;
}
