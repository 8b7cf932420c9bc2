using Lumo;

/// <summary>The panel on which the player chooses the game's language: at the first start, and later from the settings.</summary>
public sealed class LanguageSelection : Component
{
    /// <summary>Opened from the settings: it can be closed without a choice.</summary>
    public bool fromMenu;

    /// <summary>The whole screen, to be placed hidden on the menu's canvas. Its <see cref="Animator"/> opens and closes it.</summary>
    public static Node Build() => new Node("LanguageSelection", Rect.Fill) { new LanguageSelection(), new Animator() };
}
