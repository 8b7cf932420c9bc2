/*
 * A click disables the button and starts a routine that enables it again after the delay; OnEnable
 * finds the button that OnStart then listens to.
 */
using System.Collections;
using Lumo;

/// <summary>Disables the button beside it for a while after each click.</summary>
public sealed class AvoidMulticlick : Component
{
    private Routine? _waiting;

    /// <summary>Game seconds.</summary>
    public float delay = 1.5f;

    public Button? button;

    protected override void OnStart()
    {
        if (button is not null) button.Click += ButtonClicked;
    }

    protected override void OnEnable()
    {
        button ??= Node.Get<Button>();
        // OnDisable stops the routine before it can enable the button, so without this a click's
        // lock would outlast it.
        if (button is not null) button.Enabled = true;
    }

    protected override void OnDisable() => _waiting?.Stop();

    public void ButtonClicked()
    {
        if (!Live || button is null) return;
        button.Enabled = false;
        _waiting = StartRoutine(ActivateButton(button));
    }

    private IEnumerator ActivateButton(Button button)
    {
        yield return Wait.Seconds(delay);
        button.Enabled = true;
    }
}
