/// <summary>
/// What is drawn above what: the values of <see cref="Lumo.Node.Layer"/>, lowest first. A node without one is drawn with its
/// parent. The SDK's own views (consent, ads, admin) lie above all of these.
/// </summary>
public static class DrawOrder
{
    /// <summary>The buttons of the top bar in their usual place.</summary>
    public const int Bar = 5;

    public const int Butterfly = 6;

    public const int FlyingClover = 8;

    public const int Shop = 8;

    /// <summary>The prize wheel covers the menu; popups dim it like a scene.</summary>
    public const int Wheel = 8;

    public const int Toast = 9;

    /// <summary>What darkens a scene behind a popup.</summary>
    public const int Dim = 9;

    public const int HintedLetter = 10;

    /// <summary>A button, or the board, lifted above the dim.</summary>
    public const int AboveDim = 11;

    public const int FlyingLetter = 12;

    /// <summary>What flies out of the prize wheel: above the coin counter, below popups.</summary>
    public const int WheelPrize = 12;

    public const int HammerChoice = 12;

    public const int Hammer = 13;

    public const int ExplainedQuestButton = 15;

    public const int ExplainedClueCard = 20;

    /// <summary>The dim behind the steps out of the account.</summary>
    public const int AccountDim = 600;

    /// <summary>A dim that covers lifted buttons too.</summary>
    public const int TopDim = 999;

    /// <summary>Popups, gifts and claim screens; among them the last opened is on top.</summary>
    public const int Popup = 1000;

    /// <summary>The coin counter while coins fly to it out of a popup.</summary>
    public const int CounterAbovePopup = 1010;

    public const int FlyingReward = 1011;

    /// <summary>The offline penalty's panel; it can come while a popup is open.</summary>
    public const int Penalty = 1020;

    /// <summary>The strip below a level that is kept for the banner.</summary>
    public const int BannerRoom = 2999;

    /// <summary>The wall of tiles between two scenes.</summary>
    public const int SceneCover = 3000;
}
