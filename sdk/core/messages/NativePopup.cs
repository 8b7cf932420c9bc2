/*
 * Passes both kinds of prompt on to one platform implementation, which is looked up by name at the
 * first use and then kept in a static field.
 */
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Tools;

/// <summary>Message boxes of the platform, with three buttons or one.</summary>
public static class NativePopup
{
    private static BaseNativePopup? _instance;

    public static BaseNativePopup Instance => _instance ??= ReflectionHelper.GetServiceInstance<BaseNativePopup>("NativePopup");

    /// <summary>
    /// Texts and actions run in the same order, yes, later, no, so swapping one means swapping its
    /// partner.
    /// </summary>
    public static void Prompt(
        string title, string description, string yesText, string laterText, string noText,
        Action? yesAction, Action? remindAction, Action? noAction) =>
        Instance.Show(title, description, yesText, laterText, noText, yesAction, remindAction, noAction);

    public static void Prompt(string title, string description, string okText, Action? okAction) =>
        Instance.Show(title, description, okText, okAction);
}
