using System.Collections;
using Lumo;

/// <summary>Gives a header the colour of the screen's upper left corner, so that it goes on above what is drawn.</summary>
public sealed class HeaderColorController(Shape headerBG) : Component
{
    protected override void OnStart() => StartRoutine(TakeColour());

    private IEnumerator TakeColour()
    {
        yield return Wait.EndOfFrame;
        headerBG.Fill = Stage.ColourAt(0, 0);
    }
}
