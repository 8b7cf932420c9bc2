using Lumo;

/// <summary>Sets plain texts in the direction of the interface.</summary>
public static class TextExtentions
{
    public static void SetText(this Label text, string value)
    {
        if (UISwapper.flipGame) text.Node.GetOrAdd<ArabicTextPlain>().Text = value;
        else text.Text = value;
    }
}
