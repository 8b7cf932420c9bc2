using System.Runtime.Loader;

/// <summary>The runtime calls this, by its name, in a game that <see cref="Visit"/> has started.</summary>
internal static class StartupHook
{
    public static void Initialize()
    {
        // The game has its own assemblies; what only the tests need lies beside them.
        var tests = Path.GetDirectoryName(typeof(StartupHook).Assembly.Location)!;
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            Path.Combine(tests, name.Name + ".dll") is var file && File.Exists(file) ? context.LoadFromAssemblyPath(file) : null;
        Visit.Enter();
    }
}
