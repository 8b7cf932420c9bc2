/// <summary>The fonts of texts in Arabic, Hebrew and Japanese.</summary>
public static class FontController
{
    public static readonly TextFont avenirMedium = new("Rubik Medium");
    public static readonly TextFont avenirSemiBold = new("Rubik SemiBold");
    public static readonly TextFont avenirBold = new("Rubik Bold");

    /// <summary>The font that takes another one's place.</summary>
    public static TextFont For(TextFont font) =>
        font.Name.Contains("Medium") ? avenirMedium : font.Bold ? avenirBold : avenirSemiBold;
}
