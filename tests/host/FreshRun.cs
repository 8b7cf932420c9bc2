using System.Reflection;
using System.Text.Json;
using Brio.Tavik.Core;
using Lumo;

/// <summary>
/// Runs a test's body as a fresh start of the program: the game keeps much in statics that live for one run, so the
/// body gets a process of its own. Call it with a static method: <c>FreshRun.Of(Body, 3, "English")</c>.
/// Arguments are whatever JSON can carry. Any logged error fails the test, and so does a run that hangs (<see cref="ChildRun"/>).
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

    /// <summary>With a time limit of its own.</summary>
    internal static void Within(TimeSpan limit, Action body) => Run(body.Method, [], limit);

    private static void Run(MethodInfo body, params object?[] arguments) => Run(body, arguments, ChildRun.UsualLimit);

    private static void Run(MethodInfo body, object?[] arguments, TimeSpan limit)
    {
        if (!body.IsStatic) throw new ArgumentException("The body has to be a static method without captured variables");
        var values = arguments.Select(static value => JsonSerializer.Serialize(value)).ToArray();
        var start = ChildRun.Command(["body", $"{body.MetadataToken}", .. values]);
        start.RedirectStandardError = true;
        // Most runs last a second or two: they are better off without what speeds up a long one.
        start.Environment["DOTNET_TieredPGO"] = start.Environment["DOTNET_gcConcurrent"] = start.Environment["DOTNET_EnableDiagnostics"] = "0";
        start.Environment["DOTNET_EnableWriteXorExecute"] = "0";
        var name = $"{body.DeclaringType}.{body.Name}({string.Join(", ", values)})";
        var (exitCode, faults) = ChildRun.ToEnd(name, start, static run => run.StandardError.ReadToEnd(), limit);
        if (exitCode != 0) throw new Xunit.Sdk.XunitException(faults.Length > 0 ? faults : $"The run ended with {exitCode}");
    }

    /// <summary>The process of one run: calls the body and writes what has failed.</summary>
    internal static int RunBody(int token, string[] arguments)
    {
        Journal.ToConsole = false;
        Journal.Written += static (level, text) =>
        {
            if (level == Journal.Level.Error) Logged.Add(text);
        };
        var body = typeof(FreshRun).Module.ResolveMethod(token)!;
        var values = body.GetParameters().Zip(arguments, static (parameter, json) => JsonSerializer.Deserialize(json, parameter.ParameterType));
        List<string> faults = [];
        try
        {
            body.Invoke(null, [.. values]);
        }
        catch (TargetInvocationException error)
        {
            faults.Add(error.InnerException!.ToString());
        }
        faults.AddRange(Errors.Take(5).Select(static error => "Logged: " + error));
        foreach (var fault in faults) Console.Error.WriteLine(fault);
        return faults.Count == 0 ? 0 : 1;
    }
}
