using System.Runtime.CompilerServices;

/// <summary>
/// Tests that wait for an answer hold a thread each; without some to spare, the answers themselves would wait for seconds.
/// </summary>
internal static class Threads
{
    [ModuleInitializer]
    internal static void Spare() => ThreadPool.SetMinThreads(100, 100);
}
