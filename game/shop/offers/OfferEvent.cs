/*
 * Turns a purchase result into "purchased", or "attempted" for anything else, and logs it. The
 * string overload takes other words, such as the starter pack's "declined".
 */
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;

/// <summary>The analytics events for the outcome of an offer.</summary>
internal static class OfferEvent
{
    public static string Status(IAPAttemptResult result) => result == IAPAttemptResult.Succeeded ? "purchased" : "attempted";

    public static void Log(string offer, string place, IAPAttemptResult result) => Log(offer, place, Status(result));

    public static void Log(string offer, string place, string status) => Analytics.LogEvent(offer, new("place", place), new("status", status));
}
