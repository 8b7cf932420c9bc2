/// <summary>One entry of the language list.</summary>
public sealed class Language
{
    /// <summary>Two capital letters, such as "EN".</summary>
    public string id = "";

    /// <summary>The English name under which the choice is stored.</summary>
    public string name = "";

    public string localname = "";

    /// <summary>The alphabet.</summary>
    public string letters = "";

    /// <summary>A digit for each letter: how often it is taken as a distractor.</summary>
    public string letterWeights = "";
}
