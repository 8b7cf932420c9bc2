using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>The title above the board: first the set's name alone, then the level's number below it.</summary>
public sealed class LevelTitle : Component
{
    private readonly BrioText _setName = new(new(25, false, Look.White)) { MaxLines = 1 };

    public readonly BrioText titleText = new(new(36, true, Look.White)) { MaxLines = 1 };

    public bool levelTitleEnable = true;

    protected override void OnBuild()
    {
        Node.Add(new Node("SetName", Rect.Top(30).Moved(0, -2)) { _setName });
        Node.Add(new Node("Title", Rect.Bottom(42).Moved(0, 2)) { titleText });
        _setName.Colour = Look.White.Faded(0);
    }

    /// <summary>A routine: the set's name moves up and makes room for the level's number.</summary>
    public IEnumerator ChangeTitle(string levelNum)
    {
        Node.Alpha = levelTitleEnable ? 1 : 0;
        yield return Wait.Seconds(1.35f);
        _setName.SetText(titleText.text);
        titleText.FadeTo(0, 0.25f).Ease(Ease.InCubic).OnDone(() => titleText.SetText(levelNum));
        yield return Wait.Seconds(0.75f);
        _setName.FadeTo(0.95f, 1);
        titleText.FadeTo(1, 1);
    }

    /// <summary>Moves it off the screen.</summary>
    public void HideLevelTitle(float animTime) => Node.MoveAnchoredTo(Node.AnchoredPosition + new Vector2(0, 1.3f * Stage.UnitsPerWorld), animTime);
}
