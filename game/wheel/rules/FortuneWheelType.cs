/// <summary>The daily wheel has eight slices, the golden one six.</summary>
public enum FortuneWheelType { STANDARD, GOLDEN }
