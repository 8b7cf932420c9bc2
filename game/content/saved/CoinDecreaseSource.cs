/// <summary>What coins were spent on; its name is the reason in the currency event.</summary>
public enum CoinDecreaseSource
{
    Hint, MegaHint, Hidden, QuestionHint, NextCard, DailyMeta, FreezeHint,
}
