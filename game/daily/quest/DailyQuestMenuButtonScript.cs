/// <summary>The quest's button in the menu.</summary>
public sealed class DailyQuestMenuButtonScript() : DailyQuestButton(inMenu: true)
{
    /// <summary>Game seconds after its opening in which it is deaf and shows no claim plate.</summary>
    private const float Settling = 1;

    public override void OpenIcon()
    {
        base.OpenIcon();
        gauge.Fill = FillOf(currentTypeCount);
        interactable = false;
        // On the node's own time: the menu around it may be switched off meanwhile.
        new Lumo.Sequence(Node).At(Settling, () => interactable = true).At(Settling, AnimateCompleted);
    }
}
