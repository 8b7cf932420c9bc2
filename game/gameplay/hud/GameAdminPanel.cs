/*
 * Puts a row of tester controls into the level: two buttons built hidden and revealed together at
 * start, and a frame rate that this class never hides.
 */
using Brio.Tavik.Admin;
using Lumo;

/// <summary>For testers: a button that solves the level, one that opens the older shop panel, and the frame rate.</summary>
public sealed class GameAdminPanel : Component
{
    /// <summary>
    /// The board is looked up at the tap, so it need not exist yet when this field is initialised.
    /// </summary>
    private readonly Node finishGame = new Node("FinishGame", Rect.Left(52))
    {
        new BrioButton(Look.Glass, static () => v2Gameplay.BoardController.instance!.finishGame()) { LineIcon = "check" },
    }.Hidden();

    private readonly Node olderShop = new Node("OlderShop", Rect.Left(52).Moved(60, 0))
    {
        new BrioButton(Look.Glass, static () => ShopScript.instance!.OpenShop(ShopScript.FadeTime, logClosest: true)) { Icon = "shopping-bags" },
    }.Hidden();

    protected override void OnBuild() => Node.Add(new Node("Testers", LevelPlaces.Testers)
    {
        finishGame,
        olderShop,
        new Node("FrameRate", Rect.Right(96)) { new Label(Look.Body.At(24).In(Look.White)), new FPSCalculator() },
    });

    /// <summary>
    /// Either check suffices; both buttons get the one result, read only at start.
    /// </summary>
    protected override void OnStart() => finishGame.Active = olderShop.Active = PlayerPrefsManager.GetHiddenMenu() || SuperUser.IsActive();
}
