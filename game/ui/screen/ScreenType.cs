/// <summary>A screen's proportions beside 9:16.</summary>
public enum ScreenType { NARROW, STANDARD, WIDE }
