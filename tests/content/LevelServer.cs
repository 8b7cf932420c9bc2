using System.Collections.Specialized;
using System.Net;
using System.Text;
using System.Web;

/// <summary>A level server for tests: it keeps one player's state and misbehaves as it is told.</summary>
public sealed class LevelServer : IDisposable
{
    private readonly WebServer _web;

    /// <summary>What may go wrong with a request.</summary>
    public enum Fault { None, RequestLost, ReplyLost, SaysError, Garbage, Broken }

    public LevelServer() => _web = new(Answer);

    public string Address => _web.Address;

    /// <summary>The last state that was stored; empty before.</summary>
    public NameValueCollection State { get; set; } = [];

    /// <summary>Every request that came, as script and parameters.</summary>
    public List<(string Script, NameValueCollection Parameters)> Requests { get; } = [];

    /// <summary>Decides about the next request's fate.</summary>
    public Func<string, Fault> Next { get; set; } = static _ => Fault.None;

    /// <summary>Answers the scripts that the server itself doesn't know.</summary>
    public Func<string, string> Reply { get; set; } = static _ => "ok";

    public void Dispose() => _web.Dispose();

    private void Answer(HttpListenerContext context)
    {
        var script = Path.GetFileNameWithoutExtension(context.Request.Url!.AbsolutePath);
        var parameters = HttpUtility.ParseQueryString(context.Request.Url.Query);
        lock (Requests) Requests.Add((script, parameters));
        var fault = Next(script);
        if (fault is Fault.None or Fault.ReplyLost && script == "log4") State = parameters;
        if (fault is Fault.RequestLost or Fault.ReplyLost)
        {
            context.Response.Abort();
            return;
        }
        if (fault == Fault.Broken) context.Response.StatusCode = 500;
        var reply = fault switch
        {
            Fault.SaysError => "error",
            Fault.Garbage => "<html>{\"C\": welcome to our hotel</html>",
            _ when script == "getlog4" => Copy(),
            Fault.Broken => "Out of order",
            _ => Reply(script),
        };
        context.Response.Close(Encoding.UTF8.GetBytes(reply), willBlock: false);
    }

    private string Copy() => State["coin"] is null ? "{\"C\":null,\"Ha\":9,\"L\":150}" : $$"""
        {"C":{{State["coin"]}},"Ha":"{{State["hammer"]}}","Hi":{{State["hint"]}},"R":{{State["rocket"]}},"IFC":{{State["invite"]}},"Active":"0","L":{{State["level"]}}}
        """;
}
