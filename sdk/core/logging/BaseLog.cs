/*
 * Filters log lines by level and passes them to Journal. Info, Warning and Error check Level and
 * then call their Log counterparts, which write without a check; Any and CriticalError go to those
 * directly. The Silent methods are virtual and print like the normal ones unless a subclass
 * overrides them.
 */
using System.Collections;
using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>Writes tagged lines to the program's log, as far as the level of the run allows.</summary>
public abstract class BaseLog
{
    public LogLevel Level;

    public virtual void AnySilent(string tag, object? message) => Any(tag, message);

    public virtual void InfoSilent(string tag, object? message) => Info(tag, message);

    public virtual void WarningSilent(string tag, object? message) => Warning(tag, message);

    public virtual void ErrorSilent(string tag, object? message) => Error(tag, message);

    /// <summary>Repeats a line ten times a second for the rest of the run, so that nobody overlooks it.</summary>
    public virtual void CriticalError(string tag, object? message) => CoroutineManager.Invoke(Repeat(tag, message));

    public void Info(string tag, object? message)
    {
        if (CompareLevel(LogLevel.Info)) InfoLog(tag, message);
    }

    public void Warning(string tag, object? message)
    {
        if (CompareLevel(LogLevel.Warning)) WarningLog(tag, message);
    }

    public void Error(string tag, object? message)
    {
        if (CompareLevel(LogLevel.Error)) ErrorLog(tag, message);
    }

    public void Any(string tag, object? message) => InfoLog(tag, message);

    public void InfoLog(string tag, object? message) => Journal.Info(Line(tag, message));

    public void WarningLog(string tag, object? message) => Journal.Warning(Line(tag, message));

    public void ErrorLog(string tag, object? message) => Journal.Error(Line(tag, message));

    /// <summary>
    /// At Warning (2), errors (1) and warnings (2) pass and infos (3) don't; at Suppress (0) none
    /// of the three does.
    /// </summary>
    public bool CompareLevel(LogLevel level) => Level >= level;

    /// <summary>
    /// Has no exit, so each CriticalError adds another endless loop. The message is formatted anew
    /// each time, so an object that changes shows its current state.
    /// </summary>
    private IEnumerator Repeat(string tag, object? message)
    {
        while (true)
        {
            ErrorLog(tag, message);
            yield return Wait.RealSeconds(0.1f);
        }
    }

    /// <summary>
    /// Invariant formatting keeps numbers alike in every country: 1.5 under ADS gives TAVIK/ADS:
    /// 1.5. A null message leaves the part after the colon empty.
    /// </summary>
    private static string Line(string tag, object? message) => FormattableString.Invariant($"TAVIK/{tag}: {message}");
}
