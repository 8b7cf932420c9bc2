using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Hands the mediation service's events of one format to a handler, while it is connected.</summary>
internal sealed class MediationEvents(IAds.Format format, Action<IAds.Event> handler)
{
    /// <summary>The text of events that have nothing more to say.</summary>
    public const string NoInfo = "no info";

    /// <summary>The service has started.</summary>
    public static event Action? Initialized;

    public static void RaiseInitialized() => Initialized.SafeInvoke();

    /// <summary>What one impression pays; 0 when the service doesn't know.</summary>
    public static double RevenueOf(IAds.Event ad) => Math.Max(0, ad.Revenue);

    /// <summary>What a thousand such impressions pay.</summary>
    public static float EcpmOf(IAds.Event ad) => (float)(RevenueOf(ad) * 1000);

    public void Connect() => Services.Ads.EventReceived += Receive;

    public void Disconnect() => Services.Ads.EventReceived -= Receive;

    private void Receive(IAds.Event ad)
    {
        if (ad.Format == format) handler(ad);
    }
}
