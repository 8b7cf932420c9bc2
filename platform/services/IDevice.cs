namespace Lumo;

/// <summary>What the program may ask about the machine, and what it may ask of it.</summary>
public interface IDevice
{
    /// <summary>Two capital letters, such as "DE".</summary>
    string Region { get; }

    /// <summary>Two small letters, such as "de".</summary>
    string Language { get; }

    /// <summary>The language's English name, such as "German".</summary>
    string LanguageName { get; }

    /// <summary>Language and region, such as "de_DE".</summary>
    string Locale { get; }

    /// <summary>Three capital letters, such as "EUR".</summary>
    string CurrencyCode { get; }

    string CurrencySymbol { get; }

    string Model { get; }

    string OperatingSystem { get; }

    /// <summary>From 0 to 1; -1 without a battery, or where the system doesn't tell.</summary>
    float BatteryLevel { get; }

    /// <summary>Made at the first start and kept.</summary>
    string UniqueId { get; }

    string AppId { get; }

    string AppVersion { get; }

    /// <summary>Differs from build to build.</summary>
    string BuildId { get; }

    /// <summary>Test switches of developers are on; a setting, never a matter of how the program was compiled.</summary>
    bool IsDevelopmentBuild { get; }

    bool DarkMode { get; }

    /// <summary>The system's own switch: the screen turns with the device.</summary>
    bool AutoRotate { get; }

    /// <summary>Where the screen may turn to.</summary>
    Orientations AllowedOrientations { get; set; }

    /// <summary>Some network is there; says nothing about how far it reaches.</summary>
    bool Online { get; }

    /// <summary>The link that opened the program, or none.</summary>
    string? LaunchLink { get; }

    /// <summary>A link to the game was opened while it runs.</summary>
    event Action<string>? LinkOpened;

    /// <summary>Opens a web page, a mail or the game's store page in the program that the player uses for it.</summary>
    void OpenLink(string address);

    /// <summary>Hands a text to the system for sharing: on a desktop it goes to the clipboard, and the player can paste it anywhere.</summary>
    void Share(string text);
}
