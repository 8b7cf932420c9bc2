/*
 * Walks through the shop in one sequence of taps and drags, in which Go fixes the order and Until
 * holds each step back until the game is ready for it. OpenShop and Pay are the repeated parts,
 * and both photograph what they reach. The balance read at the start is the measure for both
 * purchases, so a step added in between must not change the coins.
 */
using Brio.Tavik.Core;
using Lumo;

/// <summary>Buys a pack from the menu, looks in from the calendar, and joins the club over a level.</summary>
internal sealed class ShopVisit : Visit
{
    private static Popup? Top => PopupManager.instance.TopPopup;

    protected override int Level => 45;

    /// <summary>
    /// This class's OpenShop only taps, so the progress that ShopRun.OpenShop would set is set
    /// beforehand.
    /// </summary>
    protected override void Prepare(string folder) => UserData.SetProgress(Level);

    protected override void Go()
    {
        // The bundle brings 900 coins and the club 50 more: from 250 the button must show 1150,
        // and 1200 at the end.
        var coins = Ask(PlayerPrefsManager.GetCoin) + 900;
        OpenShop("menu");
        Tap(static () => ShopRun.Shop.rows.bundleItems[0].Node, "a bundle");
        Pay("sheet");
        Until(static () => Top is ShopClaimAnimController { Node.Alpha: 1 }, "the claim");
        Pause(0.6f);
        Photograph("claim");
        Until(() => Top is null && RewardAnimationHelper.GetShopHolder()!.text.Text == $"{coins}", "the new balance");

        // No CloseShop after the bundle: once the claim is gone, the menu's own button is tapped.
        Tap(static () => LumoMainMenuComponentHolder.instance!.dailyButton.Node, "the calendar");
        Until(static () => CalendarRun.AtRest, "the calendar");
        OpenShop("calendar");
        CloseShop();
        Tap(static () => CalendarRun.Calendar.backButton.Node, "the calendar's way back");

        Play();
        Until(static () => LevelRun.MaySwipe, "the level");
        OpenShop("level");
        var club = Ask(static () => ShopRun.Shop.rows.proItem.Node);
        for (var turns = 0; turns < 20 && !Ask(() => Player.OnTop(club)); turns++)
        {
            var size = Ask(static () => Stage.Pixels);
            // At a height of 1000 the drag goes from 800 by way of 500 to 250, at half the width.
            Mouse.Drag([size * new System.Numerics.Vector2(0.5f, 0.8f), size * 0.5f, size * new System.Numerics.Vector2(0.5f, 0.25f)], step: 0.1f);
            // A list still gliding would carry the row away between the check and the tap.
            Until(() => !club.GetInParents<ScrollArea>()!.Moving, "the list to rest");
        }
        Tap(() => club, "the club's row");
        Until(static () => Top is ProPopupStandardScript { animator.Playing: false }, "the club");
        Photograph("club");
        Tap(static () => ((ProPopupStandardScript)Top!).buyButton.Node, "the club's price");
        Pay("club sheet");
        Until(() => UserData.HasPro() && !club.Active && Top is null, "the membership");
        CloseShop();
        Until(() => RewardAnimationHelper.GetShopHolder()!.text.Text == $"{coins + 50}" && !ShopRun.Shop.Live, "the club's gift");
        Photograph("level again");
    }

    private void OpenShop(string from)
    {
        Tap(static () => RewardAnimationHelper.GetShopHolder()?.Node, "the coins");
        Until(static () => ShopPopupScript.instance is { IsOpen: true, animator.Playing: false }, "the shop");
        Photograph("from " + from);
    }

    private void CloseShop() => Tap(static () => ShopRun.Shop.Node.Find("Close"), "the shop's cross");

    private void Pay(string picture)
    {
        // The sheet does not take touches as soon as it appears, so its presence alone is not
        // enough to tap Buy.
        Until(static () => ShopRun.Sheet?.Node.Find("Panel") is { TakesTouches: true }, "the store's sheet");
        Photograph(picture);
        Tap(static () => ShopRun.Sheet?.Node.Find("Panel/Buy"), "Buy");
    }
}
