/*
 * Computes the time as a stored reference plus the real seconds since that reference was set. Init
 * must run first and fills the reference from the device. If the developer data asks for it, a
 * coroutine then waits for a network, and a successful, readable reply replaces the reference.
 */
using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>A clock that the player can't turn: the device's time, corrected by a server's when one answers.</summary>
public static class DateTimeAPI
{
    private static DateTime _reference;
    private static TimeSpan _offset;
    private static double _referenceReal;
    private static bool _isServerBased;

    public static bool IsRequesting { get; private set; }

    public static DateTimeData Now
    {
        get
        {
            // A reference of 12:00:00 set at real second 40 and read at second 100 gives 12:01:00.
            var elapsed = TimeSpan.FromSeconds(Clock.RealNow - _referenceReal);
            return new(_reference + elapsed, _offset, elapsed, _isServerBased);
        }
    }

    public static void Init()
    {
        Set(Clock.Now, Clock.Zone.GetUtcOffset(Clock.UtcNow), isServerBased: false);
        if (DeveloperData.Instance.DateTimeAPIAutoRequest) CoroutineManager.Invoke(Request());
    }

    private static IEnumerator Request()
    {
        yield return Wait.Until(static () => ConnectionListener.Reachable);
        IsRequesting = true;
        Services.Country.Lookup(GeoLocation.LookupTime, Take);
    }

    // An answer that can't be read leaves the device's own time.
    private static void Take(ICountryLookup.Reply reply)
    {
        IsRequesting = false;
        if (reply.Status == "success" && BinaryDate.Read(reply.CurrentTime) is { } time)
            Set(time, TimeSpan.FromSeconds(reply.Offset), isServerBased: true);
    }

    /// <summary>
    /// Stores the real-time reading together with the time, so that the elapsed span restarts from
    /// zero.
    /// </summary>
    private static void Set(DateTime time, TimeSpan offset, bool isServerBased) =>
        (_reference, _offset, _isServerBased, _referenceReal) = (time, offset, isServerBased, Clock.RealNow);
}
