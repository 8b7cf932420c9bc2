using Brio.Tavik.Tools;

/// <summary>Remote values of the panels for players who stay offline.</summary>
[JsonSerializable]
public sealed class ConnectionManagerParameters
{
    /// <summary>Minutes between two forced waits.</summary>
    public int waitingPanelCooldown = 5;
    public int waitingPanelActive = 1;
    public int wheelPanelActive = 1;
    public int butterflyPanelActive = 1;
}
