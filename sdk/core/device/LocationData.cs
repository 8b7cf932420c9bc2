namespace Brio.Tavik.Tools;

/// <summary>Where the player is: country code, region code (may be empty), and whether they come from the IP address.</summary>
public record struct LocationData(string CountryCode, string Region, bool IsIPBased);
