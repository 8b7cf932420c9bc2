using Lumo;

/// <summary>Shows testers after how many solved cards a butterfly is gone, and a count of those that were missed.</summary>
public sealed class ConfigDebugger : Component
{
    public static int failDebugger;

    public Label? text;

    protected override void OnUpdate()
    {
        if (text is not null) text.Text = $"{RemoteClasses.instance.butterflyParameters.failCount}/{failDebugger}";
    }
}
