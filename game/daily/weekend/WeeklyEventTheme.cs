using SkiaSharp;
using static LanguageScript;

/// <summary>What is collected: its colour icon, the colour of its sparks, and the texts that name it.</summary>
public sealed record WeeklyEventTheme(string Icon, SKColor Shine, string SoonText, string StartText, string CollectText, string NotificationText)
{
    /// <summary>Starfish for the remote type 1, clovers for any other.</summary>
    public static WeeklyEventTheme Current => WeeklyEventData.Parameters.type == 1
        ? new("starfish", new(0xFFF57ED9), StarfishSoonText, StarfishPopUpText, StarfishCollectText, StarfishNotificationText)
        : new("four-leaf-clover", new(0xFF1AF316), EventSoonText, EventPopUpText, EventCollectText, EventNotificationText);

    public string Path => "icons/colour/" + Icon;
}
