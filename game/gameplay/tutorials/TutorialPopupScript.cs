using System.Collections;
using System.Numerics;
using Brio.Tavik.Tools.Internal;
using Lumo;
using v2Gameplay;

namespace codesubmodule;

/// <summary>
/// Explains one thing of a level: a text beside it, and the thing itself above the dim, where it can be used. The hub makes
/// one for each tutorial.
/// </summary>
public sealed class TutorialPopupScript : Popup
{
    private const float MoveTime = 0.8f, FadeDelay = 0.25f, GiveWayTime = 0.2f;

    /// <summary>Layout units that the text moves down into its place, and its distance from what it explains.</summary>
    private const float Drop = 50, Distance = 75;

    /// <summary>How far the plate on a link's upper edge stands out.</summary>
    private const float PlateHeight = 22;

    private readonly BrioText descriptionText = new(Look.Body.At(30));
    private readonly BrioButton okButton = new(Look.Primary.Flat());
    private readonly List<(Node Node, int? Layer)> _raised = [];
    private readonly List<Node> _shines = [];
    private readonly List<(BrioButton Button, Action? Click)> _buttons = [];

    private Node _table = null!;

    /// <summary>What the text stands beside, and how far above its middle.</summary>
    private (Node? Anchor, float Above) _place;
    private Node? tutorialArrow;
    private TutorialHandController? tutorialHand;
    private bool isTutorialActive;
    private TutorialPopupModel model = new();

    public override bool ClosesAtLevelEnd => true;

    protected override void OnBuild()
    {
        Node.Add(new Node("Table", Rect.Centre(650, 150))
        {
            new Shape(Look.Paper, Look.CardRadius), new Column { Padding = new(36, 24), Gap = 16 }, new SizeToContent { Most = new(650, 200) },
            new Node("Text") { descriptionText, new SizeToContent { Most = new(578, 80) } },
            new Node("GotIt", Rect.Centre(210, 60)) { okButton },
        }.Out(out _table));
        _table.Alpha = 0;
    }

    protected override void OnEnable() => Stage.Resized += Stand;

    protected override void OnDisable() => Stage.Resized -= Stand;

    // ---- each tutorial -----------------------------------------------------------------------------------------

    public void OpenWordTutorial(TutorialPopupModel model) => Open(model, above: false, () =>
    {
        Raise(model.wheel, model.objectOrder);
        Raise(model.preview, model.objectOrder);
        foreach (var cell in model.openingCells) Raise(cell, model.objectOrder);
        tutorialHand = TutorialHandController.On(model.wheel!);
        tutorialHand.Init(model.letterPositions);
        return model.preview;
    });

    public void OpenShuffleTutorial(TutorialPopupModel model) => Open(model, above: true, () =>
    {
        Raise(model.shuffleButton, model.objectOrder);
        Shine(model.shuffleButtonShine);
        return model.wheel;
    });

    public void OpenHintTutorial(TutorialPopupModel model) => Open(model, above: true, () => PointAt(model.hintButton));

    public void OpenHammerTutorial(TutorialPopupModel model) => Open(model, above: true, () => PointAt(model.hammerButton));

    public void OpenHippoTutorial(TutorialPopupModel model) => Open(model, above: true, () => PointAt(model.hippoButton, delay: 0.5f));

    public void OpenRocketTutorial(TutorialPopupModel model) => Open(model, above: true, () => PointAt(model.rocketButton));

    public void OpenWeeklyEventTutorial(TutorialPopupModel model) => Open(model, above: true, () => PointAtLink(model.weeklyEventButton));

    public void OpenDailyQuestTutorial(TutorialPopupModel model) =>
        Open(model, above: true, () => PointAtLink(model.dailyQuestButton, DrawOrder.ExplainedQuestButton));

    public void CloseWordTutorial() => CloseTutorial();

    public void CloseShuffleTutorial() => CloseTutorial();

    public void CloseHintTutorial() => CloseTutorial();

    public void CloseHammerTutorial() => CloseTutorial();

    public void CloseHippoTutorial() => CloseTutorial();

    public void CloseRocketTutorial() => CloseTutorial();

    public void CloseWeeklyEventTutorial() => CloseTutorial();

    public void CloseDailyQuestTutorial() => CloseTutorial();

    // ---- what all have in common -------------------------------------------------------------------------------

