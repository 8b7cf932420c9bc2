namespace Brio.Tavik.Admin;

/// <summary>What has happened to one ad format in this run.</summary>
public class AdStats
{
    public int ImpressionCount;
    public int NoFillCount;
}
