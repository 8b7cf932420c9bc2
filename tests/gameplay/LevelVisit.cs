/*
 * Plays level 2, goes on by the end screen's Next button, solves the following level and
 * photographs its end screen.
 */
using codesubmodule;

/// <summary>From the menu through two levels.</summary>
internal sealed class LevelVisit : Visit
{
    protected override int Level => 2;

    protected override void Go()
    {
        Play();
        ReachEndScreen();
        Tap(static () => EndGameDPController.instance!.Node.Find("Next"), "the way to the next level");
        ReachEndScreen();
        Photograph("end");
    }

    /// <summary>
    /// Waits for the buttons, because Next is tapped right afterwards.
    /// </summary>
    private void ReachEndScreen()
    {
        SolveLevel();
        Until(static () => EndGameDPController.instance is { ButtonsShown: true }, "the end screen");
    }
}
