using Lumo;

/// <summary>A row in the table of saved values: the day on which something was last looked at, and the values that count for that day alone.</summary>
internal sealed class SavedDay(string key, params SavedInt[] values)
{
    /// <summary>The key has only ever held the day of the month; year and month stand beside it.</summary>
    private readonly SavedInt _day = new(key), _month = new(key + "_yearmonth");

    /// <summary>Another day with its values.</summary>
    private readonly SavedText _other = new(key + "_other");

    private static int ThisMonth => Clock.Now.Year * 100 + Clock.Now.Month;

    /// <summary>The day of the month; -1 if it was in another month.</summary>
    public int Value
    {
        get => _month.Value == 0 || _month.Value == ThisMonth ? _day.Value : -1;
        set => (_day.Value, _month.Value) = (value, ThisMonth);
    }

    /// <summary>
    /// Lets the values begin anew on another day. Those that are left are kept: the player may only have looked in with a wrong
    /// clock, or fly back over midnight.
    /// </summary>
    /// <returns>It is another day than last time.</returns>
    public bool Turn()
    {
        var today = Clock.Now.Day;
        if (Value == today) return false;
        var other = _other.Value.Split(',');
        _other.Value = string.Join(',', values.Select(static value => value.Value).Prepend(_month.Value * 100 + _day.Value));
        Value = today;
        var back = other.Length == values.Length + 1 && other[0] == $"{ThisMonth * 100 + today}";
        for (var i = 0; i < values.Length; i++)
            if (back) values[i].Value = ContentJson.Whole(other[i + 1]);
            else values[i].Clear();
        return true;
    }

    public void Clear()
    {
        foreach (var value in values) value.Clear();
    }
}
