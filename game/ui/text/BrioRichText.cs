using Lumo;

/// <summary>A text that stays as it is in every language, such as a counter.</summary>
public class BrioRichText : Label
{
    public BrioRichText(TextStyle style, string text = "") : base(style, text) { }

    public BrioRichText() { }

    /// <summary>Called after each <see cref="SetText"/>.</summary>
    public Action? OnTextChanged;

    public string GetText() => Text;

    public void SetText(string text)
    {
        Text = text;
        OnTextChanged?.Invoke();
    }
}
