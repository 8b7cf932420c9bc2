using Brio.Tavik.Tools;

/// <summary>How often, in a hundred, a plain level of a club member gets a visitor.</summary>
[JsonSerializable]
public sealed class ProBonusConversionRates
{
    public int firstLevel = 20;
    public int butterfly = 10;
    public int goldenButterfly = 5;
    public int osyter = 10;
}
