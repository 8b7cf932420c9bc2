namespace Brio.Tavik.Tools.Internal;

/// <summary>The platform's own message boxes.</summary>
public abstract class BaseNativePopup
{
    public abstract void Show(
        string title, string description, string yesText, string laterText, string noText, Action? yesAction, Action? remindAction, Action? noAction);

    public abstract void Show(string title, string description, string okText, Action? okAction);
}
