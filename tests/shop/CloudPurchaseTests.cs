/*
 * Plays short stories of computers that share a cloud folder, and compares level, coins and goods
 * at the end. A story is text: commas part the starts of the game, and spaces part the computer's
 * name from what is done there. Each start is a FreshRun of its own, so only the data folders and
 * the cloud folder carry anything from one to the next. Play acts out a start, and a local Check
 * does the same for the last one and then looks at the balances. The last test leaves the stories
 * and lets a purchase arrive after a restore.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Lumo;
using Microsoft.Data.Sqlite;
using Xunit;

/// <summary>Two computers share a cloud folder. Whichever progress wins, what was paid for is there once.</summary>
public class CloudPurchaseTests : SdkTest
{
    private const int FirstLevel = 40, CoinsOfALevel = 10;

    /// <summary>One of each kind of goods that the cloud carries, and hammers, which it doesn't.</summary>
    private static readonly string[] Basket = ["lzcoinpack1", "lumobundle1", Products.StarterPack, Products.GoldenSpin];

    /// <param name="story">Starts of the game: the computer, and what happens there. The last one is looked at.</param>
    /// <param name="baskets">How many are in the balances that travel.</param>
    /// <param name="boughtHere">How many of them the last computer has bought.</param>
    [Theory]
    [InlineData("A, A full-disk level buy, A", 1, 1, 1)]
    [InlineData("A, A full-disk buy level, A", 1, 1, 1)]
    [InlineData("A, A full-disk buy level buy, A full-disk, A, A", 1, 2, 2)]
    [InlineData("A buy, B level, A", 1, 1, 1)]
    [InlineData("A buy level, B level, A", 2, 1, 1)]
    [InlineData("A buy, B level, A, B level, A, B level, A, A", 3, 1, 1)]
    [InlineData("A buy, B level, A level, B level, A", 3, 1, 1)]
    [InlineData("A buy, B buy level, A level, B", 2, 2, 1)]
    [InlineData("B, A buy, A, B level, A", 1, 1, 1)]
    [InlineData("A buy, B level older-save, A", 1, 1, 1)]
    public void A_restore_keeps_what_was_paid_for(string story, int levels, int baskets, int boughtHere)
    {
        // "A buy, B level, A" becomes three starts. The first two are only played, and the last is
        // played and then checked.
        var starts = story.Split(", ");
        // The order is level, the five balances of ShopRun.Wealth, and golden spins. "A buy level,
        // B level, A" has 2 levels and 1 basket, so it ends at level 42 with 250 + 20 + 1740 =
        // 2010 coins. Only the 5 is multiplied by boughtHere, because hammers stay on the computer
        // that bought them.
        int[] expected = [FirstLevel + levels, 250 + CoinsOfALevel * levels + 1740 * baskets, 2 * baskets, 5 * boughtHere, 7 * baskets, 2 * baskets, baskets];
        foreach (var start in starts[..^1]) FreshRun.Of(Play, Folder, start);
        FreshRun.Of(Check, Folder, starts[^1], expected);

        static void Check(string folder, string start, int[] expected)
        {
            Play(folder, start);
            Assert.Equal(expected, (int[])[PlayerPrefsManager.GetLevel(), .. ShopRun.Wealth, WheelSave.GoldenSpins]);
            // The menu may have been drawn before the restore, so its label is compared as well as
            // the stored coins.
            Assert.Equal($"{expected[1]}", LumoMainMenuComponentHolder.instance!.shopButton.text.Text);
            // A purchase left unfinished would be delivered again at a later start.
            Assert.Empty(Services.Store.Unfinished);
        }
    }

    /// <param name="coins">What the last computer has in the end.</param>
    [Theory]
    [InlineData("A coins spend, B level, A", 260)]
    [InlineData("A coins spend, B level, A, B level, A", 270)]
    [InlineData("A coins spend level, B level, A", 20)]
    [InlineData("A coins level, B, A spend, B level, A", 270)]
    [InlineData("A coins level, B, A spend, B level, A level, B", 280)]
    [InlineData("C alone level level, A coins level, B, C, B", 510)]
    [InlineData("C alone level level, A coins level, C", 510)]
    [InlineData("B alone level level, A coins spend-400, B, A", 360)]
    public void What_was_spent_stays_spent_and_what_was_not_is_on_every_computer(string story, int coins)
    {
        // In "A coins spend, B level, A" the pack is already spent, so A ends with B's 250 + 10 =
        // 260. In "C alone level level, A coins level, C" the pack of 240 joins C's 250 + 20,
        // which makes 510. In the last row A keeps 250 + 240 - 400 = 90 of the pack, and with B's
        // 270 that makes 360.
        var starts = story.Split(", ");
        foreach (var start in starts[..^1]) FreshRun.Of(Play, Folder, start);
        FreshRun.Of(Check, Folder, starts[^1], coins);

        static void Check(string folder, string start, int coins)
        {
            Play(folder, start);
            Assert.Equal((coins, $"{coins}"), (PlayerPrefsManager.GetCoin(), LumoMainMenuComponentHolder.instance!.shopButton.text.Text));
        }
    }

    private static void Play(string folder, string start)
    {
        var steps = start.Split(' ');
        var (data, cloud) = (Path.Combine(folder, steps[0]), Path.Combine(folder, "cloud"));
        // "alone" makes the cloud fail for this start only, so the computer plays on without
        // seeing the others' saves or leaving its own.
        var services = JsonSerializer.Serialize(new { cloud = new { folder = cloud }, faults = new { cloud = new { fail = steps.Contains("alone") } } });
        if (steps.Contains("full-disk"))
        {
            FreshRun.ExpectErrors("can't be stored now");
            // The trigger makes each insert into the preferences fail, as a full disk would. It is
            // put in before the game opens the database, and needs one from an earlier start, so
            // "full-disk" can't stand in a computer's first start.
            Execute(data, "CREATE TRIGGER no_room BEFORE INSERT ON preferences BEGIN SELECT RAISE(ABORT, 'The disk is full'); END");
        }
        // A folder that exists belongs to a computer that has played before. StartAtMenu would set
        // it back to the first level, so it only gets the plain Start, which doesn't wait for the
        // menu.
        if (Directory.Exists(data)) ShellRun.Start(data, services: services);
        else ShellRun.StartAtMenu(data, FirstLevel, services: services);
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady));
        LevelRun.Run(1);

        // Steps run in the order in which they are written. The computer's name, "alone" and
        // "full-disk" are among the words too, but match no branch and are passed over.
        foreach (var step in steps)
        {
            if (step == "buy") Array.ForEach(Basket, ShopRun.Buy);
            else if (step == "coins") ShopRun.Buy("lzcoinpack1");
            else if (step == "spend") Spend(PlayerPrefsManager.GetCoin());
            else if (step == "spend-400") Spend(400);
            else if (step == "level") FinishLevel();
            else if (step == "older-save") RemoveTransactions(Path.Combine(cloud, "me", PlayGamesPlugin.FILE_SAVE_NAME));
        }
        ShellRun.End();
        // Only after End has closed the preferences is the trigger taken out, so that the next
        // start can store again. It runs after each start, hence IF EXISTS.
        Execute(data, "DROP TRIGGER IF EXISTS no_room");
    }

    private static void Spend(int coins) => PlayerPrefsManager.DecreaseCoin("normal", coins, CoinDecreaseSource.Hint, requireLogging: false);

    /// <summary>
    /// Does to the balances what a finished level would, without playing one. The save comes after
    /// both values are set, so that the cloud gets the new level together with its coins.
    /// </summary>
    private static void FinishLevel()
    {
        PlayerPrefsManager.SetLevelNumber(PlayerPrefsManager.GetLevel() + 1);
        PlayerPrefsManager.SetCoin(PlayerPrefsManager.GetCoin() + CoinsOfALevel);
        PlayGamesPlugin.SaveToCloud();
        LevelRun.Run(0.5f);
    }

    private static void RemoveTransactions(string file)
    {
        var save = JsonNode.Parse(File.ReadAllText(file))!.AsObject();
        // The entry must have been there. Otherwise the story would pass without having tried a
        // save that lacks it.
        Assert.True(save.Remove("QEL.IAP.Transactions"));
        File.WriteAllText(file, save.ToJsonString());
    }

    private static void Execute(string data, string text)
    {
        // Without pooling the file is let go as soon as the connection is disposed, so the game
        // can have the database to itself.
        using var connection = new SqliteConnection($"Data Source={Path.Combine(data, "preferences.db")};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = text;
        command.ExecuteNonQuery();
    }

    /// <summary>
    /// The save holds 1000 coins. If it already names t1, the late delivery adds no coins; if it
    /// names another purchase, the 900 are added and make 1900. The hammers come in both cases.
    /// </summary>
    [Theory]
    [InlineData("t1", 1000)]
    [InlineData("another", 1900)]
    public void A_purchase_that_is_delivered_after_the_restore_adds_only_what_is_missing(string inTheCloud, int coins) =>
        FreshRun.Of(DeliverLate, Folder, inTheCloud, coins);

    private static void DeliverLate(string folder, string inTheCloud, int coins)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        // The store reads its unfinished purchases from this file, so it is written before the
        // store is made.
        DataFolder.Write("services/purchases.json", """{"unfinished": {"t1": "bundle"}, "owned": {}}""");
        Services.Store = new LocalStore();
        Restore(level: 50, inTheCloud);
        // The product is registered only after the restore, which is what makes the delivery late.
        // The coins are set as a synced value and the hammers as a plain one, and only the synced
        // value is held back when the cloud already has the purchase.
        IAPManager.Register(new BrioProduct("bundle", ProductType.Consumable, 1, static () =>
        {
            BrioPrefs.SetInt("coin", Preferences.GetInt("coin") + 900, syncEnabled: true);
            Preferences.SetInt("hammer_value", 2);
        }));
        SdkRun.Wait(1);
        Assert.Equal((coins, 2), (Preferences.GetInt("coin"), Preferences.GetInt("hammer_value")));

        // It is this computer's purchase either way.
        Restore(level: 51, transactions: "");
        // The second save has 1000 coins again, and the 900 of t1 are added to them whichever row
        // is run.
        Assert.Equal(1900, Preferences.GetInt("coin"));

        // Writes a save into the local cloud folder and lets the game take it over. Each call
        // needs a higher level than the one before, so that the save wins; the last line makes
        // sure that it did.
        static void Restore(int level, string transactions)
        {
            DataFolder.Write("services/cloud/me/" + PlayGamesPlugin.FILE_SAVE_NAME,
                $$"""{"level": {{level}}, "infinite_level_loop_count": 0, "coin": 1000, "QEL.IAP.Transactions": "{{transactions}}"}""");
            BrioPrefs.Init();
            SdkRun.Wait(1);
            Assert.Equal(level, Preferences.GetInt("level"));
        }
    }
}
