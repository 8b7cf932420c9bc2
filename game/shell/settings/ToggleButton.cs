using Lumo;

namespace codesubmodule;

/// <summary>A settings card that is switched on and off.</summary>
public sealed class ToggleButton : SettingsCard
{
    private const float SwitchTime = 0.3f;

    private readonly Switch _switch = new();

    /// <param name="icon">A line icon.</param>
    public ToggleButton(string icon) : base(icon) => avoidMulticlickTime = 0.3f;

    protected override float Lift => 33;

    protected override void OnBuild()
    {
        base.OnBuild();
        Node.Add(new Node("Switch", Rect.Centre(108, 62, 0, -60)) { _switch }.With(static node => node.TakesTouches = false));
    }

    /// <summary>Turns a setting round before the player's eyes and tells its new state.</summary>
    public void Toggle(ref bool status, Action? click, Action<bool>? changed)
    {
        status = !status;
        click?.Invoke();
        Show(status, SwitchTime);
        changed?.Invoke(status);
    }

    public void Activate(float time) => Show(true, time);

    public void Deactivate(float time) => Show(false, time);

    /// <summary>Shows a state; with game seconds the player sees it change.</summary>
    public void Show(bool on, float time)
    {
        _switch.Turn(on, time);
        Sign.ColourTo(on ? Look.Set.Tile : Look.SecondInk, time);
    }
}
