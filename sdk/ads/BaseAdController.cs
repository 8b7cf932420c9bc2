using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>What the real controllers of all formats share: the wait for the mediation service, price pacing and the retry of loads.</summary>
public abstract class BaseAdController(AdType adType, string logTag, string waterfallKey) : IAdComponent
{
    private readonly WaterfallTests _waterfallTests = new(waterfallKey, logTag, logsEvents: adType != AdType.Inter);
    private FlowController? _flowController;
    private bool _wanted = true;
    private int _failCount;

    protected bool IsActivated { get; private set; }

    protected AdType AdType => adType;

    /// <summary>The mediation service has started.</summary>
    protected abstract bool InitializedInternal { get; }

    /// <summary>Called once by the manager, after it has made this its component.</summary>
    public virtual void Initialize()
    {
        if (InitializedInternal) OnInitialized();
        else SetInitializationEventInternal(OnInitialized);
    }

    public void Activate()
    {
        _wanted = true;
        if (IsActivated || _flowController is null) return;
        IsActivated = true;
        OnActivated();
    }

    public void Deactivate()
    {
        _wanted = false;
        if (!IsActivated) return;
        IsActivated = false;
        OnDeactivated();
    }

    protected abstract void SetInitializationEventInternal(Action initialized);

    /// <summary>Connects the service's display events to the handlers.</summary>
    protected abstract void SetEventsInternal();

    protected abstract void UnsetEventsInternal();

    /// <summary>Starts loading one ad.</summary>
    protected abstract void RequestInternal();

    protected abstract void SetCeilingInternal(double ecpm);

    protected abstract void SetFloorInternal(double ecpm);

    protected abstract void OnActivated();

    protected abstract void OnDeactivated();

    protected virtual void OnInitialized()
    {
        _flowController = new FlowController(adType, SetCeilingInternal, SetFloorInternal);
        // A placeholder may have taken this controller's place while the service was starting.
        if (_wanted) Activate();
    }

    protected void SendRequest()
    {
        RequestInternal();
        Analytics.LogAdRequestEvent(adType, _flowController!.GetCeilingReferenceECPM());
    }

    protected void RegisterLoad(string adId, string networkName, double revenue, string waterfallName, string waterfallTestName)
    {
        _failCount = 0;
        _flowController!.OnAdLoaded(adId, networkName, revenue);
        _waterfallTests.Report(waterfallName, waterfallTestName);
    }

    /// <summary>A loaded ad is used up: shown, or failed to play.</summary>
    protected void RegisterUse(string adId) => _flowController!.OnAdShown(adId);

    /// <param name="retry">Called after 7, 9, 13, 21, 37 … real seconds, by the failures in a row; null for no retry.</param>
    protected void RegisterLoadFailure(Action? retry)
    {
        _failCount++;
        _flowController!.OnAdFailedToLoad(_failCount);
        if (retry is not null) CoroutineManager.InvokeAfterSecondsRealtime(retry, MathF.Pow(2, _failCount) + 5);
    }

    protected void Trace(string message) => Log.InfoSilent(logTag, message);
}
