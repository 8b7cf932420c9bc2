using Lumo;

/// <summary>Plays the clip "Loading" of the animator beside it whenever it is shown.</summary>
public sealed class LoadingAnimation : Component
{
    protected override void OnEnable() => Node.Get<Animator>()?.Play("Loading");
}
