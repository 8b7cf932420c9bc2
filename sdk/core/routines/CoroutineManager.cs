using System.Collections;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>Runs the routines of services that have no scene object of their own; they outlive every scene.</summary>
public sealed class CoroutineManager : Kept<CoroutineManager>
{
    public static CoroutineManager Instance => instance;

    public static Routine Invoke(IEnumerator routine) => Instance.StartRoutine(routine);

    public static void Stop(Routine routine) => routine.Stop();

    /// <summary>Calls an action after seconds of game time, in a later frame at the earliest.</summary>
    public static Routine InvokeAfterSeconds(Action? action, float seconds) => Invoke(After(Wait.Seconds(seconds), action));

    /// <summary>Calls an action after seconds of real time, in a later frame at the earliest.</summary>
    public static Routine InvokeAfterSecondsRealtime(Action? action, float seconds) => Invoke(After(Wait.RealSeconds(seconds), action));

    public static Routine InvokeAfterSeconds<T>(Action<T>? action, T value, float seconds) =>
        InvokeAfterSeconds(() => action?.Invoke(value), seconds);

    public static Routine InvokeAfterSecondsRealtime<T>(Action<T>? action, T value, float seconds) =>
        InvokeAfterSecondsRealtime(() => action?.Invoke(value), seconds);

    /// <summary>Calls an action once there is a network.</summary>
    public static Routine InvokeAfterConnection(Action? action) => Invoke(After(Wait.Until(static () => ConnectionListener.Reachable), action));

    /// <summary>Asks a web address for a text; the callback gets an empty one when that fails.</summary>
    public static Routine SendWebRequest(string address, Action<string>? callback, int timeout) => Invoke(Ask(Web.Get(address, timeout), callback));

    private static IEnumerator Ask(WebRequest request, Action<string>? callback)
    {
        yield return request;
        callback.SafeInvoke(request.Text);
    }

    private static IEnumerator After(Wait wait, Action? action)
    {
        yield return wait;
        action?.Invoke();
    }
}
