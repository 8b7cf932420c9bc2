using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>For platforms without message boxes of their own: only the log hears of them.</summary>
public sealed class NativePopupPlaceholder : BaseNativePopup
{
    public override void Show(
        string title, string description, string yesText, string laterText, string noText, Action? yesAction, Action? remindAction, Action? noAction) => Tell();

    public override void Show(string title, string description, string okText, Action? okAction) => Tell();

    private static void Tell() => Journal.Info("Native popup is not supported on this platform");
}
