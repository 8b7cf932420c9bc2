/*
 * Builds message boxes out of nodes and keeps the open one in _dialog. Both Show overloads store
 * the actions first, then hand Open the button texts paired with their states. A click runs
 * Answer, which closes the dialog and passes the state to OnPopupClosed.
 */
using Brio.Tavik.Core.Internal;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Shows a dialog as a panel above the game. A second one takes the first one's place; the back key puts it away unanswered.</summary>
public sealed class NativePopupDesktop : BaseNativePopup
{
    private const float ButtonsTop = 350, ButtonPitch = 104;

    private Node? _dialog;

    public override void Show(
        string title, string description, string yesText, string laterText, string noText, Action? yesAction, Action? remindAction, Action? noAction)
    {
        SetActionPack(yesAction, remindAction, noAction);
        Open(title, description, (yesText, MessageState.Accepted), (laterText, MessageState.Remind), (noText, MessageState.Declined));
    }

    public override void Show(string title, string description, string okText, Action? okAction)
    {
        SetActionPack(okAction, remind: null, no: null);
        Open(title, description, (okText, MessageState.Accepted));
    }

    private void Open(string title, string description, params (string Text, MessageState State)[] answers)
    {
        Close();
        // The height grows with the answers: one gives 350 + 104 + 24 = 478, three give 686.
        var panel = new Node("Panel", Rect.Centre(600, ButtonsTop + answers.Length * ButtonPitch + 24))
        {
            new Panel("bell"),
            new Node("Title", Rect.At(36, 124, 528, 60)) { new Label(Look.Title, title) },
            new Node("Text", Rect.At(36, 190, 528, 140)) { new Label(Look.Body.In(Look.SecondInk), description) },
        };
        // The first answer gets the primary style, so callers pass the accepting one first. Three
        // buttons start at 350, 454 and 558.
        foreach (var (index, (text, state)) in answers.Index())
        {
            var button = new Button(index == 0 ? Look.Primary : Look.Secondary, UIElements.WithClick(() => Answer(state))) { Text = text };
            panel.Add(new Node(state.ToString(), Rect.At(36, ButtonsTop + index * ButtonPitch, 528, 88)) { button });
        }
        _dialog = new Node("Dialog", Rect.Fill) { new BackKeyCatcher(Close), new Node("Dim", Rect.Fill) { new Dim() }, panel };
        _dialog.Scale = new(Look.RightToLeft ? -1 : 1, 1);
        UIElements.Show(_dialog);
        Entrance.Open(panel);
    }

    /// <summary>
    /// Closes before reporting: the other way round, Close would remove a dialog that had been
    /// opened in response to the answer.
    /// </summary>
    private void Answer(MessageState state)
    {
        Close();
        OnPopupClosed(state);
    }

    /// <summary>
    /// Does nothing when no dialog is open, so Open can call it every time.
    /// </summary>
    private void Close()
    {
        _dialog?.Hidden().Destroy();
        _dialog = null;
    }
}
