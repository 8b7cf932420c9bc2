using System.Reflection;
using System.Runtime.Loader;
using Brio.Tavik.Core;
using Lumo;

/// <summary>
/// Runs a test's body as a fresh start of the program: the game keeps much in statics that live for one run, so the
/// body gets the game's assemblies loaded anew. Call it with a static method: <c>FreshRun.Of(Body, 3, "English")</c>.
/// Arguments are numbers, texts, dates, enums and arrays of the first three. Any logged error fails the test.
/// </summary>
public static class FreshRun
{
    /// <summary>The Monday on which every run begins unless it says otherwise.</summary>
    public static readonly DateTime Monday = new(2024, 1, 15, 10, 0, 0, DateTimeKind.Utc);

    private static readonly List<string> Logged = [];
    private static readonly List<string> Expected = [];

    /// <summary>The errors that this run has logged and not announced with <see cref="ExpectErrors"/>.</summary>
    public static string[] Errors => [.. Logged.Where(static error => !Expected.Exists(error.Contains)).Distinct()];

    /// <summary>Errors that contain one of these texts are part of what the body tests.</summary>
    public static void ExpectErrors(params string[] texts) => Expected.AddRange(texts);

    /// <summary>Makes a run of the game the same on any day and machine, and lets the SDK log what it catches.</summary>
    /// <param name="utc">When it begins; null keeps a time that the body has set before, or else <see cref="Monday"/>.</param>
    public static void Repeatable(DateTime? utc = null)
    {
        Journal.ToConsole = false;
        if (!Clock.IsSet) Clock.Zone = TimeZoneInfo.Utc;
        if (utc is not null || !Clock.IsSet) Clock.Set(utc ?? Monday);
        if (!Dice.Repeats) Dice.Repeat(1);
    }

    /// <summary>What the SDK catches is logged, and so fails the test. Players have its log switched off.</summary>
    public static void LogSdkErrors() => Log.SetLogRate(LogLevel.Error);

    public static void Of(Action body) => Run(body.Method);

    public static void Of<A>(Action<A> body, A a) => Run(body.Method, a);

    public static void Of<A, B>(Action<A, B> body, A a, B b) => Run(body.Method, a, b);

    public static void Of<A, B, C>(Action<A, B, C> body, A a, B b, C c) => Run(body.Method, a, b, c);

    public static void Of<A, B, C, D>(Action<A, B, C, D> body, A a, B b, C c, D d) => Run(body.Method, a, b, c, d);

    public static void Of<A, B, C, D, E>(Action<A, B, C, D, E> body, A a, B b, C c, D d, E e) => Run(body.Method, a, b, c, d, e);

    private static void Run(MethodInfo body, params object?[] arguments)
    {
        if (!body.IsStatic) throw new ArgumentException("The body has to be a static method without captured variables");
        var context = new Own();
        try
        {
            var module = context.LoadFromAssemblyPath(typeof(FreshRun).Assembly.Location).ManifestModule;
            module.ResolveMethod(((Delegate)Inside).Method.MetadataToken)!.Invoke(null, [module.ResolveMethod(body.MetadataToken), arguments]);
        }
        catch (TargetInvocationException error)
        {
            // xunit knows its own assertion types only by the assemblies that it loaded itself.
            throw new Xunit.Sdk.XunitException(error.InnerException!.Message);
        }
        finally
        {
            context.Unload();
        }
    }

    // Runs among the fresh statics.
    private static void Inside(MethodInfo body, object?[] arguments)
    {
        Journal.Written += static (level, text) =>
        {
            if (level == Journal.Level.Error) Logged.Add(text);
        };
        // The game's enums are other types in here.
        var own = body.GetParameters().Zip(arguments, static (parameter, value) => value is Enum ? Enum.Parse(parameter.ParameterType, value.ToString()!) : value);
        List<string> faults = [];
        try
        {
            body.Invoke(null, [.. own]);
        }
        catch (TargetInvocationException error)
        {
            faults.Add(error.InnerException!.ToString());
        }
        faults.AddRange(Errors.Take(5).Select(static error => "Logged: " + error));
        if (faults.Count > 0) throw new InvalidOperationException(string.Join("\n", faults));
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
