using System.Text.Json;
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Lumo;
using Xunit;

/// <summary>Three computers share a cloud folder, in any order. The books say what each must hold.</summary>
public class CloudWalkTests : SdkTest
{
    private const int Visits = 80, Pack = 240;

    /// <summary>What a computer, or the cloud save, holds: earned coins go with the level, bought ones with everybody.</summary>
    private sealed record Books(int Level, int Earned, HashSet<int> Bought, HashSet<int> Spent)
    {
        public int Coins => Earned + Pack * Bought.Except(Spent).Count();
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    public void A_purchase_is_there_once_on_every_computer_until_it_is_spent(int seed, int computers) => FreshRun.Of(Walk, Folder, seed, computers);

    private static void Walk(string folder, int seed, int computers)
    {
        var dice = new Random(seed);
        SdkRun.Begin(Path.Combine(folder, "0"), FreshRun.Monday);
        ServiceSettings.Use(JsonSerializer.Serialize(new { cloud = new { folder = Path.Combine(folder, "cloud") } }));
        IAPManager.Register(new BrioProduct("pack", ProductType.Consumable, 1, static () => Change(Pack)));
        var here = Enumerable.Range(0, computers).Select(static _ => new Books(1, 250, [], [])).ToArray();
        var cloud = here[0];
        var purchases = 0;
        for (var visit = 0; visit < Visits; visit++)
        {
            var computer = dice.Next(computers);
            StartOn(Path.Combine(folder, $"{computer}"));
            var ahead = cloud.Level > here[computer].Level ? cloud : here[computer];
            var books = ahead with { Bought = [.. here[computer].Bought, .. cloud.Bought], Spent = [.. here[computer].Spent, .. cloud.Spent] };
            cloud = books;
            Check("start");

            for (var step = dice.Next(4); step > 0; step--)
            {
                var what = dice.Next(4);
                if (what == 0)
                {
                    ShopRun.Buy("pack");
                    books = books with { Bought = [.. books.Bought, purchases++] };
                }
                else if (what == 1 && books.Earned >= 100)
                {
                    Change(-100);
                    books = books with { Earned = books.Earned - 100 };
                }
                else if (what == 2)
                {
                    Change(-books.Coins);
                    books = books with { Earned = 0, Spent = [.. books.Spent, .. books.Bought] };
                }
                else
                {
                    Change(50);
                    BrioPrefs.SetInt("level", books.Level + 1, syncEnabled: true);
                    PlayGamesPlugin.SaveToCloud();
                    SdkRun.Wait(0.5f);
                    cloud = books = books with { Level = books.Level + 1, Earned = books.Earned + 50 };
                }
                Check($"step {what}");
            }
            here[computer] = books;

            void Check(string moment) => Assert.Equal($"visit {visit}, {moment}: level {books.Level}, {books.Coins} coins",
                $"visit {visit}, {moment}: level {Preferences.GetInt("level")}, {Preferences.GetInt("coin")} coins");
        }
        Assert.True(purchases > 10, $"{purchases} purchases");
    }

    private static void Change(int coins) => BrioPrefs.SetInt("coin", Preferences.GetInt("coin") + coins, syncEnabled: true);

    private static void StartOn(string folder)
    {
        Preferences.Close();
        Preferences.DeleteAllExcept([]);
        PlayGamesPlugin.KVPDictionary.Clear();
        DataFolder.Use(folder);
        Preferences.Open();
        BrioPrefs.Init();
        SdkRun.Wait(0.5f);
    }
}
