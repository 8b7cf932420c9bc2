namespace Lumo;

/// <summary>Darkens everything behind a popup and keeps touches from it.</summary>
public class Dim(Action? tapped = null) : Component, IPointerClick
{
    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(new Shape(Look.Dim));
    }

    public void OnPointerClick(Touch touch) => tapped?.Invoke();
}
