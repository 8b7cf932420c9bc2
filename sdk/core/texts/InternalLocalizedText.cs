using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Puts one of the SDK's own texts into a label once, and removes itself.</summary>
public class InternalLocalizedText(string key) : Component
{
    /// <summary>The label beside it if nothing else is named.</summary>
    public Label? text;

    protected virtual string Read() => InternalLocalization.GetText(key);

    protected override void OnCreate()
    {
        text ??= Node.Get<Label>();
        if (text is not null) text.Text = Read();
        Destroy();
    }
}
