using Lumo;

/// <summary>Makes a progress bar smaller on screens narrower than 9:16.</summary>
public sealed class ProgressBarScaler : Component
{
    protected override void OnStart() => Node.Size *= NarrowScreenScript.GetRatio();
}
