namespace Brio.Tavik.Tools.Internal;

/// <summary>The platform's own message boxes.</summary>
public abstract class BaseNativePopup
{
    /// <summary>The callbacks of the dialog that waits for a press, or null.</summary>
    private static ActionPack? actionPack;

    public abstract void Show(
        string title, string description, string yesText, string laterText, string noText, Action? yesAction, Action? remindAction, Action? noAction);

    public abstract void Show(string title, string description, string okText, Action? okAction);

    protected static void SetActionPack(Action? yes, Action? remind, Action? no) => actionPack = new(yes, remind, no);

    /// <summary>The pack is cleared first: a callback may open the next dialog.</summary>
    protected static void OnPopupClosed(MessageState state)
    {
        (var pack, actionPack) = (actionPack, null);
        pack?.Invoke(state);
    }

    public sealed record ActionPack(Action? yesAction, Action? laterAction, Action? noAction)
    {
        public void Invoke(MessageState state) => (state switch
        {
            MessageState.Accepted => yesAction,
            MessageState.Declined => noAction,
            _ => laterAction,
        }).SafeInvoke();
    }
}