    /// <param name="above">The text stands above what it explains, not in its very place.</param>
    /// <param name="show">Raises and points at what is explained; returns what the text stands beside.</param>
    private void Open(TutorialPopupModel newModel, bool above, Func<Node?> show)
    {
        if (isTutorialActive) return;
        isTutorialActive = true;
        model = newModel;
        Node.Active = true;
        model.tutorialOpenCallback.SafeInvoke();
        var anchor = show();
        SetTexts();
        model.popupOpenSound?.Invoke();
        StartRoutine(MoveIn(anchor, above));
    }

    private void SetTexts()
    {
        descriptionText.SetText(model.descriptionText);
        okButton.text.SetText(model.gotItText);
        okButton.Click = model.gotItCallback;
        okButton.Node.Active = model.gotItCallback is not null;
    }

    private IEnumerator MoveIn(Node? anchor, bool above)
    {
        // By then the text has its size, and what it stands beside its place.
        yield return null;
        _place = (anchor, above ? _table.Size.Y + Distance - Drop : 0);
        Stand();
        var place = _table.LocalPosition;
        _table.LocalPosition += new Vector2(0, Drop);
        _table.MoveLocalTo(place, MoveTime);
        _table.FadeTo(1, MoveTime).Delay(FadeDelay);
    }

    private void Stand()
    {
        if (_place.Anchor.Alive()) _table.LocalPosition = new(0, Node.ToLocal(_place.Anchor.Position).Y + _place.Above);
    }

    public override void Close() => CloseTutorial();

    /// <summary>Everything goes back to its place, and the text leaves.</summary>
    private void CloseTutorial()
    {
        if (!isTutorialActive || !BeginClosing()) return;
        isTutorialActive = false;
        tutorialHand?.HandleWordFound();
        foreach (var (button, click) in _buttons) button.Click = click;
        foreach (var shine in _shines) shine.Active = false;
        if (tutorialArrow is { } arrow) arrow.FadeTo(0, 0.35f).OnDone(arrow.Destroy);
        model.popupCloseSound?.Invoke();
        model.afterCloseCallback.SafeInvoke();
        _table.MoveLocalTo(_table.LocalPosition + new Vector2(0, Drop), MoveTime);
        // Quickly at first: what was pressed may have a text of its own. By the end the dim is gone, too: nothing darkens in between.
        _table.FadeTo(0, MoveTime).Ease(Ease.OutCubic).OnDone(() =>
        {
            foreach (var (node, layer) in _raised) node.Layer = layer;
            Node.Destroy();
        });
    }

    /// <summary>The text about the first word stands where that word appears: while the finger is down, it makes room, and so does the hand.</summary>
    protected override void OnUpdate()
    {
        if (tutorialHand is null || Closing) return;
        var step = Clock.Delta / GiveWayTime;
        Node.Alpha = Math.Clamp(Node.Alpha + (Writer.instance!.letters.Count > 0 ? -step : step), 0, 1);
        tutorialHand.ChangeAlpha(Node.Alpha);
    }

    // ---- what is explained -------------------------------------------------------------------------------------

    private void Raise(Node? node, int order)
    {
        if (node is null) return;
        _raised.Add((node, node.Layer));
        node.Layer = order;
    }

    private void Shine(Node? shine)
    {
        if (shine is null) return;
        _shines.Add(shine);
        shine.Active = true;
    }

    /// <summary>Points at one of the links at the level's end. The text stands above the offers over them, which leaves room for the arrow.</summary>
    private Node? PointAtLink(BrioButton? link, int order = DrawOrder.AboveDim) =>
        PointAt(link, order, distance: PlateHeight) is null ? null : model.rocketButton?.Node;

    /// <summary>Raises a button with its number, lets it shine and puts an arrow beside it. A tap on it ends the tutorial, too.</summary>
    private Node? PointAt(BrioButton? button, int order = DrawOrder.AboveDim, float delay = 0, float distance = 0)
    {
        if (button is null) return null;
        button.Node.Active = true;
        Raise(button.Node, order);
        Raise(button.currencyHolder, order + 1);
        Shine(button.shine);
        var click = button.Click;
        _buttons.Add((button, click));
        button.Click = () =>
        {
            model.gotItCallback?.Invoke();
            click?.Invoke();
        };
        return tutorialArrow = TutorialArrow.Add(button.Node, model.arrowDirection, delay, distance);
    }
}
