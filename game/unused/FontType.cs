/// <summary>The styles of the menu's texts.</summary>
public enum FontType { REGULAR, LIGHT, SEMI, LIGTHNOSPACE, REGULARSPACE, BOLD }
