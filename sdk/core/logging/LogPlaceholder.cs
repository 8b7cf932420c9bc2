namespace Brio.Tavik.Core.Internal;

/// <summary>The log service of every platform; it starts silent.</summary>
public sealed class LogPlaceholder : BaseLog
{
    public LogPlaceholder() => Level = LogLevel.Suppress;
}
