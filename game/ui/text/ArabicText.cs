using System.Collections;
using System.Text;
using Lumo;

/// <summary>
/// Beside a text element: treats its text as one that is read from the right. It holds the logical text; the element
/// shapes and orders the letters itself, so what is shown never becomes input again.
/// </summary>
public abstract class ArabicText<T> : Component where T : ArabicText<T>
{
    private string _text = "";
    private string? _shown;

    /// <summary>Shows all texts of this kind anew.</summary>
    public static Action? FixAll;

    /// <summary>The logical text; one that was set on the element itself since then counts.</summary>
    public string Text
    {
        get => Label is { } label && label.Text != _shown ? label.Text : _text;
        set
        {
            _text = value ?? "";
            FixTextForUI();
        }
    }

    /// <summary>Vowel marks are shown: without them some words mean something else.</summary>
    public bool ShowTashkeel = true;

    /// <summary>Digits are Eastern Arabic ones.</summary>
    public bool UseHinduNumbers;

    private Label? Label => Node.Get<Label>();

    protected override void OnStart()
    {
        FixAll += FixArabicText;
        FixArabicText();
    }

    protected override void OnDestroy() => FixAll -= FixArabicText;

    /// <summary>Hands the text to the element.</summary>
    public void FixTextForUI()
    {
        if (Label is not { } label) return;
        _shown = Converted(_text).TrimEnd('\n');
        label.Text = _shown;
    }

    /// <summary>Takes up what was set on the element and shows the text anew.</summary>
    public void FixArabicText() => Text = Text;

    /// <summary>Shows all texts of this kind anew once the layout of the next frame stands.</summary>
    public static IEnumerator fixAllNextFrame()
    {
        yield return null;
        FixAll?.Invoke();
    }

    private string Converted(string text)
    {
        if (ShowTashkeel && !UseHinduNumbers) return text.Replace("\r", "");
        var result = new StringBuilder(text.Length);
        foreach (var letter in text)
        {
            if (letter == '\r' || !ShowTashkeel && letter is >= '\u064B' and <= '\u0652') continue;
            result.Append(UseHinduNumbers && char.IsAsciiDigit(letter) ? (char)('\u0660' + (letter - '0')) : letter);
        }
        return result.ToString();
    }
}
