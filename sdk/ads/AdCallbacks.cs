/*
 * Keeps a pair of listener lists for each ad event, one bound to the scene and one that lasts, and
 * passes the event on to both. Code within the assembly reports through the internal Raise
 * methods, which call the scene's listeners first and the persistent ones after them. Screen
 * changes of interstitials and rewarded ads also update one shared flag, while loads leave it
 * alone. Nothing is replayed, so a listener hears only what is raised after it was added.
 */
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Monetization;

/// <summary>
/// Tells the rest of the program that a full-screen ad has come or gone, or has loaded (with its revenue). Listeners that
/// aren't persistent are dropped when the scene ends.
/// </summary>
public static class AdCallbacks
{
    private static Action<bool>? OnInterstitialScreenStateChanged;
    private static Action<bool>? OnInterstitialScreenStateChangedPersistent;
    private static Action<bool>? OnRewardedAdScreenStateChanged;
    private static Action<bool>? OnRewardedAdScreenStateChangedPersistent;
    private static Action<float>? OnRewardedAdLoaded;
    private static Action<float>? OnRewardedAdLoadPersistent;
    private static Action<float>? OnRewardedInterstitialAdLoaded;
    private static Action<float>? OnRewardedInterstitialAdLoadPersistent;

    /// <summary>
    /// Runs before the first use of the class, so the hook is in place before a listener can be
    /// added. The handler ignores its argument: whichever scene is unloaded, the lists are cleared.
    /// </summary>
    static AdCallbacks() => Scenes.Unloaded += static _ =>
    {
        // Dropping these lists keeps delegates from holding on to, or calling into, objects of a
        // scene that is gone. The persistent fields must stay out of this.
        OnInterstitialScreenStateChanged = OnRewardedAdScreenStateChanged = null;
        OnRewardedAdLoaded = OnRewardedInterstitialAdLoaded = null;
    };

    /// <summary>An interstitial or a rewarded ad covers the screen.</summary>
    internal static bool FullscreenAdOnScreen { get; private set; }

    public static void AddInterstitialScreenStateListener(Action<bool> listener) => OnInterstitialScreenStateChanged += listener;

    /// <summary>
    /// Does nothing once a scene change has emptied the list, since removing from a null delegate
    /// gives null. Pass the delegate that was added: a second lambda with the same text isn't
    /// guaranteed to match.
    /// </summary>
    public static void RemoveInterstitialScreenStateListener(Action<bool> listener) => OnInterstitialScreenStateChanged -= listener;

    public static void AddPersistentInterstitialScreenStateListener(Action<bool> listener) => OnInterstitialScreenStateChangedPersistent += listener;

    /// <summary>
    /// Needed by an owner that goes away before the run ends, as nothing else here takes its
    /// listener out.
    /// </summary>
    public static void RemovePersistentInterstitialScreenStateListener(Action<bool> listener) => OnInterstitialScreenStateChangedPersistent -= listener;

    public static void AddRewardedAdScreenStateListener(Action<bool> listener) => OnRewardedAdScreenStateChanged += listener;

    public static void RemoveRewardedAdScreenStateListener(Action<bool> listener) => OnRewardedAdScreenStateChanged -= listener;

    public static void AddPersistentRewardedAdScreenStateListener(Action<bool> listener) => OnRewardedAdScreenStateChangedPersistent += listener;

    public static void RemovePersistentRewardedAdScreenStateListener(Action<bool> listener) => OnRewardedAdScreenStateChangedPersistent -= listener;

    public static void AddRewardedAdLoadListener(Action<float> listener) => OnRewardedAdLoaded += listener;

    public static void RemoveRewardedAdLoadListener(Action<float> listener) => OnRewardedAdLoaded -= listener;

    public static void AddPersistentRewardedAdLoadListener(Action<float> listener) => OnRewardedAdLoadPersistent += listener;

    public static void RemovePersistentRewardedAdLoadListener(Action<float> listener) => OnRewardedAdLoadPersistent -= listener;

    public static void AddRewardedInterAdLoadListener(Action<float> listener) => OnRewardedInterstitialAdLoaded += listener;

    public static void RemoveRewardedInterAdLoadListener(Action<float> listener) => OnRewardedInterstitialAdLoaded -= listener;

    public static void AddPersistentRewardedInterAdLoadListener(Action<float> listener) => OnRewardedInterstitialAdLoadPersistent += listener;

    public static void RemovePersistentRewardedInterAdLoadListener(Action<float> listener) => OnRewardedInterstitialAdLoadPersistent -= listener;

    internal static void RaiseInterstitialScreenState(bool onScreen)
    {
        // Set before the listeners are called, so that one that reads the flag gets the new state.
        FullscreenAdOnScreen = onScreen;
        OnInterstitialScreenStateChanged.SafeInvoke(onScreen);
        OnInterstitialScreenStateChangedPersistent.SafeInvoke(onScreen);
    }

    internal static void RaiseRewardedScreenState(bool onScreen)
    {
        FullscreenAdOnScreen = onScreen;
        OnRewardedAdScreenStateChanged.SafeInvoke(onScreen);
        OnRewardedAdScreenStateChangedPersistent.SafeInvoke(onScreen);
    }

    internal static void RaiseRewardedLoaded(float revenue)
    {
        OnRewardedAdLoaded.SafeInvoke(revenue);
        OnRewardedAdLoadPersistent.SafeInvoke(revenue);
    }

    /// <summary>
    /// Rewarded interstitials have lists of their own, so this doesn't reach the listeners for
    /// rewarded ads.
    /// </summary>
    internal static void RaiseRewardedInterLoaded(float revenue)
    {
        OnRewardedInterstitialAdLoaded.SafeInvoke(revenue);
        OnRewardedInterstitialAdLoadPersistent.SafeInvoke(revenue);
    }
}
