using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;

namespace Brio.Tavik.Tools.Internal;

/// <summary>For stores that don't ask inside the game: the callback is never called.</summary>
public sealed class InAppRatingPlaceholder : BaseInAppRating
{
    public override void Request(Action<bool>? callback) => Log.Info(Tag.RATING, "Requested to show in-app rating.");
}
