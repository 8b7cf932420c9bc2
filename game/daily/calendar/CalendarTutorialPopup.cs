/*
 * Shows a single message with one button that closes it; OpenPopup and Close play the two named
 * clips that Make receives.
 */
using Lumo;

namespace DailyCalendar._Scripts;

/// <summary>Says, over the calendar, that missed days can still be played.</summary>
public sealed class CalendarTutorialPopup : Popup
{
    private readonly BrioText infoText = new(Look.Body.In(Look.SecondInk), LanguageScript.DailyPuzzleMissedText);

    protected override void OnBuild()
    {
        Make("spiral-calendar", new(Look.Title, LanguageScript.DailyPuzzleText), infoText, "CalendarDailyTutorial", "DailyTutorialClosing")
            .Add(Button(158, 284, new(Look.Primary.Flat(), Close) { Text = LanguageScript.GotIt }));
    }

    public void OpenPopup()
    {
        // Saved on opening, not on closing, so the hint counts as seen even if the game ends while
        // it is up.
        PlayerPrefsManager.SetDailyMetaCalendarTutorial(1);
        Appear("CalendarDailyTutorial", SoundManager.instance.SlideIn);
    }

    public override void Close()
    {
        // A refusal ends the call here, before any sound or routine starts.
        if (!BeginClosing()) return;
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("DailyTutorialClosing"));
    }
}
