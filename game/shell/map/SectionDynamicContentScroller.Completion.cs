/*
 * Plays the celebration that follows a finished set, then brings the map up to date.
 * SetCompleteAnimation waits for Celebrate, which works on the row views as they were filled
 * before, with the finished set still the current one. If the whole section is finished, two more
 * routines run beside it, for the tick and for the next card. Only afterwards are the sections
 * calculated anew, the rows refilled and touches allowed.
 */
using System.Collections;
using Lumo;

/// <summary>The map after a finished set: it is ticked off, and the next one opens.</summary>
public sealed partial class SectionDynamicContentScroller
{
    /// <summary>
    /// Used twice in a row, for the cover and then for the title, so an unlocking card takes two
    /// seconds.
    /// </summary>
    private const float UnlockTime = 1;

    /// <summary>Sparkles round the finished set.</summary>
    public Particles particle = null!;

    private IEnumerator SetCompleteAnimation()
    {
        // Without its row there is nothing to see, yet the map has to open again.
        if (GetSectionItemByIndex(SectionManager.currentSectionIndex) is { } row) yield return Celebrate(row);
        // Cleared before the rows are refilled: while it is set, SetLockStatus keeps the current
        // set's button from pulsing.
        SectionController.setCompleted = false;
        SectionManager.CalculateSections();
        FillItems();
        EnableInteractions();
    }

    private IEnumerator Celebrate(SectionScrollerItem row)
    {
        SoundManager.instance.SetUnlocked();
        var finished = row.setButtons[SectionManager.currentSetIndex];
        // The player's level is the next one to play: with 20 as the section's last level, 21
        // means that the section is finished.
        var sectionFinished = row.Card.sectionData!.LastLevel < PlayerPrefsManager.GetLevel();
        // The next row may have no view at the moment. Then next is null too, and its steps below
        // are left out.
        var nextRow = sectionFinished ? GetSectionItemByIndex(SectionManager.currentSectionIndex + 1) : row;
        var next = nextRow?.setButtons[sectionFinished ? 0 : SectionManager.currentSetIndex + 1];
        if (sectionFinished)
        {
            // Both routines run beside this one and end before it: the unlocking after 2 seconds
            // and the tick after 1.9, while this one waits 2.2. Keep that order when changing
            // times, as the refill sets the same nodes.
            if (nextRow is not null) StartRoutine(UnlockSectionAnimation(nextRow));
            StartRoutine(CurrentSectionCompleteAnim(row));
        }
        particle.Node.Position = finished.magnifierImage.Position;
        particle.StartColour = finished.setColor;
        particle.Node.Active = true;
        yield return Wait.Seconds(0.6f);

        finished.magnifierImage.Alpha = 0;
        finished.magnifierImage.FadeTo(1, 0.3f);
        next?.body.ScaleTo(1.1f, 0.3f);
        next?.lockImage.FadeTo(0, 0.3f);
        yield return Wait.Seconds(0.3f);

        if (next is not null) next.nameText.Node.Active = true;
        if (PlayerPrefsManager.GetLevel() <= 5) PopupManager.instance.OpenSetTutorialPopup(EnableInteractions);
        if (StarterPackPopupControl.SetEndStarterPack()) PopupManager.instance.OpenStarterPackPopup();
        yield return Wait.Seconds(0.3f);

        // After a whole section the sparkles stay on until the map is disabled.
        if (!sectionFinished) particle.Node.Active = false;
        yield return Wait.Seconds(1);
        next?.body.ScaleTo(1, 0.3f);
    }

    /// <summary>The next section's card comes out from under its cover.</summary>
    private static IEnumerator UnlockSectionAnimation(SectionScrollerItem row)
    {
        var card = row.Card;
        card.questionMarkImage.FadeTo(0, UnlockTime);
        card.coverImage.FadeTo(0, UnlockTime);
        card.setHolderTransform.Active = true;
        // The holder was inactive while the section was locked, so the buttons start from zero
        // size and grow as the cover fades.
        foreach (var button in row.setButtons)
        {
            button.Node.Scale = default;
            button.Node.ScaleTo(1, UnlockTime);
        }
        yield return Wait.Seconds(UnlockTime);
        // Made transparent before it is switched on, or the title would show at full strength
        // before its fade.
        card.title.Alpha = 0;
        card.title.Active = true;
        card.title.FadeTo(1, UnlockTime);
    }

    /// <summary>The finished section gets its tick.</summary>
    private static IEnumerator CurrentSectionCompleteAnim(SectionScrollerItem row)
    {
        var tick = row.Card.completeBgTickImage;
        tick.Alpha = 0;
        tick.Active = true;
        yield return Wait.Seconds(1.5f);
        tick.FadeTo(1, 0.4f);
    }
}
