using Brio.Tavik.Tools;

/// <summary>Remote values of inviting friends.</summary>
[JsonSerializable]
public sealed class InviteFriendParameters
{
    public int isActive;

    /// <summary>Rows of friends, days of the club and coins.</summary>
    public string rewardString = "";

    /// <summary>The level that an invited friend has to finish.</summary>
    public int targetLevel;
    public int activationLevel;
}
