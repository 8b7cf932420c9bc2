using Lumo;

/// <summary>Writes the menu's texts in the chosen language.</summary>
public sealed class TextController : Component
{
    public static TextController? instance;

    protected override void OnCreate() => instance = this;

    public void SetTexts() { }
}
