/*
 * Points the player to the menu's daily button by lifting it above the dim, attaching an arrow and
 * fading in a note. Open must come before Close, since it stores the model and the arrow that
 * Close uses. The button belongs to the caller's model, so Close has to undo both changes to it.
 */
using Brio.Tavik.Tools.Internal;
using codesubmodule;
using Lumo;

/// <summary>Introduces the calendar: the menu's daily button stands above the dim, with a note over it.</summary>
public sealed class DailyMetaTutorialPopupScript : Popup
{
    private const float Rise = 50, OpenTime = 0.8f, CloseTime = 0.25f;

    private readonly BrioText descriptionText = new(Look.Body) { MaxLines = 2 };
    private DailyMetaTutorialPopupModel model = null!;
    private Node _note = null!, _arrow = null!;

    protected override void OnBuild()
    {
        Node.Add(new Node("Note", Rect.OnScreen(40, 216, 600, 200))
        {
            new Shape(Look.Paper, Look.CardRadius),
            new Node("Text", Rect.At(36, 20, 528, 84)) { descriptionText },
            new Node("GotIt", Rect.At(195, 114, 210, 62)) { new BrioButton(Look.Primary.Flat(), Close) { Text = LanguageScript.GotIt, TextSize = 30 } },
        }.Out(out _note));
        // The opening clip fades the note to 1, so it starts out invisible.
        _note.Alpha = 0;
        Node.Add(animator
            .Clip("Open", () => new Sequence(Node).At(0, Move(-Rise, OpenTime)).At(0.25f, _note.FadeTo(1, OpenTime)))
            .Clip("Close", () => new Sequence(Node).At(0, Move(Rise, CloseTime)).At(0, _note.FadeTo(0, CloseTime))));
    }

    /// <summary>
    /// The target is relative to where the note stands: opening shifts Y by -50 and closing by +50,
    /// which cancel out.
    /// </summary>
    private Tween Move(float up, float seconds) => _note.MoveAnchoredTo(_note.AnchoredPosition with { Y = _note.AnchoredPosition.Y + up }, seconds);

    public void Open(DailyMetaTutorialPopupModel model)
    {
        this.model = model;
        // Runs before the text is read, so a change it makes to descriptionText still shows.
        model.tutorialOpenCallback.SafeInvoke();
        descriptionText.SetText(model.descriptionText);
        model.dailyButton.Layer = DrawOrder.AboveDim;
        _arrow = TutorialArrow.Add(model.dailyButton, ArrowDirection.Left, delay: 0);
        Appear("Open", model.popupOpenSound);
    }

    public override void Close()
    {
        // Keeps a second tap from running the callbacks and destroying the arrow again.
        if (!BeginClosing()) return;
        model.popupCloseSound?.Invoke();
        model.afterCloseCallback.SafeInvoke();
        model.dailyButton.Layer = null;
        // The arrow was added to the daily button, not to this popup's node, so it needs its own
        // removal.
        _arrow.Destroy();
        StartRoutine(Vanish("Close", CloseTime));
    }
}
