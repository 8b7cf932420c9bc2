using Lumo;

/// <summary>What darkens a scene behind popups. Its node's opacity says how much; it keeps touches from the scene while it is there.</summary>
public sealed class FadePanel(Action? tapped = null) : Component, IPointerClick
{
    /// <summary>The node's opacity behind a popup.</summary>
    public const float Shown = 0.8f;

    private const float Time = 0.35f;

    private Tween? _fade;

    /// <summary>False: a tap on it does nothing.</summary>
    public bool interactable = true;

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        // Behind a popup it is as dark as everywhere else.
        Node.Add(new Shape(Look.Dim.Faded(1 / Shown)));
    }

    /// <summary>It darkens the scene, and is not fading out.</summary>
    public bool IsOn { get; private set; }

    /// <summary>Darkens the scene; a fade-out that is under way stops.</summary>
    public void Darken(float alpha, float time = Time)
    {
        _fade?.Stop();
        if (!Node.Active) Node.Alpha = 0;
        IsOn = Node.Active = true;
        _fade = Node.FadeTo(alpha, time);
    }

    public void Lighten(float time = Time)
    {
        _fade?.Stop();
        IsOn = false;
        _fade = Node.FadeTo(0, time).OnDone(() => Node.Active = false);
    }

    public void OnPointerClick(Touch touch)
    {
        if (interactable) tapped?.Invoke();
    }
}
