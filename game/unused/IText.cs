using Lumo;

/// <summary>Gives the text beside it one of the menu's styles: light and some regular texts have their letters set apart.</summary>
public sealed class IText : Component
{
    public FontType fontType;

    public Label? text;

    protected override void OnStart() => SetText();

    public void SetText()
    {
        text ??= Node.Get<Label>();
        if (text is null) return;
        text.Bold = fontType is FontType.SEMI or FontType.BOLD;
        // Arabic letters are joined; the element knows that by itself.
        text.Spacing = fontType is FontType.LIGHT or FontType.REGULARSPACE ? text.Size * LanguageText.SpacingShare : 0;
    }
}
