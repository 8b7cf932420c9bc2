using Lumo;

/// <summary>Short messages that slide in from the top during play.</summary>
public sealed class InfoMessageController : Kept<InfoMessageController>
{
    /// <param name="type">What it is about.</param>
    /// <param name="param">The word that stands in it.</param>
    public void DisplayMessage(InfoMessageType type, string param) { }

    public void HideInfoPanel() { }
}
