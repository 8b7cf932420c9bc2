/*
 * Fills one reusable row view with a section and plays its entrance. OnBuild makes the card and a
 * fixed number of set buttons; OnRequestFill shows as many as the section has, sets what is
 * locked, open or finished, and starts reading the picture. Taps go to the map's own handlers.
 * OnAnimationStart lets the title and buttons appear and then tells the map, which opens for
 * touches at the first report.
 */
using System.Collections;
using Lumo;

/// <summary>A row of the level map: a section's card with a button for each of its sets.</summary>
public sealed class SectionScrollerItem : DynamicScrollerItem
{
    /// <summary>No section has more sets.</summary>
    private const int MostSets = 5;

    /// <summary>
    /// With five sets a row reports after 5 × 0.075 + 0.2 = 0.575 seconds, with none after 0.2.
    /// </summary>
    private const float OpeningTime = 0.2f;
    private const float ButtonDelay = 0.075f;

    private readonly SectionScript _card = new();
    /// <summary>
    /// The reading of the latest fill, kept so that the next fill can stop it.
    /// </summary>
    private Routine? _reading;

    /// <summary>
    /// The index is that of the set in its section; buttons beyond the section's sets are inactive,
    /// not removed.
    /// </summary>
    public readonly List<SetScript> setButtons = [];

    private SectionDynamicContentScroller Map => (SectionDynamicContentScroller)dynamicContentScroller;

    public SectionScript Card => _card;

    protected override void OnBuild()
    {
        // The card goes in first: its OnBuild sets the holder that the loop below fills.
        Node.Add(new Node("Section", Rect.Top(SectionScript.Height)) { _card });
        for (var i = 0; i < MostSets; i++)
        {
            var button = new SetScript();
            setButtons.Add(button);
            _card.setHolderTransform.Add(new Node($"Set{i}", Rect.Centre(0, 0)) { button, new Grow() });
        }
    }

    public override void OnRequestFill(Section? section)
    {
        _card.Show(section);
        for (var i = 0; i < setButtons.Count; i++)
        {
            // Without a section the count is null and the comparison false, so all buttons are
            // hidden.
            var used = i < section?.sets.Count;
            setButtons[i].Node.Active = used;
            if (used) SetLockStatus(setButtons[i], section!.sets[i]);
        }
        SectionLockStatus(section);
        // A row comes back before it is seen: its picture is there by then.
        _reading?.Stop();
        _reading = StartRoutine(ReadPicture());
    }

    private IEnumerator ReadPicture()
    {
        yield return _card.bgImage.Load();
    }

    private void SectionLockStatus(Section? section)
    {
        // Null for the row of sections to come. It equals no status, so all the parts below are
        // switched off and the card takes no tap.
        var status = section?.Status;
        var open = status is SectionManager.Status.Current or SectionManager.Status.Completed;
        _card.coverImage.Active = _card.questionMarkImage.Active = status == SectionManager.Status.Locked;
        _card.setHolderTransform.Active = _card.title.Active = open;
        _card.completeBgTickImage.Active = status == SectionManager.Status.Completed;
        // Animations leave parts transparent, such as the cover after an unlocking. Without this a
        // reused view would show nothing where they are active.
        foreach (var part in new[] { _card.coverImage, _card.questionMarkImage, _card.setHolderTransform, _card.title, _card.completeBgTickImage })
            part.Alpha = 1;
        // A finished section is opened through its sets, not through its picture.
        _card.sectionButton.interactable = status == SectionManager.Status.Current;
        _card.sectionButton.Click = Map.CurrentSetDotOnClick;
    }

    private void SetLockStatus(SetScript button, LevelSet set)
    {
        button.Show(set, set.Status);
        button.setButton.interactable = set.Status != SectionManager.Status.Locked;
        // A locked set gets the handler for finished ones too, but its button is not interactable.
        button.setButton.Click = set.Status == SectionManager.Status.Current ? Map.CurrentSetDotOnClick : () => Map.CompletedSetOnClickFunc(set);
        // No pulse while a finished set is celebrated, as it still counts as the current one; the
        // refill afterwards starts it on the new one.
        if (set.Status == SectionManager.Status.Current && !SectionController.setCompleted) button.StartPulse();
        else button.StopPulse();
    }

    public override void OnAnimationStart(Action callback) => StartRoutine(Open(callback));

    private IEnumerator Open(Action callback)
    {
        foreach (var part in new[] { _card.title, _card.completeBgTickImage })
        {
            part.Alpha = 0;
            part.FadeTo(1, OpeningTime).Ease(Ease.Linear);
        }
        foreach (var button in setButtons) button.Node.Scale = default;
        foreach (var button in setButtons)
        {
            button.Node.ScaleTo(1, OpeningTime);
            // Hidden buttons are scaled as well, so that they have their full size when a later
            // fill shows them, but they cost no delay.
            if (button.Node.Active) yield return Wait.Seconds(ButtonDelay);
        }
        yield return Wait.Seconds(OpeningTime);
        MenuController.fromGameToSections = false;
        callback();
    }
}
