/*
 * Runs each listener of a multicast delegate in its own try block, so that an exception is logged
 * and the rest still run. The overloads only bind the arguments in a lambda and pass the list to
 * Call, which answers with the list less the listeners that threw. SafeInvoke drops that answer;
 * CleanInvoke returns it, and the caller must store it for the removal to last.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Calls the listeners of an event one by one: one that fails is logged, the others are still called.</summary>
public static class ListenerControlExtensions
{
    public static void SafeInvoke(this Action? list) => Call(list, static one => one());

    public static void SafeInvoke<T>(this Action<T>? list, T a) => Call(list, one => one(a));

    public static void SafeInvoke<T1, T2>(this Action<T1, T2>? list, T1 a, T2 b) => Call(list, one => one(a, b));

    public static void SafeInvoke<T1, T2, T3>(this Action<T1, T2, T3>? list, T1 a, T2 b, T3 c) => Call(list, one => one(a, b, c));

    /// <summary>As <see cref="SafeInvoke(Action?)"/>; the answer is the list without those that failed.</summary>
    public static Action? CleanInvoke(this Action? list) => Call(list, static one => one());

    public static Action<T>? CleanInvoke<T>(this Action<T>? list, T a) => Call(list, one => one(a));

    public static Action<T1, T2>? CleanInvoke<T1, T2>(this Action<T1, T2>? list, T1 a, T2 b) => Call(list, one => one(a, b));

    public static Action<T1, T2, T3>? CleanInvoke<T1, T2, T3>(this Action<T1, T2, T3>? list, T1 a, T2 b, T3 c) =>
        Call(list, one => one(a, b, c));

    private static TList? Call<TList>(TList? list, Action<TList> call) where TList : Delegate
    {
        var left = list;
        // A null list gives no passes. Delegates are immutable, so a listener that subscribes or
        // unsubscribes meanwhile doesn't disturb this walk.
        foreach (var listener in Delegate.EnumerateInvocationList(list))
            try
            {
                call(listener);
            }
            catch (Exception error)
            {
                Log.Error(Tag.DATA, $"{listener.Method.Name} method is broken: {error}");
                // Remove answers null once nobody is left.
                left = (TList?)Delegate.Remove(left, listener);
            }
        return left;
    }
}
