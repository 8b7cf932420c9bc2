using Brio.Tavik.Admin;
using Lumo;

/// <summary>For testers: a button that solves the level, and the frame rate.</summary>
public sealed class GameAdminPanel : Component
{
    private readonly Node finishGame = new Node("FinishGame", Rect.OnScreenBottom(24, 793, 96, 96))
    {
        new BrioButton(Look.Glass, static () => v2Gameplay.BoardController.instance!.finishGame()) { LineIcon = "check" },
    }.Hidden();

    protected override void OnBuild()
    {
        Node.Add(finishGame);
        Node.Add(new Node("FrameRate", Rect.OnScreenBottom(24, 757, 96, 30)) { new Label(Look.Body.At(24).In(Look.White)), new FPSCalculator() });
    }

    protected override void OnStart() => finishGame.Active = PlayerPrefsManager.GetHiddenMenu() || SuperUser.IsActive();
}
