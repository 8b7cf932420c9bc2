/// <summary>What the welcome gift's popup says and does.</summary>
public sealed class WelcomeGiftPopupModel : CoinGiftPopupModel
{
    public string topContentText = "", botContentText = "";

    public override string Content => topContentText + "\n" + botContentText;
}
