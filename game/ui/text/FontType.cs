/// <summary>The styles of the menu's texts. No scene uses it.</summary>
public enum FontType { REGULAR, LIGHT, SEMI, LIGTHNOSPACE, REGULARSPACE, BOLD }
