namespace Lumo;

/// <summary>A request that is on its way; routines can wait for it. It ends on the main thread, at a frame's start.</summary>
public sealed class WebRequest : IWaitable
{
    internal WebRequest() { }

    public bool Done { get; private set; }

    /// <summary>The reply came, with a good status.</summary>
    public bool Succeeded => Done && Error.Length == 0;

    /// <summary>The reply's text; empty when the request failed.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Why the request failed; empty otherwise. It never holds the address, which may carry an id.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Called once at the end, at once if that is over.</summary>
    public void Then(Action<WebRequest> action)
    {
        if (Done) action(this);
        else _ended += action;
    }

    private Action<WebRequest>? _ended;

    internal void End(string text, string error)
    {
        (Text, Error, Done) = (text, error, true);
        _ended?.Invoke(this);
        _ended = null;
    }
}
