/// <summary>For a <see cref="BrioRichText"/>.</summary>
public sealed class ArabicTextRich : ArabicText<ArabicTextRich>;
