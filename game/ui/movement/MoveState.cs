/// <summary>Where a movement that the caller draws itself stands.</summary>
public enum MoveState { START, MOVE, END }
