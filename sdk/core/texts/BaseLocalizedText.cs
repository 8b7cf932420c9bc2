using Brio.Tavik.Core;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>Shows one of the public texts and follows a change of language, if the developers want that.</summary>
public abstract class BaseLocalizedText : Component
{
    public string key = "";

    public abstract void SetText(string value);

    public abstract string GetText();

    protected override void OnCreate()
    {
        SetText(Localization.GetText(key));
        if (DeveloperData.Instance.AutoLocalization) Localization.AddListener(key, SetText);
        else Destroy();
    }

    protected override void OnDestroy() => Localization.RemoveListener(key, SetText);
}

/// <summary>The same for an element of a certain kind.</summary>
public abstract class BaseLocalizedText<T> : BaseLocalizedText where T : Component
{
    public T text = null!;
}
