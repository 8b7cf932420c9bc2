using Lumo;

/// <summary>Where a device with a faster way to its loudspeaker would prepare it; the mixer needs nothing of the kind.</summary>
public sealed class NativeAudioManager : Component
{
    public void InitializeAudio() { }
}
