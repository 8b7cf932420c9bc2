namespace Brio.Tavik.Admin;

/// <summary>The admin page on which a tester overrides remote values.</summary>
public static class RemoteConfigPanel
{
    /// <summary>The overrides in force, by key; they win over every other source.</summary>
    public static Dictionary<string, string> ModifiedParametersDict { get; } = [];
}
