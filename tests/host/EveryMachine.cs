using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Makes a test run the same on every machine.</summary>
internal static class EveryMachine
{
    [ModuleInitializer]
    internal static void Prepare()
    {
        // Tests that wait for an answer hold a thread each; without some to spare, the answers themselves would wait for seconds.
        ThreadPool.SetMinThreads(100, 100);
        // As the program does: numbers read the same in every country.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        Lumo.Desktop.HasNetwork = static () => true;
        TestValues.Use();
    }
}
