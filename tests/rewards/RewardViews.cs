using Lumo;

/// <summary>Rewards out of a box and without one, and boxes in all colours.</summary>
public static class RewardViews
{
    [View(Scene = "dunes", Seconds = 3.2f)]
    public static Node ClaimBox() => Claim(BoxColor.GOLD, (ItemType.GEM, 150), (ItemType.HINT, 3), (ItemType.ROCKET, 1));

    [View(Seconds = 4)]
    public static Node ClaimOneHint() => Claim(BoxColor.LEGENDARY, (ItemType.HINT, 1));

    [View(Seconds = 0.5f)]
    public static Node ClaimPlain() => Claim(BoxColor.CLEAR, (ItemType.GEM, 50), (ItemType.HAMMER, 2));

    [View(Height = 700)]
    public static Node GiftBoxes()
    {
        var page = new Node("Boxes", Rect.At(0, 0, 750, 700)) { new Shape(new Fill(Look.Set.Top, Look.Set.Header)) };
        foreach (var colour in Enum.GetValues<BoxColor>().Where(static colour => colour != BoxColor.CLEAR))
        {
            var place = (int)colour;
            var box = new GiftBox(BoxMaterialSet.Of(colour));
            page.Add(new Node(colour.ToString(), Rect.At(40 + 230 * (place % 3), 40 + 220 * (place / 3), 160, 154)) { box, new Doer(() => { if (place % 2 == 1) box.Open(); }) });
        }
        return page;
    }

    private static Node Claim(BoxColor colour, params (ItemType, int)[] items)
    {
        PlayerPrefsManager.SetLang(Look.RightToLeft ? "Arabic" : "English");
        LanguageScript.ParseStrings();
        // The landscape has to be there before it is blurred.
        Picture.Preload("BGImages/dunes_01");
        Picture.FinishLoading();
        var counter = ShopButton.Make(Rect.OnScreenTop(511, 20, 215, ShopButton.Height).PivotedAt(1, 0.5f), static () => { }, out var button);
        button.text.Text = "1265";
        var screen = new BaseRewardAnimationScript();
        return new("Scene", Rect.Fill)
        {
            new Picture("BGImages/dunes_01", Fit.Cover) { Mirrors = true },
            new Node("Tile", Rect.OnScreen(200, 600, 120, 120)) { new Tile(TileState.Found, "A") },
            counter,
            new Node("Reward", Rect.Fill)
            {
                screen,
                new Doer(() => screen.Animate(new()
                {
                    scene = new() { claimText = LanguageScript.ClaimText }, items = [.. items], boxColor = colour, customShopButton = button, fadePanelValue = 0.76f,
                })),
            },
        };
    }

    private sealed class Doer(Action act) : Component
    {
        protected override void OnStart() => act();
    }
}
