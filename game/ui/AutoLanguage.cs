using Lumo;

/// <summary>The interface's texts by key, for labels that carry one.</summary>
public sealed class AutoLanguage : Component
{
    public static AutoLanguage? instance;

    public static Dictionary<string, string> dict = [];

    /// <summary>Told when the texts are those of another language.</summary>
    public Action? onTextChanged;

    public static void Init() => dict = [];

    protected override void OnCreate() => instance ??= this;
}
