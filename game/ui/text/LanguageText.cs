using Lumo;

/// <summary>A text that shows the entry of one key and follows the chosen language.</summary>
public sealed class LanguageText : BrioText
{
    /// <summary>The room between letters that are set apart, as a share of their size.</summary>
    internal const float SpacingShare = 0.2f;

    private const string Spaced = "Spaced";

    /// <summary>With "Spaced" in it, the plain entry's letters are set apart.</summary>
    public string key;

    public LanguageText(TextStyle style, string key) : base(style) => this.key = key;

    protected override void OnEnable()
    {
        AutoLanguage.instance.onTextChanged += setText;
        setText();
    }

    protected override void OnDisable() => AutoLanguage.instance.onTextChanged -= setText;

    public void setText()
    {
        Spacing = key.Contains(Spaced) ? Size * SpacingShare : 0;
        if (AutoLanguage.dict.TryGetValue(key.Replace(Spaced, ""), out var text))
        {
            // On the shop's light paper the marked words have a colour of their own.
            SetText(key.Contains("TutorialShop") ? text.Replace("c8f7fdff", "fdf3d0ff") : text);
            return;
        }
        Journal.Error($"There is no text {key}");
        SetText(nameof(KeyNotFoundException));
    }
}
