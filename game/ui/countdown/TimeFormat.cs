/// <summary>How a countdown writes the time that is left.</summary>
public enum TimeFormat
{
    /// <summary>The two largest units with their letters: 2d 5h.</summary>
    STRING,

    /// <summary>Digits alone: 05:10.</summary>
    WATCH,

    /// <summary>Days with letters, then digits: 03:59:10.</summary>
    STRINGWATCH,
}
