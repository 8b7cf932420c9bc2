using System.Collections;
using Brio.Tavik.Core.Internal;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Asks the header-bidding partner for a format's one bid. Loads don't wait for it.</summary>
public static class HeaderBidding
{
    /// <param name="slot">The format's slot at the partner; without one, no bid is asked for.</param>
    /// <param name="tries">How often to wait for the partner's start (0, 1, 3, 7 … seconds) before asking anyway.</param>
    /// <param name="request">Called with the slot.</param>
    public static void AmazonRequest(BaseAmazonInterpreter partner, string slot, int tries, Action<string> request)
    {
        if (!string.IsNullOrEmpty(slot)) CoroutineManager.Invoke(WaitAndRequest());

        IEnumerator WaitAndRequest()
        {
            for (var tryCount = 0; !partner.IsInitialized() && tryCount < tries; tryCount++) yield return Wait.RealSeconds((1 << tryCount) - 1);
            request(slot);
        }
    }
}
