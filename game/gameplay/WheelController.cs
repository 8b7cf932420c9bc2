using Lumo;

namespace v2Gameplay;

/// <summary>The letter wheel.</summary>
public sealed class WheelController : Component
{
    public static WheelController? instance;

    protected override void OnCreate() => instance = this;

    /// <summary>Lays the wheel out again.</summary>
    public void RearrangeLetters() { }
}
