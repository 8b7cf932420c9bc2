/*
 * Configures and starts the attribution service in OnStart, passing itself as the receiver of the
 * answers. Attribution.Init places it on a kept node. Of the answers, only conversion data goes
 * further, to Attribution.SetConversionData; the others are just written to the service's log.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData.Internal;

/// <summary>Starts the attribution service on the first frame and hears its answers.</summary>
public sealed class AttributionRelay : Component, IAttributionReceiver
{
    private static IAttributionService Service => Services.Attribution;

    protected override void OnStart()
    {
        // Debug mode, keys and the store mark are all handed over before Start.
        Service.SetDebug(SuperUser.IsActive());
        Service.Init(TavikData.Instance.AttributorDevKey, TavikData.Instance.AppleAppId, this);
        if (NativeData.InstallSource is var store and not (Store.AppStore or Store.PlayStore))
            Service.MarkOutOfStore(store.ToString().ToLowerInvariant());
        Service.Start();
        Service.StartAdRevenue();
    }

    public void OnConversionData(string text)
    {
        Service.WriteLog(nameof(OnConversionData), text);
        // The raw text is turned into a map by the service itself; Attribution ignores a null map
        // and any report after the first.
        Attribution.SetConversionData(Service.ToMap(text));
    }

    public void OnConversionDataFailed(string error) => Service.WriteLog(nameof(OnConversionDataFailed), error);

    public void OnAppOpened(string text) => Service.WriteLog(nameof(OnAppOpened), text);

    public void OnAppOpenedFailed(string error) => Service.WriteLog(nameof(OnAppOpenedFailed), error);
}
