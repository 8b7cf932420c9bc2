using Brio.Tavik.GameData;

/// <summary>The remote defaults that tests count on ("TestValues.txt"), in place of those shipped ones that are tuned for players.</summary>
internal static class TestValues
{
    public static void Use()
    {
        using var reader = new StreamReader(typeof(TestValues).Assembly.GetManifestResourceStream(nameof(TestValues))!);
        RemoteConfigManager.ReplacedDefaults = reader.ReadToEnd();
    }

    /// <summary>The game that starts next has the defaults of its resources alone.</summary>
    public static void UseShipped() => RemoteConfigManager.ReplacedDefaults = "";
}
