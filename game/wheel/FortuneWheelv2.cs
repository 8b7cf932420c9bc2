using Lumo;

/// <summary>The prize wheel's popup.</summary>
public abstract class FortuneWheelv2 : Component
{
    /// <summary>It is on its way out.</summary>
    public bool closing;

    public abstract void CloseButtonOnClick();
}
