/// <summary>The booster that was used up; its name is the reason in the currency event.</summary>
public enum FreeHintType
{
    RandomHint, HammerHint, RocketHint,
}
