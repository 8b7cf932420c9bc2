/// <summary>The coins of the end-of-level gift.</summary>
public sealed class EndGameGem(BrioText gemAmount) : GemClaimAll(gemAmount)
{
    protected override Burst Way { get; } = new(84, 0.65f, 0.5f, 0.45f, 0.2f, 0.1f, 10);
}
