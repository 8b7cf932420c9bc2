using System.Numerics;
using DailyCalendar._Scripts;
using Lumo;
using static CalendarRun;

/// <summary>From the tutorial through the calendar to a star, which reaches the month's first box.</summary>
internal sealed class CalendarVisit : Visit
{
    protected override DateTime Time => March14;

    protected override void Prepare(string folder)
    {
        PlayerPrefsManager.SetDailyMetaMenuTutorial(0);
        Played(3, 2026, "0220012");
    }

    protected override void Go()
    {
        OpenByTutorial();
        WinStar();
        Tap(static () => Top<DailyMetaEndGamePopup>()?.laterButton.Node, "Later");
        Until(static () => AtRest && Month.calendarGroup.progGifts[0].Ready, "the star to reach the box");
        Photograph("star");
        Tap(static () => Month.calendarGroup.progGifts[0].Node, "the box");
        Until(static () => Top<GiftPop>()?.collectButton.Node is { Active: true, Alpha: 1 }, "the box to open");
        Photograph("box");
        Tap(static () => Top<GiftPop>()?.collectButton.Node, "Collect");
        Until(static () => AtRest && Month.monthClass!.IsBoxOpened(0), "the prizes");
        DragToMonthBefore();
    }

    private void OpenByTutorial()
    {
        Until(static () => Top<DailyMetaTutorialPopupScript>() is { animator.Playing: false }, "the tutorial");
        Photograph("tutorial");
        Tap(static () => LumoMainMenuComponentHolder.instance!.dailyButton.Node, "the daily button");
        Until(static () => AtRest, "the calendar");
        Tap(static () => PlayButton, "Play");
    }

    private void WinStar()
    {
        Tap(static () => Choice?.button1.Node, "a category");
        SwipeAnswer();
        Photograph("game");
        SolveLevel();
        Until(static () => Top<DailyMetaEndGamePopup>() is { animator.Playing: false }, "the congratulation");
        Photograph("congratulation");
    }

    private void DragToMonthBefore()
    {
        var way = Ask(static () => Look.RightToLeft) ? -1 : 1;
        // On a busy machine a drag may arrive too slowly, and springs back.
        for (var tries = 0; tries < 10 && Ask(static () => Month.monthClass!.month) == 3; tries++)
        {
            Mouse.Drag([.. Enumerable.Range(-4, 9).Select(step => new Vector2(270 + 50 * step * way, 500))], step: 0.01f);
            Pause(0.5f);
            Until(static () => AtRest, "the months to rest");
        }
        Until(static () => Month.monthClass!.month == 2, "February");
        Photograph("february");
    }
}
