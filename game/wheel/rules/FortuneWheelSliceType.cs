/// <summary>What a slice of the prize wheel pays. The numbers stand in remote values and in the saved wheel.</summary>
public enum FortuneWheelSliceType { GIFT = 0, COIN = 1, DISCOUNT = -1, HAMMER = -2, HINT = -3, ROCKET = -4, GOLDENSPIN = -5, LIGHTNING = -100 }
