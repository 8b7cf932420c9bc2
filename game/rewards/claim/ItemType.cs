/// <summary>What a reward can hold.</summary>
public enum ItemType
{
    /// <summary>Free turns of the prize wheel.</summary>
    SPIN,
    HAMMER,
    HINT,
    ROCKET,

    /// <summary>Shown only: whoever sells it switches the ads off.</summary>
    NOAD,

    /// <summary>Coins.</summary>
    GEM,
}
