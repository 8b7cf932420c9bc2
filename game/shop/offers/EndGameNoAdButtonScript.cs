/*
 * Puts a button on its node that opens the plain popup for removing ads, and an offline sign that
 * also blocks it. OnStart reads the connection and the ads status once, then follows both through
 * listeners until OnDestroy takes them off. The sign's Active flag is the one record of being
 * offline, and OnButtonClick reads it back to ignore a tap.
 */
using Brio.Tavik.Core;
using Lumo;

/// <summary>The end screen's way to the offer to remove ads. Offline it shows that, and rests.</summary>
public sealed class EndGameNoAdButtonScript : Component
{
    public readonly Node wifiIcon = new("Offline", new(new(1), new(1), new(0.5f), new(-8, -6), new(40)))
    {
        new Shape(new Surface(Look.News) { Rim = new(Look.Paper.Fill.Top, 4) }, Shape.Pill),
        Inline.LineIcon("offline", 28, Look.White),
    };

    protected override void OnBuild()
    {
        Node.Add(new BrioButton(Look.Glass, OnButtonClick) { Radius = Node.Size.Y * Look.SquareRadius });
        // Only English has a word that is short enough for the sign.
        Node.Add(PlayerPrefsManager.GetLangLower() != "english" ? Inline.Icon("no-ads", 62) : new Node("Icon", Rect.Centre(70, 70))
        {
            new Picture("icons/colour/prohibited"),
            new Node("Word", Rect.Centre(60, 30)) { new Label(Look.Heading.At(23), "ADS") { Wrap = false, Outline = new(Look.White, 3) } },
        });
        Node.Add(wifiIcon);
    }

    protected override void OnStart()
    {
        ShowConnection(Services.Device.Online);
        ConnectionListener.AddListener(ShowConnection);
        UserData.AddNoAdsStatusListener(Hide);
        // The first reading goes through the listener's own method, so the node starts in the
        // state that a later change would give it.
        Hide(UserData.HasNoAds());
    }

    protected override void OnDestroy()
    {
        ConnectionListener.RemoveListener(ShowConnection);
        UserData.RemoveNoAdsStatusListener(Hide);
    }

    public void OnButtonClick()
    {
        if (wifiIcon.Active) return;
        SoundManager.instance.Click();
        PopupManager.instance.OpenNoadPopup();
    }

    private void ShowConnection(bool online) => wifiIcon.Active = !online;

    private void Hide(bool adsFree) => Node.Active = !adsFree;
}
