namespace Lumo;

/// <summary>A component that a scene places once. Its class sets <see cref="instance"/>: in OnCreate, or in OnBuild if its node begins hidden.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    /// <summary>The running scene's; null in a scene that has none, and once it is destroyed.</summary>
    public static T? instance { get => field.Alive() ? field : null; protected set; }
}
