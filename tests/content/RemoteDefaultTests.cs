/*
 * Checks the file of remote values that ships with the game. Its lines are read once, split into
 * key and value, and shared by all tests, as a list for the check of the format and as a
 * dictionary for looking into single values. The further tests take the JSON of some keys apart
 * and do sums on the lists packed into its strings.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;

namespace Tests.Content;

/// <summary>The values that the game starts with, before any are fetched, are whole and make sense.</summary>
public class RemoteDefaultTests
{
    private static readonly List<string[]> Lines = [.. File.ReadLines(Path.Combine(Resource.Folder, "TavikRemoteDefaults.txt")).Select(line => line.Split('∫'))];

    /// <summary>
    /// Taking the last part lets a line without a separator through, so that the test of the lines
    /// can report it. A key that comes twice throws here and fails the whole class.
    /// </summary>
    private static readonly Dictionary<string, string> Values = Lines.ToDictionary(line => line[0], line => line[^1]);

    [Fact]
    public void Every_line_holds_a_known_key_and_a_readable_value()
    {
        var keys = typeof(RC).GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => field.Name).ToHashSet();
        Assert.All(Lines, line =>
        {
            Assert.Equal(2, line.Length);
            Assert.Contains(line[0], keys);
            // Only what starts like JSON is parsed; plain values pass as they are.
            if (line[1].StartsWith('{') || line[1].StartsWith('[')) JsonDocument.Parse(line[1]).Dispose();
        });
    }

    [Theory]
    [InlineData("rocket_parameters", "rocket_percentages")]
    [InlineData("new_fortunewheel_parameters", "coinTransformParameters")]
    [InlineData("new_fortunewheel_parameters", "hintTransformParameters")]
    [InlineData("new_fortunewheel_parameters", "hammerTransformParameters")]
    [InlineData("new_fortunewheel_parameters", "rocketTransformParameters")]
    [InlineData("new_fortunewheel_parameters", "discountTransformParameters")]
    [InlineData("new_fortunewheel_parameters", "giftTransformParameters")]
    [InlineData("new_fortunewheel_parameters", "ligthningConversionParameters")]
    public void Chances_add_up_to_a_hundred(string key, string member) =>
        Assert.Equal(100, JsonNode.Parse(Values[key])![member]!.GetValue<string>().Split('|').Sum(entry => int.Parse(entry.Split(',')[0])));

    [Fact]
    public void Every_slice_of_the_prize_wheels_can_win()
    {
        var wheel = JsonNode.Parse(Values["new_fortunewheel_parameters"])!;
        Check("prizeString", 8, "wheel_percentages", "wheel_percentages_firstspins");
        Check("goldenPrizeString", 6, "golden_wheel_percentages");

        // For a prize whose first number is 1, the second is an upper bound: "1,3" is won by a
        // chance entry starting with 1, 2 or 3. Any other prize needs an entry with the same first
        // number. The entry's second number must be above zero.
        void Check(string prizes, int slices, params string[] chances)
        {
            var all = Pairs(prizes);
            Assert.Equal(slices, all.Count);
            foreach (var list in chances)
                Assert.All(all, prize => Assert.Contains(Pairs(list), chance =>
                    chance.Second > 0 && (prize.First == 1 ? chance.First > 0 && chance.First <= prize.Second : chance.First == prize.First)));
        }

        List<(int First, int Second)> Pairs(string member) => [.. wheel[member]!.GetValue<string>().Split('|')
            .Select(entry => entry.Split(',').Select(int.Parse).ToArray()).Select(pair => (pair[0], pair[1]))];
    }
}
