/// <summary>How far the weekend event is. <see cref="PREDATE"/> was a clock that had been set back; nothing sets it any more, but the numbers stay.</summary>
public enum WeeklyEventStates { NULL, INACTIVE, PREDATE, SOON, ACTIVE, WAIT_FOR_POPUP, FINISHED }
