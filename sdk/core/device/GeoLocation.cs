using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>Finds the player's country by the internet address and remembers the last good answer.</summary>
public static class GeoLocation
{
    private const string CountryKey = "QEL.LatestConfidentGeoLocation";
    private const string RegionKey = "QEL.LatestConfidentGeoLocationRegion";
    private const string RefreshKey = "QEL.GeoLocationRefresh";

    /// <summary>Seconds until a look-up is given up. An answer that comes too late for its caller is still good for the next start.</summary>
    internal const float LookupTime = 60;

    private static LocationData? _location;
    private static Action? _answered;

    public static bool IsRequesting { get; private set; }

    /// <summary>The last good answer is less than a week old.</summary>
    public static bool IsFresh() => AnswerYoungerThan(7);

    /// <summary>The last good answer is less than 30 days old.</summary>
    public static bool IsConfident() => AnswerYoungerThan(30);

    /// <summary>Calls back with the location: at once if it is known, else when the look-up ends or the seconds are over.</summary>
    public static void RequestCountryCodeAsync(Action<LocationData>? callback, float timeout)
    {
        if (!IsRequesting)
        {
            if (Known() is { } known)
            {
                callback.SafeInvoke(known);
                return;
            }
            IsRequesting = true;
            Services.Country.Lookup(LookupTime, Take);
        }
        var called = false;
        _answered += CallBack;
        CoroutineManager.InvokeAfterSecondsRealtime(CallBack, timeout);

        void CallBack()
        {
            if (!called) callback.SafeInvoke(GetLocationData());
            called = true;
        }
    }

    /// <summary>The best guess of this moment; without an answer it is the device's region.</summary>
    public static LocationData GetLocationData() => Known() ?? new(PreciseLocale.GetRegion(), "", IsIPBased: false);

    private static LocationData? Known() =>
        _location ??= IsFresh() ? new(Preferences.GetString(CountryKey, "TR"), Preferences.GetString(RegionKey), IsIPBased: true) : null;

    private static void Take(ICountryLookup.Reply reply)
    {
        IsRequesting = false;
        if (reply.Status == "success")
        {
            _location = new(reply.CountryCode, reply.Region, IsIPBased: true);
            Preferences.SetString(CountryKey, reply.CountryCode);
            Preferences.SetString(RegionKey, reply.Region);
            Preferences.SetString(RefreshKey, BinaryDate.Write(Clock.UtcNow.ToLocalTime()));
        }
        var answered = _answered;
        _answered = null;
        answered.SafeInvoke();
    }

    private static bool AnswerYoungerThan(int days) =>
        BinaryDate.Read(Preferences.GetString(RefreshKey, "0")) is { } time && Clock.UtcNow - time.ToUniversalTime() < TimeSpan.FromDays(days);
}
