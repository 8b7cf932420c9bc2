/// <summary>Which of its two texts a countdown writes on.</summary>
public enum TextType
{
    NORMAL,

    /// <summary>Digits of one width, so that the text doesn't tremble.</summary>
    RICHTEXT,
}
