using Lumo;

/// <summary>A frame that lights up round an object under the finger, and a small shrink while it is pressed.</summary>
public sealed class ButtonScript : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    private const float Lit = 0.6f;
    private const float LightTime = 0.2f;
    private const float smallerScale = 0.95f;

    private Routine? _fade;
    private System.Numerics.Vector2 _normalScale;

    /// <summary>What lights up; the child "FrameFortune" or "Frame" if nothing else is named.</summary>
    public Visual? frame;

    /// <summary>There is no frame.</summary>
    public bool onlyChangeScale;

    protected override void OnStart()
    {
        _normalScale = Node.Scale;
        if (onlyChangeScale) return;
        frame ??= (Node.Find("FrameFortune") ?? Node.Find("Frame"))?.Get<Visual>();
        if (frame is null) return;
        frame.Node.Active = true;
        frame.Node.SetAsLastSibling();
        BrioUtils.ChangeAlpha(frame, 0);
        Node.Find("SnowImage")?.SetAsLastSibling();
    }

    public void OnPointerEnter() => ShowFrame();

    public void OnPointerExit() => HideFrame();

    public void OnPointerDown(Touch touch)
    {
        // Boosters are scaled by the game between two presses.
        if (Node.Name == "Hint") _normalScale = Node.Scale;
        Node.Scale = smallerScale * _normalScale;
        ShowFrame();
    }

    public void OnPointerUp(Touch touch)
    {
        HideFrame();
        Node.Scale = _normalScale;
    }

    public void OnPointerClick(Touch touch) => PlayPressedAnim();

    public void ShowFrame() => FadeFrame(Lit);

    public void HideFrame() => FadeFrame(0);

    public void enableFrame() => frame?.Node.Active = true;

    public void disableFrame() => frame?.Node.Active = false;

    /// <summary>The frame flashes.</summary>
    public void PlayPressedAnim()
    {
        if (!Live) return;
        ShowFrame();
        CancelInvoke(HideFrame);
        Invoke(HideFrame, LightTime);
    }

    private void FadeFrame(float alpha)
    {
        _fade?.Stop();
        if (Live && !onlyChangeScale && frame is not null) _fade = StartRoutine(BrioUtils.FadeImage(alpha, LightTime, frame));
    }
}
