/*
 * Gives static access to one shared BaseLog, to which the calls are forwarded. The level lives in
 * that instance, so SetLogRate affects later lines from any caller.
 */
using Brio.Tavik.Core.Internal;

namespace Brio.Tavik.Core;

/// <summary>
/// The SDK's diagnostic lines. Nothing but <see cref="Any"/> and <see cref="CriticalError"/> prints until admin mode
/// raises the level.
/// </summary>
public static class Log
{
    private static BaseLog? _instance;

    /// <summary>
    /// Looked up through ReflectionHelper on first use and kept from then on; even reading Level or
    /// setting it triggers the lookup.
    /// </summary>
    public static BaseLog Instance => _instance ??= ReflectionHelper.GetServiceInstance<BaseLog>("Log");

    public static LogLevel Level => Instance.Level;

    /// <summary>
    /// Lets a caller skip building a costly message: arguments are evaluated before Info or Warning
    /// can check the level.
    /// </summary>
    public static bool CompareLevel(LogLevel level) => Instance.CompareLevel(level);

    public static void SetLogRate(LogLevel level) => Instance.Level = level;

    public static void Error(string tag, object? message) => Instance.Error(tag, message);

    public static void Warning(string tag, object? message) => Instance.Warning(tag, message);

    public static void Info(string tag, object? message) => Instance.Info(tag, message);

    /// <summary>Prints at every level, to the info channel.</summary>
    public static void Any(string tag, object? message) => Instance.Any(tag, message);

    /// <summary>
    /// Differs from Error only if the service overrides ErrorSilent.
    /// </summary>
    public static void ErrorSilent(string tag, object? message) => Instance.ErrorSilent(tag, message);

    public static void WarningSilent(string tag, object? message) => Instance.WarningSilent(tag, message);

    public static void InfoSilent(string tag, object? message) => Instance.InfoSilent(tag, message);

    public static void AnySilent(string tag, object? message) => Instance.AnySilent(tag, message);

    public static void CriticalError(string tag, object? message) => Instance.CriticalError(tag, message);
}
