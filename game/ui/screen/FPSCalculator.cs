using Lumo;

/// <summary>Shows how many frames a second there are, to those who have the makers' tools.</summary>
public sealed class FPSCalculator : Component
{
    private int _frames;
    private float _time;

    /// <summary>How often a second the number changes.</summary>
    public float updateRate = 4;

    /// <summary>The text beside it if nothing else is named.</summary>
    public Label? fpsText;

    protected override void OnStart()
    {
        fpsText ??= Node.Get<Label>();
        if (!PlayerPrefsManager.GetHiddenMenu()) Node.Active = false;
        if (fpsText is not null) fpsText.Text = "0";
    }

    protected override void OnUpdate()
    {
        _frames++;
        _time += Clock.RealDelta;
        if (_time <= 1 / updateRate) return;
        if (fpsText is not null) fpsText.Text = BrioUtils.SeperateThausand((int)MathF.Round(_frames / _time));
        (_frames, _time) = (0, 0);
    }
}
