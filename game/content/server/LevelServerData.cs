using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;

/// <summary>Where the game's own servers are. Without an address, nothing is sent.</summary>
[JsonSerializable]
public sealed class LevelServerData
{
    /// <summary>Keeps balances and progress, and counts invited friends. It ends in "/".</summary>
    public string LevelServer = "";

    /// <summary>Knows the codes that can be redeemed. It ends in "/".</summary>
    public string RedeemServer = "";

    public static LevelServerData Instance => SettingsAsset<LevelServerData>.Instance;
}
