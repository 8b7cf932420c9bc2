/// <summary>How far the weekend event is.</summary>
public enum WeeklyEventStates { NULL, INACTIVE, SOON, ACTIVE, WAIT_FOR_POPUP, FINISHED }
