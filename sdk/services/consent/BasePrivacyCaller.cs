using Lumo;

namespace Brio.Tavik.Privacy;

/// <summary>Lets a popup of the game's own ask for consent: its two buttons give the answer.</summary>
public sealed class BasePrivacyCaller(Button consentButton, Button revokeButton) : Component
{
    protected override void OnCreate()
    {
        consentButton.Click += PrivacyManager.ApplyConsent;
        revokeButton.Click += PrivacyManager.RevokeConsent;
    }
}
