using Lumo;

/// <summary>The text element of nearly every screen: it follows the chosen language's font and direction.</summary>
public class BrioText : Label
{
    private TextFont? _font;

    public BrioText(TextStyle style, string text = "") : base(style, text) { }

    public BrioText() { }

    /// <summary>Called after each <see cref="SetText"/>.</summary>
    public Action? OnTextChanged;

    /// <summary>The text in reading order.</summary>
    public string text { get => Text; set => Text = value; }

    public TextFont font
    {
        get => _font ?? new(Bold ? "Rubik Bold" : "Rubik Medium");
        set
        {
            _font = value;
            Bold = value.Bold;
        }
    }

    public string GetText() => Text;

    /// <param name="isArabicDisabled">The text stays as it is, also in a language that is read from the right.</param>
    public void SetText(string text, bool isArabicDisabled = false)
    {
        SetFontForWeirdLanguage();
        if (BrioUtils.IsItWeirdLanguage() && Node.Get<ArabicTextPlain>() is { } arabic) arabic.Text = text;
        else Text = text;
        OnTextChanged?.Invoke();
        if (!isArabicDisabled) StandardArabicController.MakeArabicNormalText(Node);
    }

    public void SetFontForWeirdLanguage()
    {
        if (BrioUtils.IsItWeirdLanguage() || PlayerPrefsManager.GetLang() == "Japanase") font = FontController.For(font);
    }
}
