/// <summary>
/// The saved counts of one kind of quest. The buttons and the popup each remember what they showed last, so that each can
/// animate from there.
/// </summary>
internal sealed record QuestCounters(SavedInt Count, SavedInt Previous, SavedInt PopupCount, SavedInt PopupPrevious)
{
    public void Clear() => Count.Value = Previous.Value = PopupCount.Value = PopupPrevious.Value = 0;
}
