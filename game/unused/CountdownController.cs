using Lumo;

/// <summary>Holds the date at which something ends. It shows nothing; a visible countdown is a <see cref="TimerController"/>.</summary>
public sealed class CountdownController : Component
{
    public DateTime endDate;

    public void SetEndDate(DateTime date) => endDate = date;
}
