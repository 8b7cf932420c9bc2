/// <summary>The reminders that come on single days.</summary>
public enum SingleNotificationType { DailyGame, DailyGift, Hint }
