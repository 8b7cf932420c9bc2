using Brio.Tavik.Privacy;
using Lumo;

/// <summary>Asks for the player's consent, if need be, on scenes that can be reached without the loader.</summary>
public sealed class GDPRConsentPopup : Component
{
    protected override void OnCreate() => PrivacyManager.AskConsentAsync();
}
