/// <summary>For plain texts.</summary>
public sealed class ArabicTextPlain : ArabicText<ArabicTextPlain>;
