using Brio.Tavik.Admin;
using Lumo;

/// <summary>For testers: a button that solves the level.</summary>
public sealed class GameAdminPanel : Component
{
    private readonly Node finishGame = new Node("FinishGame", Rect.OnScreenBottom(24, 793, 96, 96))
    {
        new BrioButton(Look.Glass, static () => v2Gameplay.BoardController.instance!.finishGame()) { LineIcon = "check" },
    }.Hidden();

    protected override void OnBuild() => Node.Add(finishGame);

    protected override void OnStart() => finishGame.Active = PlayerPrefsManager.GetHiddenMenu() || SuperUser.IsActive();
}
