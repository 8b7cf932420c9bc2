/// <summary>What can stand over the menu's buttons, lowest first.</summary>
[Flags]
public enum MenuScreens
{
    None = 0,
    Settings = 1,
    Calendar = 2,

    /// <summary>A day's two categories, over the calendar.</summary>
    Choice = 4,
    Map = 8,
    Language = 16,
    Wheel = 32,
    Shop = 64,
    Popup = 128,

    /// <summary>What isn't the menu's own: an ad, the store's sheet, the question of consent.</summary>
    Host = 256,
}
