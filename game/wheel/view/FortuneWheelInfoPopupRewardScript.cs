/*
 * Builds one row of three equal cells and fills it from a prize. OnBuild places the picture and
 * the texts, SetReward writes their content, and the popup's column heads use the same Cell.
 */
using System.Globalization;
using Lumo;
using static FortuneWheelSliceType;

/// <summary>A row of the golden wheel's odds: a prize, its amount and its chance.</summary>
public sealed class FortuneWheelInfoPopupRewardScript : Component
{
    private readonly Picture _picture = new();

    public readonly BrioText amountText = new(Look.Heading), percentageText = new(Look.Heading);

    /// <summary>One of the three columns of a row.</summary>
    public static Rect Cell(int column) => Rect.Between(column / 3f, 0, (column + 1) / 3f, 1);

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Row with { Lip = default }, 26));
        Node.Add(new Node("Prize", Cell(0)) { new Node("Icon", Rect.Centre(56, 56)) { _picture } });
        Node.Add(new Node("Amount", Cell(1)) { amountText });
        Node.Add(new Node("Chance", Cell(2)) { percentageText });
    }

    public void SetReward(WheelPrize prize, int percentage)
    {
        // A kind without an icon shows the coin instead.
        _picture.Path = "icons/colour/" + (FortuneWheelSlice.IconOf(prize.Kind) ?? "coin");
        var amount = prize.Worth().ToString(CultureInfo.InvariantCulture);
        // Coins worth 500 read 500 and hints worth 2 read x2; kinds such as GIFT show no amount,
        // only their picture.
        amountText.Text = prize.Kind switch
        {
            COIN => amount,
            HINT or HAMMER or ROCKET => "x" + amount,
            _ => "",
        };
        percentageText.Text = string.Create(CultureInfo.InvariantCulture, $"{percentage}%");
    }
}
