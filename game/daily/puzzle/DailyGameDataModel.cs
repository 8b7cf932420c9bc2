/// <summary>A language's daily games, in the file's order.</summary>
public sealed record DailyGameDataModel(List<DailyGameData> Daily);
