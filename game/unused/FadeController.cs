using Lumo;

/// <summary>Dims the screen behind what is important, and keeps touches from it.</summary>
public sealed class FadeController : SceneSingleton<FadeController>
{
    private const float Dark = 0.3f;
    private const float Time = 0.2f;

    protected override void OnCreate() => instance = this;

    public void fadeIn()
    {
        Node.BlocksTouches = true;
        Movements.instance.startFadeIn(Node, Time, Dark);
        Node.SetAsLastSibling();
    }

    public void fadeOut()
    {
        Node.BlocksTouches = false;
        Movements.instance.startFadeOut(Node, Time, 0);
    }
}
