using Brio.Tavik.Core;
using Brio.Tavik.IAP;
using Lumo;

/// <summary>Buys as a player does: by taps on rows and on the store's sheet.</summary>
internal static class ShopRun
{
    public static StoreSheet? Sheet => Stage.Find<StoreSheet>();

    public static ShopPopupScript Shop => ShopPopupScript.instance!;

    /// <summary>Coins, rockets, hammers, hints and free spins.</summary>
    public static int[] Wealth =>
    [
        PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetRocketValue(), PlayerPrefsManager.GetHammerValue(), PlayerPrefsManager.GetHintValue(),
        PlayerPrefsManager.GetFreeSpinCount(),
    ];

    public static int[] Gained(int[] before) => [.. Wealth.Zip(before, static (now, then) => now - then)];

    /// <summary>What can be read on a node and below it.</summary>
    public static string[] Texts(Node node) =>
        [.. node.All<Label>().Where(static label => label.Node.ActiveInHierarchy && label.Text.Length > 0).Select(static label => label.Text)];

    /// <summary>Opens the shop for a player who is far enough for the starter pack.</summary>
    public static void OpenShop()
    {
        UserData.SetProgress(PlayerPrefsManager.GetLevel());
        Finger.Tap(RewardAnimationHelper.GetShopHolder()!.Node);
        Finger.Wait(0.5f);
    }

    public static void ScrollTo(Node row)
    {
        var list = row.GetInParents<ScrollArea>()!;
        list.Offset = list.OffsetOf(row);
        Finger.Wait(0.05f);
    }

    /// <summary>Taps a row or a button and waits for what it opens.</summary>
    public static void Press(Node node)
    {
        if (node.GetInParents<ScrollArea>() is not null) ScrollTo(node);
        Finger.Tap(node);
        Finger.Wait(0.6f);
    }

    /// <summary>Taps "Buy", "Cancel" or "Ok" on the sheet and waits until the store has answered.</summary>
    public static void Answer(string button) => Press(Sheet!.Node.Find("Panel/" + button)!);

    /// <summary>Asks for a product without any shop; the list receives the result.</summary>
    public static List<IAPAttemptResult> Ask(string product)
    {
        List<IAPAttemptResult> results = [];
        IAPManager.Buy(product, results.Add);
        Finger.Wait(0.5f);
        return results;
    }

    public static void Buy(string product)
    {
        Ask(product);
        Answer("Buy");
    }
}
