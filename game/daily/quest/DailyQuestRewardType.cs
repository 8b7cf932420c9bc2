/// <summary>What a quest pays.</summary>
public enum DailyQuestRewardType { COIN = 1, SPIN, ROCKET, HINT }
