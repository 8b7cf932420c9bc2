using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Tools;

/// <summary>Lets the store ask the player for a rating without leaving the game.</summary>
public static class InAppRating
{
    private static BaseInAppRating? _instance;

    public static BaseInAppRating Instance => _instance ??= ReflectionHelper.GetServiceInstance<BaseInAppRating>("InAppRating");

    public static void Request(Action<bool>? callback) => Instance.Request(callback);
}
