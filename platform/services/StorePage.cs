namespace Lumo;

/// <summary>The game's own web page, for ratings and updates. "storePage" in "services.json" holds over the one that the game ships with.</summary>
public static class StorePage
{
    public static string Shipped { get; set; } = "";

    public static string Address => ServiceSettings.Text("storePage", Shipped);

    /// <summary>Without a page, nothing offers a way there.</summary>
    public static bool Exists => Uri.TryCreate(Address, UriKind.Absolute, out var link) && link.Scheme is "https" or "http";

    public static void Open()
    {
        if (Exists) Services.Device.OpenLink(Address);
        else Journal.Info("The game has no store page here");
    }
}
