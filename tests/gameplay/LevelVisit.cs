using codesubmodule;

/// <summary>From the menu through a level to its end screen.</summary>
internal sealed class LevelVisit : Visit
{
    protected override int Level => 2;

    protected override void Go()
    {
        Play();
        SolveLevel();
        Until(static () => EndGameDPController.instance is { ButtonsShown: true }, "the end screen");
        Photograph("end");
    }
}
