using System.Diagnostics;
using Lumo;
using Xunit;

/// <summary>For what another thread answers: a web server, a file that is read, a second start.</summary>
internal static class RealTime
{
    private const int TimeoutSeconds = 60;

    /// <summary>Lets frames of so many virtual seconds pass until the condition holds, and fails if it never does.</summary>
    public static void Until(Func<bool> condition, float step = 0.01f)
    {
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(watch.Elapsed.TotalSeconds < TimeoutSeconds, "What was waited for doesn't come");
            Stage.Frame(step);
            Thread.Sleep(2);
        }
    }
}
