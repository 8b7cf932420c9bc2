using Lumo;

/// <summary>The fonts of texts in Arabic, Hebrew and Japanese.</summary>
public sealed class FontController : Kept<FontController>
{
    public readonly TextFont avenirMedium = new("Rubik Medium");
    public readonly TextFont avenirSemiBold = new("Rubik SemiBold");
    public readonly TextFont avenirBold = new("Rubik Bold");

    /// <summary>The font that takes another one's place.</summary>
    public TextFont For(TextFont font) =>
        font.Name.Contains("Medium") ? avenirMedium : font.Bold ? avenirBold : avenirSemiBold;
}
