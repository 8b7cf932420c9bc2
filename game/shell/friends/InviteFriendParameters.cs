using Brio.Tavik.Tools;

/// <summary>Remote values of inviting friends.</summary>
[JsonSerializable]
public sealed class InviteFriendParameters
{
    public const int MostRewards = 5;

    public int isActive;

    /// <summary>Rows of friends, days of the club and coins, such as "1,3,100-3,7,300".</summary>
    public string rewardString = "";

    /// <summary>The level that an invited friend has to finish.</summary>
    public int targetLevel = 50;

    /// <summary>The level from which the shop leads to inviting.</summary>
    public int activationLevel;

    /// <summary>The rows of <see cref="rewardString"/>; empty if it can't be read or has too many.</summary>
    public List<InviteReward> Rewards()
    {
        List<InviteReward> rewards = [];
        foreach (var row in (rewardString ?? "").Split('-'))
        {
            if (Array.ConvertAll(row.Split(','), ContentJson.Number) is not [{ } friends, { } days, { } coins]) return [];
            rewards.Add(new(friends, days, coins));
        }
        return rewards.Count <= MostRewards ? rewards : [];
    }
}
