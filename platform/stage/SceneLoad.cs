namespace Lumo;

/// <summary>A scene that is on its way.</summary>
public sealed class SceneLoad : IWaitable
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }

    /// <summary>False holds the change of scenes back, for a cover that has to close first.</summary>
    public bool Allowed { get; set; } = true;

    public bool Done { get; internal set; }
}
