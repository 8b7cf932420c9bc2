namespace Brio.Tavik.GameData;

/// <summary>Where an install came from; each part is null when the service doesn't know it.</summary>
public readonly record struct ConversionData(string? ReferrerID, string? CampaignName, string? MediaSource, string? SiteId);
