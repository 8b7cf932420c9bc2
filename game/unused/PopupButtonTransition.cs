/*
 * When the component starts, two sequences run side by side from the same pause, one shrinking the
 * current button away and one growing its replacement.
 */
using Lumo;

/// <summary>One button swells and goes, and another one takes its place.</summary>
public sealed class PopupButtonTransition(Node currentButton, Node targetButton) : Component
{
    private const float Pause = 0.3f, Short = 0.25f, Long = 0.5f, FadeTime = 0.2f, Swollen = 1.05f;

    protected override void OnStart()
    {
        targetButton.Active = true;
        (targetButton.Scale, targetButton.Alpha) = (default, 0);
        new Sequence(currentButton)
            .At(Pause, currentButton.ScaleTo(Swollen, Short))
            .At(Pause + Short, currentButton.ScaleTo(0, Long))
            .At(Pause + Short, currentButton.FadeTo(0, FadeTime));
        // Both scale tracks end together at 1.05: 0.3 + 0.25 + 0.5 above, 0.3 + 0.5 + 0.25 here.
        new Sequence(targetButton)
            .At(Pause, targetButton.ScaleTo(Swollen, Long))
            .At(Pause + Long, targetButton.ScaleTo(1, Short))
            .At(Pause + Long, targetButton.FadeTo(1, FadeTime));
    }
}
