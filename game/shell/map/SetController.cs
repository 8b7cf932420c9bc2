using Lumo;

/// <summary>The screen of a finished set: a dot for each level, to play it again.</summary>
public sealed class SetController : Component
{
    public static SetController? instance;

    protected override void OnCreate() => instance = this;
}
