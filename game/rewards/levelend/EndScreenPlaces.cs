using Lumo;

/// <summary>Where the features' buttons stand on the end-of-level screen. All of them fit at once.</summary>
public static class EndScreenPlaces
{
    public const float LinkGap = 12;

    // On either side of the next level's button.
    public static readonly Rect NoAdsOffer = Rect.OnScreen(30, 1058, 96, 96);
    public static readonly Rect RocketOffer = Rect.OnScreen(624, 1058, 96, 96);

    /// <summary>The row that centres whichever of the following are there, in this order.</summary>
    public static readonly Rect Links = Rect.OnScreen(30, 1210, 690, 88);

    public static readonly Rect WordsLink = Rect.Centre(88, 88);
    public static readonly Rect QuestLink = Rect.Centre(176, 88);
    public static readonly Rect EventLink = Rect.Centre(176, 88);
    public static readonly Rect ExploreLink = Rect.Centre(214, 88);
}
