using System.Collections;
using Lumo;

/// <summary>The title above the board: first the set's name, then the level's number.</summary>
public sealed class LevelTitle : Component
{
    public BrioText titleText = null!;

    public bool levelTitleEnable = true;

    /// <summary>A routine: turns the set's name into the level's number.</summary>
    public IEnumerator ChangeTitle(string levelNum)
    {
        Node.Alpha = levelTitleEnable ? 1 : 0;
        yield return Wait.Seconds(1.35f);
        titleText.FadeTo(0, 0.25f).Ease(Ease.InCubic).OnDone(() => titleText.SetText(levelNum));
        yield return Wait.Seconds(0.75f);
        titleText.FadeTo(1, 1);
    }

    /// <summary>Moves it off the screen.</summary>
    public void HideLevelTitle(float animTime) => Node.MoveTo(Position + new System.Numerics.Vector2(0, 1.3f), animTime);
}
