/// <summary>What today's quest counts.</summary>
public enum DailyQuestType { EMPTY, LEVEL, WORD, BUTTERFLY }
