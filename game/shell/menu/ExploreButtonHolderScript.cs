using Brio.Tavik.Core;
using Lumo;

namespace codesubmodule;

/// <summary>Shows the way to the level map as players with or without the club have it.</summary>
public sealed class ExploreButtonHolderScript(ExplorerButtonScript exploreButton, ExplorerButtonScript exploreProButton) : Component
{
    public ExplorerButtonScript exploreButton = exploreButton;
    public ExplorerButtonScript exploreProButton = exploreProButton;
    public Animator animator = new();

    /// <summary>The landscapes that change with the club; null on other screens.</summary>
    public ExploreButtonModel? model;

    protected override void OnBuild()
    {
        Node.Add(animator.Clip("ExploreButtonIdleAnim", () => Nod(exploreButton)).Clip("ExploreButtonProIdleAnim", () => Nod(exploreProButton)));
    }

    private static Tween Nod(ExplorerButtonScript button) => button.Node.PunchScale(new(0.06f), 0.7f, 3);

    public void SetExplorerButtonStatus(ExploreButtonModel model)
    {
        this.model = model;
        var club = UserData.HasPro();
        model.proBG.Active = club;
        model.normalBgBack.Active = model.normalBgTop.Active = !club;
        SetExplorerButtonStatusWithoutBG();
        SetAnimatorEnable();
    }

    public void SetExplorerButtonStatusWithoutBG()
    {
        var club = UserData.HasPro();
        exploreButton.Node.Active = !club;
        exploreProButton.Node.Active = club;
    }

    /// <summary>Draws a little attention to the button.</summary>
    public void SetAnimatorEnable() => animator.Play(UserData.HasPro() ? "ExploreButtonProIdleAnim" : "ExploreButtonIdleAnim");
}
