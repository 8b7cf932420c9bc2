/*
 * Turns a rating request into a visit to the store page, unless the flag from
 * ServiceSettings.Answer or a missing page rules that out.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>A desktop is rated on the game's store page.</summary>
public sealed class InAppRatingDesktop : BaseInAppRating
{
    public override void Request(Action<bool>? callback) => ServiceSettings.Answer("rating", fails =>
    {
        var opens = !fails && StorePage.Exists;
        if (opens) Services.Store.OpenPage();
        else Log.Error(Tag.RATING, "Error requesting review status: " + (fails ? "Failed" : "NoStorePage"));
        // True means that the page was opened, not that a rating was given.
        callback.SafeInvoke(opens);
    });
}
