/// <summary>What the refill's popup says and does.</summary>
public sealed class CoinRefillPopupModel : CoinGiftPopupModel
{
    public string contentText = "";

    public override string Content => contentText;
}
