/*
 * Sets up the attribution service's host, sends sampled events to it and hands its report on an
 * install's origin to listeners. Init chooses the host and puts an AttributionRelay on the stage,
 * which starts the service and later calls SetConversionData. Events go out directly, without a
 * queue like the one in Analytics.
 */
using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>The service that knows which campaign an install came from; it gets milestones and purchases.</summary>
public static class Attribution
{
    /// <summary>
    /// Marks that "af_id_set" has been logged, so it is reported once and not at each start.
    /// </summary>
    private const string IdSetKey = "QEL.Attributor.IdSet";

    private static Action<ConversionData>? _OnConversionDataReceived;
    private static ConversionData _ConversionData;
    /// <summary>
    /// Tells a report whose parts are all null from no report at all, which _ConversionData alone
    /// could not.
    /// </summary>
    private static bool _ReceivedConversionData;

    public static void Init()
    {
        // Values from the last successful fetch are used at once only if this same app version
        // fetched them; otherwise the standard host serves until a fetch succeeds.
        if (RemoteConfigManager.LastSuccessfulFetchVersion == Services.Device.AppVersion) CheckHostData();
        else SetHost(new());
        RemoteConfigManager.AddFetchListener(OnFetched);
        Stage.Keep(new Node(typeof(AttributionRelay).FullName!) { new AttributionRelay() });

        var id = GetInstallID();
        // While the id is empty nothing is marked, so a later start tries again.
        if (id != "" && !Preferences.Has(IdSetKey))
        {
            Analytics.LogEvent("af_id_set", new EventParam("id", id));
            Preferences.SetInt(IdSetKey, 1);
        }
        Analytics.SetUserProperty("af_id", id);
    }

    /// <summary>The service's id of this install; may be empty.</summary>
    public static string GetInstallID() => Services.Attribution.InstallId;

    /// <summary>Takes the host from the remote values, if they name one.</summary>
    public static void CheckHostData()
    {
        if (RemoteConfigManager.GetJsonClass<AttributionHostData>(RC.QEL_attribution_host, null) is not { } host) return;
        // With both parts empty the host stays as it is; one of them is enough to change it.
        if (host.Name == "" && host.Prefix == "") return;
        try
        {
            SetHost(host);
        }
        catch (Exception error)
        {
            Log.Error(Tag.DATA, $"The attribution host can't be {host.Prefix} {host.Name}: {error.Message}");
            // A host that the service refuses with an exception is replaced by the standard one,
            // so a bad remote value doesn't stop the start.
            SetHost(new());
        }
    }

    /// <summary>The listener is called with where the install came from, once that is known.</summary>
    public static void AddConversionListener(Action<ConversionData> listener)
    {
        // Once the report is in, the listener is called on the spot and not kept. Either way it
        // hears the report once.
        if (_ReceivedConversionData) listener.SafeInvoke(_ConversionData);
        else _OnConversionDataReceived += listener;
    }

    public static void RemoveConversionListener(Action<ConversionData> listener) => _OnConversionDataReceived -= listener;

    /// <summary>Takes the service's report; only the first one of a run counts.</summary>
    public static void SetConversionData(Dictionary<string, object?>? data)
    {
        // Null doesn't count as a report, so a later one with data is still taken.
        if (data is null || _ReceivedConversionData) return;
        _ReceivedConversionData = true;
        // A missing key and a null value both give null.
        string? Text(string key) => data.GetValueOrDefault(key) is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;
        _ConversionData = new(Text("af_referrer_uid"), Text("campaign"), Text("media_source"), Text("af_siteid"));
        // The flag and the data are set before this call, so a listener added from within a
        // callback gets its answer at once.
        _OnConversionDataReceived.SafeInvoke(_ConversionData);
        _OnConversionDataReceived = null;
    }

    public static void LogEvent(string name, params EventParam[] parameters)
    {
        if (!EventRate.CheckAttributorEvent(name))
        {
            Log.InfoSilent(Tag.DATA, $"Skipped logging af event {name} because of log rate cap.");
            return;
        }
        if (parameters.Length == 0) Log.Info(Tag.IAP, "AF event is logged: " + name);
        else if (Log.CompareLevel(LogLevel.Info)) Log.Info(Tag.DATA, $"AF event is logged: {name} ({TavikJson.Serialize(parameters)})");
        if (Services.Device.IsDevelopmentBuild) return;
        // The keys of one event have to differ, since ToDictionary throws on a repeated one. A
        // null value is sent as an empty string, unlike in Analytics, where it is dropped.
        Services.Attribution.Log(name, parameters.Length == 0 ? null
            : parameters.Select(parameter => parameter.ToAttributorParameter()).ToDictionary(pair => pair.Key, pair => pair.Value ?? ""));
    }

    /// <summary>
    /// The transaction id serves as both receipt and order id, and the quantity is fixed at 1.
    /// </summary>
    public static void LogPurchaseEvent(string transactionId, string productName, float revenue, string currency) =>
        LogEvent("af_purchase", new("af_revenue", revenue), new("af_currency", currency), new("af_content_id", productName),
            new("af_quantity", 1), new("af_receipt_id", transactionId), new("af_order_id", transactionId));

    private static void OnFetched(bool succeeded)
    {
        if (succeeded) CheckHostData();
    }

    private static void SetHost(AttributionHostData host) => Services.Attribution.SetHost(host.Prefix, host.Name);
}
