/*
 * Builds a panel with a crown, an OK button and one row for each entry of Benefits. OnStart hides
 * the crown, plays the opening clip and books ShowCrown for a moment later. Close plays the
 * closing clip. A subclass can override Benefits, and the panel's height follows the number of
 * rows.
 */
using Lumo;

/// <summary>Lists the club's benefits, over another panel.</summary>
public class ProInfoPopupScript : Popup
{
    private const float RowHeight = 98;

    private Node proTopHolder = null!;

    public override bool ClosesOnDimTap => true;

    protected virtual IEnumerable<(string Icon, string Text)> Benefits() =>
    [
        ("light-bulb", LanguageScript.ProFreeHintText), ("no-ads", LanguageScript.ProNoAdText),
        ("butterfly", LanguageScript.ProButterflyString), ("wrapped-gift", LanguageScript.ProDoubleDailyText),
    ];

    protected override void OnBuild()
    {
        var benefits = Benefits().ToArray();
        // Four benefits give 348 + 98 × 4 = 740. The panel then starts at 700 - 370 = 330, so it
        // stays centred on 700 however many rows there are.
        var height = 348 + RowHeight * benefits.Length;
        var panel = new Node("Panel", Rect.OnScreen(75, 700 - height / 2, 600, height))
        {
            new Panel("crown"),
            ShopCards.Text("Header", Rect.At(48, 124, 504, 56), new(Look.Title, ProPopupHelper.ClubName), Look.Title),
            Button(158, 284, new(Look.Primary.Flat(), CloseButtonOnClick) { Text = LanguageScript.OKText }, height),
        };
        foreach (var (row, (icon, text)) in benefits.Index())
        {
            panel.Add(new Node("Benefit", Rect.At(40, 200 + RowHeight * row, 520, 84))
            {
                new Shape(Look.Row, 30),
                ShopCards.Icon(icon, Rect.At(18, 12, 60, 60)),
                ShopCards.Text("Text", Rect.At(98, 12, 404, 60), new(Look.Body, text), Look.Body, Align.Start),
            });
        }
        // OnStart and ShowCrown use this node unchecked, so the path has to exist in the panel.
        proTopHolder = panel.Find("Medallion/Icon")!;
        AddPanel(panel, "PopupOpen", "PopupClose");
        animator.Clip("pro_popup_normal_ani", () => proTopHolder.PunchScale(new(0.25f), 0.5f, 3));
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
        // Closed within 0.4 seconds, the popup would otherwise still sound and punch its crown
        // while it leaves.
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
