using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>What consent needs of the platform: the advertising id, the rules of the place and the popup.</summary>
public abstract class BasePrivacyManager
{
    /// <summary>The European Union, the United Kingdom under both its codes, Iceland, Norway, Liechtenstein and Brazil.</summary>
    public static readonly HashSet<string> GDPRCountries =
    [
        "AT", "BE", "BG", "HR", "CY", "CZ", "DK", "EE", "FI", "FR", "DE", "GR", "HU", "IE", "IT", "LV", "LT", "LU", "MT", "NL",
        "PL", "PT", "RO", "SK", "SI", "ES", "SE", "GB", "IS", "NO", "LI", "UK", "BR",
    ];

    /// <summary>The popup that is open, or null.</summary>
    public static Node? PrivacyPanel { get; private set; }

    public virtual bool IsGDPRApplicable(LocationData location) =>
        GDPRCountries.Contains(location.CountryCode) || location is { CountryCode: "US", Region: "CA" };

    /// <summary>Calls back with the advertising id, whether tracking is allowed, and an error text.</summary>
    public abstract void GetAdIdAsync(Action<string, bool, string> callback);

    /// <summary>
    /// True until the player has answered. A "no" is remembered: the choices start unticked, so asking again at every
    /// start would wear people down. After a "yes" the advertising id decides.
    /// </summary>
    public virtual bool? ConsentShouldBeRequested() => PrivacyManager.GetStatus() switch
    {
        ConsentStatus.Unknown => true,
        ConsentStatus.Consented => null,
        _ => false,
    };

    public virtual void OpenPopup()
    {
        if (PrivacyPanel.Alive()) return;
        PrivacyPanel = DeveloperData.Instance.CustomPrivacyPrefab?.Invoke() ?? DefaultPrivacyPopup.Build();
        UIElements.Show(PrivacyPanel);
    }

    public virtual void ClosePopup()
    {
        if (PrivacyPanel.Alive()) CoroutineManager.InvokeAfterSecondsRealtime(PrivacyPanel.Destroy, 0);
        PrivacyPanel = null;
    }

    /// <summary>Runs before the question is decided.</summary>
    public virtual IEnumerator PreConsentOptIn()
    {
        yield break;
    }
}
