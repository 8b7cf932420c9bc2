/*
 * Shows today's date on a calendar leaf and, 0.2 seconds after a tap, opens the menu scene with a
 * flag set for the way to the calendar.
 */
using codesubmodule;
using Lumo;

/// <summary>A level's button with today's date, which leads to the calendar.</summary>
public sealed class DailyReminderButtonController : Component
{
    private readonly CalendarButtonScript _leaf = new();

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.OnScene.Face, Node.SizeDelta.X * Look.SquareRadius));
        Node.Add(CalendarParts.Leaf(Rect.Centre(68, 68), _leaf));
        Node.Add(new BrioButton(OnButtonClick));
    }

    protected override void OnCreate() => _leaf.Show(CalendarDay.Today);

    public void OnButtonClick() => Invoke(static () =>
    {
        // Static and set before the scene opens, so the menu can read it there.
        MenuController.fromDailyReminderToDaily = true;
        BrioUtils.openScene(MenuScene.Name);
    }, 0.2f);
}
