using Lumo;

/// <summary>Turns screens round for languages that are read from the right.</summary>
public static class ArabicController
{
    public static void MakeArabicMenu(Node target) { }
}
