using Lumo;

/// <summary>
/// Gives the text beside it one of the menu's styles: light and some regular texts have their letters set apart.
/// No scene uses it; only <see cref="SpacingShare"/> is read.
/// </summary>
public sealed class IText : Component
{
    /// <summary>The room between letters that are set apart, as a share of their size.</summary>
    public const float SpacingShare = 0.2f;

    public FontType fontType;

    public Label? text;

    protected override void OnStart() => SetText();

    public void SetText()
    {
        text ??= Node.Get<Label>();
        if (text is null) return;
        text.Bold = fontType is FontType.SEMI or FontType.BOLD;
        // Arabic letters are joined; the element knows that by itself.
        text.Spacing = fontType is FontType.LIGHT or FontType.REGULARSPACE ? text.Size * SpacingShare : 0;
    }
}
