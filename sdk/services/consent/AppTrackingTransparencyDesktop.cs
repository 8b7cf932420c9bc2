using System.Globalization;
using Lumo;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>A desktop doesn't ask about tracking. Its conversion values are appended to a file.</summary>
public sealed class AppTrackingTransparencyDesktop : AppTrackingTransparencyPlaceholder
{
    private readonly LineFile _values = new("services/conversion-value.txt");

    public override void UpdateConversionValue(int value) => ServiceSettings.Answer("conversion", fails =>
    {
        if (!fails) _values.Add(value.ToString(CultureInfo.InvariantCulture));
    });
}
