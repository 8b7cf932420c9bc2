using System.Collections;
using Lumo;

/// <summary>A gift box that pays when the player collects it, once. Until then nothing is stored: after a restart it can be opened again.</summary>
public abstract class CollectBoxPopup(BoxColor colour) : GiftBoxPopup(colour)
{
    private readonly BrioButton _collect = new(Look.Primary) { TextSize = 54 };
    private List<(ItemType Type, int Amount)> _prizes = [];

    protected override void OnBuild()
    {
        base.OnBuild();
        Node.Add(new Node("Collect", Rect.OnScreen(145, 1100, 460, 128)) { _collect }.Hidden());
        _collect.text.SetText(LanguageScript.CollectText);
        _collect.Click = CollectButtonOnClick;
    }

    /// <summary>Pays the prizes and marks the box as collected.</summary>
    protected abstract void Pay(List<(ItemType Type, int Amount)> prizes);

    /// <param name="prizes">Those without an amount are left out.</param>
    /// <param name="origin">What the box flies from.</param>
    protected void BringOn(List<(ItemType Type, int Amount)> prizes, Node origin)
    {
        _prizes = prizes.FindAll(static prize => prize.Amount > 0);
        Show();
        StartRoutine(Offer(origin));
    }

    private IEnumerator Offer(Node origin)
    {
        yield return Unpack(_prizes, origin);
        _collect.Node.Active = true;
        Entrance.Open(_collect.Node);
    }

    public void CollectButtonOnClick()
    {
        if (!_collect.Node.Active || !BeginClosing(keepsScreen: true)) return;
        SoundManager.instance.Click();
        SoundManager.instance.DailyMetaGiftCollect();
        Pay(_prizes);
        _collect.Node.FadeTo(0, 0.25f);
        StartRoutine(HandOver(_prizes));
    }

    /// <summary>The back key collects too.</summary>
    public override void Close() => CollectButtonOnClick();
}
