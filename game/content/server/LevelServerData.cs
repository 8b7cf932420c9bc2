using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>Where the game's own servers are. "services.json" may name others; without an address, nothing is sent.</summary>
[JsonSerializable]
public sealed class LevelServerData
{
    /// <summary>Keeps balances and progress, and counts invited friends. It ends in "/".</summary>
    public string LevelServer = "";

    /// <summary>Knows the codes that can be redeemed. It ends in "/".</summary>
    public string RedeemServer = "";

    /// <summary>The code that pays back the adventures, without a server; empty: there is none.</summary>
    public string RefundCode = "";

    public static LevelServerData Instance => SettingsAsset<LevelServerData>.Instance;

    /// <summary>Null if there is none that can be used.</summary>
    public static string? LevelAddress => Usable(ServiceSettings.Text("levelServer", Instance.LevelServer));

    /// <inheritdoc cref="LevelAddress"/>
    public static string? RedeemAddress => Usable(ServiceSettings.Text("redeemServer", Instance.RedeemServer));

    // The player's id is all that a server asks for: it travels encrypted, or not at all.
    private static string? Usable(string server) =>
        Uri.TryCreate(server, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.IsLoopback && address.Scheme == Uri.UriSchemeHttp)
            ? server.TrimEnd('/') + "/" : null;
}
