/// <summary>A spin whose prize has been drawn. It is saved from its start until it has paid, so quitting neither loses nor repeats it.</summary>
/// <param name="Worth">What the slice showed: the prize with a rich player's bonus.</param>
/// <param name="UsedToday">How many of the day's spins were gone before it.</param>
public sealed record WheelSpin(SpinSource Source, int Slice, WheelPrize Prize, int Worth, int UsedToday);
