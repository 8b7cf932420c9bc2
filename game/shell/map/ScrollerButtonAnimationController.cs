using System.Collections;
using Lumo;

/// <summary>The two pages of the level map, the voyage and the hidden sets, and the tabs above them.</summary>
public sealed class ScrollerButtonAnimationController(SectionDynamicContentScroller map, Node sectionPanel, Node content) : Component
{
    private const float MoveTime = 0.2f;

    /// <summary>The tabs are deaf for so long after each change.</summary>
    private const float RestTime = 0.3f;

    private Tabs _tabs = null!;

    protected override void OnBuild()
    {
        Node.Add(_tabs = new Tabs([LanguageScript.ScrollerVoyageButtonText, LanguageScript.ScrollerHiddenButtonText], 0, Change));
        content.Add(new Node("Page", Rect.Centre(560, 300))
        {
            new Column { Gap = 24 },
            Inline.Icon("key", 160),
            Inline.Text(Look.Heading, LanguageScript.LockedHiddenDescription, 520),
        });
    }

    private void Change(int page)
    {
        SoundManager.instance.Click();
        if (page == 0) OnClickVoyage();
        else OnClickHidden();
    }

    private void OnClickVoyage()
    {
        sectionPanel.Active = true;
        map.Enabled = true;
        StartRoutine(Slide(0, () => content.Active = false));
    }

    private void OnClickHidden()
    {
        content.Active = true;
        map.Enabled = false;
        StartRoutine(Slide(-Stage.Size.X, () =>
        {
            sectionPanel.Active = false;
            // Nothing moves on this page: the player may leave from here too.
            map.interactionsEnabled = true;
        }));
    }

    private IEnumerator Slide(float x, Action done)
    {
        Node.TakesTouches = false;
        sectionPanel.MoveAnchoredTo(new(x, 0), MoveTime).Ease(Ease.Linear);
        content.MoveAnchoredTo(new(x + Stage.Size.X, 0), MoveTime).Ease(Ease.Linear);
        yield return Wait.Seconds(RestTime);
        Node.TakesTouches = true;
        done();
    }

    // The map opens on the voyage.
    protected override void OnDisable()
    {
        _tabs.Index = 0;
        Node.TakesTouches = sectionPanel.Active = map.Enabled = true;
        content.Active = false;
        sectionPanel.AnchoredPosition = default;
    }
}
