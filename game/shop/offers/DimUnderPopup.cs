using Lumo;

/// <summary>Darkens an offer while another popup, such as the warning of no connection, stands over it: the hub's dim lies below both.</summary>
public sealed class DimUnderPopup(Popup popup) : Component
{
    private readonly Node _dim = new Node("Dim", Rect.Fill) { new Dim() }.Hidden();

    protected override void OnBuild() => Node.Add(_dim);

    protected override void OnLateUpdate() => _dim.Active = !popup.Closing && PopupManager.instance.TopPopup != popup;
}
