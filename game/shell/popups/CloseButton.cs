using Lumo;

/// <summary>The cross in the upper corner of a panel.</summary>
public static class CloseButton
{
    public static Node Make(Action click) => new("Close", new(new(1), new(1), new(0.5f), new(-66, -66), new(72)))
    {
        new Free(), new BrioButton(Look.Close, click) { LineIcon = "close", IconSize = 36 },
    };
}
