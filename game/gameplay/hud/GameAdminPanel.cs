using Brio.Tavik.Admin;
using Lumo;

/// <summary>For testers: a button that solves the level, and the frame rate.</summary>
public sealed class GameAdminPanel : Component
{
    private readonly Node finishGame = new Node("FinishGame", Rect.Left(52))
    {
        new BrioButton(Look.Glass, static () => v2Gameplay.BoardController.instance!.finishGame()) { LineIcon = "check" },
    }.Hidden();

    protected override void OnBuild() => Node.Add(new Node("Testers", LevelPlaces.Testers)
    {
        finishGame,
        new Node("FrameRate", Rect.Right(96)) { new Label(Look.Body.At(24).In(Look.White)), new FPSCalculator() },
    });

    protected override void OnStart() => finishGame.Active = PlayerPrefsManager.GetHiddenMenu() || SuperUser.IsActive();
}
