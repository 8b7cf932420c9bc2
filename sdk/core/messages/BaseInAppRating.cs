namespace Brio.Tavik.Tools.Internal;

/// <summary>How the platform's store asks for a rating.</summary>
public abstract class BaseInAppRating
{
    /// <summary>The callback gets whether the store has asked.</summary>
    public abstract void Request(Action<bool>? callback);
}
