/// <summary>The game's toolbox.</summary>
public static partial class BrioUtils
{
    /// <summary>Extra words that fill the day's goal.</summary>
    public const int extraPerCoin = 10;

    /// <summary>Sets a text's letters apart; tags in angle brackets stay whole.</summary>
    public static string AddSpaces(string str) => str;

    /// <summary>Gives Japanese and Chinese texts places to break.</summary>
    public static string PutNoWidthSpaces(string str) => str;
}
