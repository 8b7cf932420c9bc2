using Lumo;

/// <summary>Lists the club's benefits. It stands over another panel, and so brings its own dim.</summary>
public sealed class ProInfoPopupScript : Popup
{
    private const float Height = 740;

    private static readonly (string Icon, string TextKey)[] Benefits =
        [("light-bulb", "ProFreeHintText"), ("no-ads", "ProNoAdText"), ("butterfly", "ProButterflyString"), ("wrapped-gift", "ProDoubleDailyText")];

    private Node proTopHolder = null!;

    protected override void OnBuild()
    {
        var dim = new Node("Dim", Rect.Fill) { new Dim(Close) };
        var panel = new Node("Panel", Rect.OnScreen(75, 330, 600, Height))
        {
            new Panel("crown"),
            ShopCards.Text("Header", Rect.At(48, 124, 504, 56), new(Look.Title, ProPopupHelper.ClubName), Look.Title),
            Button(158, 284, new(Look.Primary.Flat(), CloseButtonOnClick) { Text = LanguageScript.OKText }, Height),
        };
        foreach (var (row, (icon, key)) in Benefits.Index())
        {
            panel.Add(new Node("Benefit", Rect.At(40, 200 + 98 * row, 520, 84))
            {
                new Shape(Look.Row, 30),
                ShopCards.Icon(icon, Rect.At(18, 12, 60, 60)),
                ShopCards.Text("Text", Rect.At(98, 12, 404, 60), new LanguageText(Look.Body, key), Look.Body, Align.Start),
            });
        }
        proTopHolder = panel.Find("Medallion/Icon")!;
        Node.Add(dim);
        Node.Add(panel);
        Node.Add(animator
            .Clip("PopupOpen", () => Entrance.Open(panel, dim))
            .Clip("PopupClose", () => Entrance.Close(panel, dim))
            .Clip("pro_popup_normal_ani", () => proTopHolder.PunchScale(new(0.25f), 0.5f, 3)));
    }

    protected override void OnStart()
    {
        proTopHolder.Active = false;
        Appear("PopupOpen", SoundManager.instance.SlideIn);
        Invoke(ShowCrown, 0.4f);
    }

    public void CloseButtonOnClick()
    {
        SoundManager.instance.Click();
        Close();
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        CancelInvoke(ShowCrown);
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("PopupClose", 0.32f));
    }

    private void ShowCrown()
    {
        SoundManager.instance.ProPopup();
        proTopHolder.Active = true;
        animator.Play("pro_popup_normal_ani");
    }
}
