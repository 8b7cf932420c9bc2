using Lumo;
using v2Gameplay;

/// <summary>Decides at its scene's start in which way this player's boards are laid out.</summary>
public sealed class TestModeInitializer : Component
{
    protected override void OnStart() => TestMode.Decide();
}
