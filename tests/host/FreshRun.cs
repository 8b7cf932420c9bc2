using System.Reflection;
using System.Runtime.Loader;

/// <summary>
/// Runs a test's body as a fresh start of the program: the game keeps much in statics that live for one run, so the
/// body gets the game's assemblies loaded anew. Call it with a static method: <c>FreshRun.Of(Body)</c>.
/// </summary>
public static class FreshRun
{
    public static void Of(Action body, params string[] arguments) => Run(body.Method, null);

    public static void Of(Action<string> body, string argument) => Run(body.Method, [argument]);

    private static void Run(MethodInfo body, object?[]? arguments)
    {
        if (!body.IsStatic) throw new ArgumentException("The body has to be a static method without captured variables");
        var context = new Own();
        try
        {
            var type = context.LoadFromAssemblyPath(body.DeclaringType!.Assembly.Location).GetType(body.DeclaringType.FullName!)!;
            var twin = type.GetMethod(body.Name, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)!;
            try
            {
                twin.Invoke(null, arguments);
            }
            catch (TargetInvocationException error)
            {
                // xunit knows its own assertion types only by the assemblies that it loaded itself.
                throw new Xunit.Sdk.XunitException(error.InnerException!.ToString());
            }
        }
        finally
        {
            context.Unload();
        }
    }

    private sealed class Own() : AssemblyLoadContext("run", isCollectible: true)
    {
        private static readonly string Folder = Path.GetDirectoryName(typeof(FreshRun).Assembly.Location)!;

        protected override Assembly? Load(AssemblyName name)
        {
            // Only what is ours has statics of a run; the rest is shared.
            if (name.Name is not { } own || !(own.StartsWith("Lumo") || own == "LumoZelta")) return null;
            return LoadFromAssemblyPath(Path.Combine(Folder, own + ".dll"));
        }
    }
}
