using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>For platforms without message boxes of their own: they are only logged.</summary>
public sealed class NativePopupPlaceholder : BaseNativePopup
{
    public override void Show(
        string title, string description, string yesText, string laterText, string noText,
        Action? yesAction, Action? remindAction, Action? noAction) =>
        LogUnsupported();

    public override void Show(string title, string description, string okText, Action? okAction) => LogUnsupported();

    private static void LogUnsupported() => Journal.Info("Native popup is not supported on this platform");
}
