namespace Lumo;

/// <summary>A bundle that is on its way; it ends on the main thread, at a frame's start.</summary>
public sealed class BundleRequest : IWaitable
{
    private volatile float _progress;

    internal BundleRequest() { }

    public bool Done { get; private set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get => Done ? 1 : _progress; internal set => _progress = value; }

    /// <summary>The bundle, or none while it comes and when it failed.</summary>
    public Bundle? Bundle { get; private set; }

    public string Error { get; private set; } = "";

    internal void End(Bundle? bundle, string error) => (Bundle, Error, Done) = (bundle, error, true);
}
