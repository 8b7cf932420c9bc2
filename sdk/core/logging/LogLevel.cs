namespace Brio.Tavik.Core;

/// <summary>How much is written: a message is printed when the current level is at least its own.</summary>
public enum LogLevel
{
    Suppress = 0,
    Error = 1,
    Warning = 2,
    Info = 3,
}
