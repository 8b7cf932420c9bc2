using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.Tools.Internal;
using codesubmodule;
using Lumo;

/// <summary>The pictures of a section: the one of the set just finished is taken into its place.</summary>
public sealed class EndGameCollection : Component
{
    private const float SlotSize = 120, Gap = 16;

    private EndGameCardSlot[] slots = [];

    /// <summary>The landscapes of all sets of the section.</summary>
    public required string[] cardImages;

    /// <summary>How many sets the section has, and which of them was played; that one's place is filled.</summary>
    public required int totalSection, active;

    /// <summary>The picture's card.</summary>
    public Node? card;

    /// <summary>Shown when the card has arrived.</summary>
    public required Node tick;

    /// <summary>The screen that it is a part of.</summary>
    public required EndGameDPController screen;

    protected override void OnBuild()
    {
        slots = [.. cardImages.Take(totalSection).Select(static picture => new EndGameCardSlot(picture))];
        Node.Add(new Row { Gap = Gap, Along = 0.5f });
        foreach (var slot in slots) Node.Add(new Node("Slot", Rect.Centre(SlotSize, SlotSize)) { slot });
        foreach (var slot in slots.Take(active)) slot.ActiveSlot();
    }

    /// <summary>A routine: the card flies into its place; then the bar above comes back.</summary>
    public IEnumerator GoToSlot(Action? openShop, Action? openSettings, Action? checkButterflyRewardHolderShouldBeSeen)
    {
        screen.animator.SetTrigger("claimCard");
        var card = this.card!;
        var slot = slots[active];
        new Sequence(card).Then(card.ScaleTo(1.2f, 0.5f)).Then(() =>
        {
            StandartAnims.CardMove(card, slot.Node, 30, 0.75f, true);
            // The slot is smaller than the card that arrives.
            card.FadeTo(0, 0.15f).Delay(0.6f);
        });
        yield return Wait.Seconds(1.15f);
        openShop.SafeInvoke();
        if (UserData.HasNoAds()) openSettings.SafeInvoke();
        checkButterflyRewardHolderShouldBeSeen.SafeInvoke();
        slot.OpenSlot();
        yield return Wait.Seconds(1.1f);
        screen.animator.SetTrigger("afterCard");
        tick.Active = true;
    }
}
