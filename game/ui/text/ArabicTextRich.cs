/// <summary>For a <see cref="BrioRichText"/>. No scene uses it.</summary>
public sealed class ArabicTextRich : ArabicText<ArabicTextRich>;
