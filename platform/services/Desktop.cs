using System.Globalization;
using System.Net.NetworkInformation;
using System.Reflection;
using System.Runtime.InteropServices;

namespace Lumo;

/// <summary>A desktop computer. Region and language come from the operating system.</summary>
public sealed class Desktop : IDevice
{
    private readonly CultureInfo _culture;
    private readonly RegionInfo _region;
    private string? _id;

    /// <summary>The culture is the player's; a machine without one counts as American English.</summary>
    /// <param name="language">Another language than the culture's, such as that of the system's menus; the region stays.</param>
    public Desktop(CultureInfo? culture = null, CultureInfo? language = null)
    {
        var place = culture is { Name.Length: > 0 } ? culture : new("en-US");
        _culture = language is { Name.Length: > 0 } ? language : place;
        _region = RegionOf(place.IsNeutralCulture ? CultureInfo.CreateSpecificCulture(place.Name) : place);
    }

    public string Region => _region.TwoLetterISORegionName;

    public string Language => _culture.TwoLetterISOLanguageName;

    // The game's tables have one name for the languages that share it.
    public string LanguageName => Language is "sr" or "hr" or "bs" ? "SerboCroatian" : new CultureInfo(Language).EnglishName.Split(' ')[0];

    public string Locale => $"{Language}_{Region}";

    public string CurrencyCode => _region.ISOCurrencySymbol;

    public string CurrencySymbol => _region.CurrencySymbol;

    public string Model => $"Desktop {RuntimeInformation.OSArchitecture}";

    public string OperatingSystem => RuntimeInformation.OSDescription;

    public float BatteryLevel
    {
        get
        {
            // Linux has a folder for each battery.
            const string Supplies = "/sys/class/power_supply";
            if (!Directory.Exists(Supplies)) return -1;
            try
            {
                var level = Directory.GetDirectories(Supplies, "BAT*").Select(static battery => Path.Combine(battery, "capacity")).FirstOrDefault(File.Exists);
                return level is not null && int.TryParse(File.ReadAllText(level), out var percent) ? percent / 100f : -1;
            }
            catch (IOException)
            {
                // The battery was taken out.
                return -1;
            }
        }
    }

    public string UniqueId => _id ??= Id();

    public string AppId => "lumo.zelta";

    public string AppVersion { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    public string BuildId { get; } = typeof(Desktop).Assembly.ManifestModule.ModuleVersionId.ToString("N");

    public bool IsDevelopmentBuild => ServiceSettings.Flag("developmentBuild");

    public bool DarkMode => Window.Current?.DarkMode ?? false;

    public bool AutoRotate => ServiceSettings.Flag("autoRotate", otherwise: true);

    public Orientations AllowedOrientations { get; set; } = Orientations.Portrait;

    public bool Online => ServiceSettings.Flag("online", true) && HasNetwork();

    /// <summary>Asks the machine; tests answer for it.</summary>
    public static Func<bool> HasNetwork { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    public string? LaunchLink { get; set; }

    /// <summary>Hands an address to the system; a test listens here.</summary>
    public Action<string> Browser { get; set; } = static address => Window.Current?.OpenLink(address);

    public event Action<string>? LinkOpened;

    /// <summary>Another start of the program handed its link to this one.</summary>
    public void Open(string link) => LinkOpened?.Invoke(link);

    public void OpenLink(string address)
    {
        if (address.StartsWith("market:", StringComparison.OrdinalIgnoreCase)) Services.Store.OpenPage();
        else if (!Uri.TryCreate(address, UriKind.Absolute, out var link) || link.Scheme is not ("https" or "http" or "mailto"))
            Journal.Warning($"Not a link that the game opens: {address}");
        else Browser(link.AbsoluteUri);
    }

    public void Share(string text) => Window.Current?.Copy(text);

    /// <summary>A culture of the whole world, or of a place unknown to the system, counts as American.</summary>
    private static RegionInfo RegionOf(CultureInfo culture)
    {
        try
        {
            if (new RegionInfo(culture.Name) is { TwoLetterISORegionName.Length: 2 } region) return region;
        }
        catch (ArgumentException)
        {
            // There is none.
        }
        return new("US");
    }

    private static string Id()
    {
        const string name = "services/device-id";
        if (DataFolder.Read(name) is { Length: 32 } kept) return kept;
        var id = Guid.NewGuid().ToString("N");
        DataFolder.Write(name, id);
        return id;
    }
}
