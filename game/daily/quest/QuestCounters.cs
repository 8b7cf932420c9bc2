/// <summary>
/// The saved counts of one kind of quest. The buttons and the popup each remember what they showed last, so that each can
/// animate from there.
/// </summary>
internal sealed record QuestCounters(SavedInt Count, SavedInt Previous, SavedInt PopupCount, SavedInt PopupPrevious)
{
    public SavedInt[] All => [Count, Previous, PopupCount, PopupPrevious];
}
