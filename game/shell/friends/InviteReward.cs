/// <summary>What so many friends bring the player who has invited them.</summary>
public readonly record struct InviteReward(int Friends, int ClubDays, int Coins);
