/// <summary>Where the club is offered.</summary>
public enum ProPopupOpenScene { Shop, MenuStart, SessionStart, LevelStart, FortuneWheel }
