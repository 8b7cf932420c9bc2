namespace Lumo;

/// <summary>The link with which one player invites another. Its label says who has sent it.</summary>
public static class InviteLink
{
    /// <summary>The campaign that the attribution service names for an install through such a link.</summary>
    public const string Campaign = "Lumo Invite Friend";

    /// <summary>Set by the game at its start.</summary>
    public static string Address { get; set; } = "";

    private static string Prefix => Address + "?label=";

    public static string For(string label) => Prefix + Uri.EscapeDataString(label);

    /// <summary>Who has sent a link; null if it is no invitation.</summary>
    public static string? LabelOf(string? link) =>
        link?.StartsWith(Prefix, StringComparison.OrdinalIgnoreCase) == true ? Uri.UnescapeDataString(link[Prefix.Length..].Split('&')[0]) : null;
}
