/// <summary>A reward for friends: too few have come, it can be claimed, or it has been.</summary>
public enum InviteFriendListItemStatus { NORMAL, WAITING, CLAIMED }
