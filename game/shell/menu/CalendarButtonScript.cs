using Lumo;

namespace codesubmodule;

/// <summary>Today's sheet of the calendar, on the menu's button for the daily puzzle.</summary>
public sealed class CalendarButtonScript : Component
{
    public readonly BrioText monthText = new(new(22, true, Look.White)) { MaxLines = 1 };
    public readonly BrioText dayText = new(new(39, true, Look.Ink));

    protected override void OnBuild()
    {
        const float Corner = 18;
        Node.Add(new Shape(new Surface(Look.White) { Outline = new(Look.Line, 2), Lip = new(Look.PaperLip, 3) }, Corner));
        Node.Add(new Node("Month", Rect.Top(28)) { new Shape(Look.News) { Corners = new(Corner, Corner, 0, 0) }, monthText });
        Node.Add(new Node("Day", Rect.Bottom(50)) { dayText });
    }
}
