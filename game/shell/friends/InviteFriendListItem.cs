/*
 * Draws one row of rewards and pays it out when the player claims. InviteFriendPanel builds the
 * rows empty and calls Init with a reward and a status at each refresh; Show then turns the status
 * into what is visible. A tap on the claim button pays this row and the panel's other waiting
 * rows, stores the highest friend count paid, and lets the panel restyle its invite button. Init
 * must come before a claim, since Claim pays from the reward it stored.
 */
using Brio.Tavik.GameData;
using Lumo;
using static InviteFriendListItemStatus;

/// <summary>A row of the invite panel: so many friends bring these coins and days in the club.</summary>
public sealed class InviteFriendListItem(InviteFriendPanel inviteFriendPanel) : Component
{
    public const float Height = 116;

    private static readonly Surface Reached = Look.Row with { Fill = Look.Done.Mix(Look.White, 0.88f), Outline = new(Look.Done, 3) };

    public readonly BrioText friendCountText = new(Look.Heading.At(31)) { Align = Align.Start, MaxLines = 1 },
        coinAmountText = new(Look.Small.In(Look.Ink)), proAmountText = new(Look.Small.In(Look.Set.Tile));

    public readonly BrioButton claimButton = new(Look.Primary);

    private readonly Shape bg = new(Look.Row, Look.CardRadius);
    private Node claimedImg = null!, unclaimedImg = null!, coinSection = null!, proSection = null!;
    private InviteReward _reward;

    /// <summary>
    /// Starts as NORMAL, the enum's zero value, so a click before Init pays nothing. Show alone
    /// sets it, which keeps it in step with the visible parts.
    /// </summary>
    public InviteFriendListItemStatus status { get; private set; }

    protected override void OnBuild()
    {
        Node.Add(bg);
        Node.Add(new Node("Friends", Rect.At(28, 12, 380, 42)) { friendCountText });
        Node.Add(new Node("Rewards", Rect.At(28, 54, 400, 52))
        {
            new Row { Gap = 22, Along = 0 },
            Gift("coin", coinAmountText).Out(out coinSection),
            Gift("crown", proAmountText).Out(out proSection),
        });
        proSection.Add(Inline.LineIcon("info", 26, Look.Set.Tile));
        proSection.Add(new BrioButton(PopupManager.instance.OpenClubInformation));
        Node.Add(new Node("Claimed", Rect.At(518, 28, 60, 60))
        {
            new Shape(Look.Done, Shape.Pill), Inline.LineIcon("check", 36, Look.White, weight: 3.6f),
        }.Out(out claimedImg));
        Node.Add(new Node("Unclaimed", Rect.At(518, 28, 60, 60))
        {
            new Shape(Look.Track, Shape.Pill), Inline.LineIcon("lock", 32, Look.SecondInk),
        }.Out(out unclaimedImg));
        // Overlaps the two badges: the button spans 436 to 592 across, they span 518 to 578. Show
        // therefore leaves just one of the three active.
        Node.Add(new Node("Claim", Rect.At(436, 18, 156, 76)) { claimButton });
        claimButton.Click = ClaimButtonOnClick;
    }

    private static Node Gift(string icon, BrioText amount) => new(icon, Rect.Centre(0, 52))
    {
        new Row { Gap = 8 },
        new SizeToContent { Height = false },
        Inline.Icon(icon, 36),
        new Node("Amount") { amount, new SizeToContent() },
    };

    public void Init(InviteReward reward, InviteFriendListItemStatus status)
    {
        _reward = reward;
        Node.Active = true;
        friendCountText.SetText(Counted(reward.Friends, LanguageScript.InviteFriendFriendCount, LanguageScript.InviteFriendFriendCountPlural));
        proAmountText.SetText(Counted(reward.ClubDays, LanguageScript.InviteFriendFriendDayText, LanguageScript.InviteFriendFriendDayTextPlural));
        coinAmountText.SetText(BrioUtils.SeperateThausand(reward.Coins));
        claimButton.text.SetText(LanguageScript.ClaimText);
        coinSection.Active = reward.Coins > 0;
        proSection.Active = reward.ClubDays > 0;
        Show(status);

        // Takes the singular for 0 and 1 and the plural from 2 on, with the number in place of %@.
        static string Counted(int count, string one, string several) => (count < 2 ? one : several).Replace("%@", $"{count}");
    }

    private void Show(InviteFriendListItemStatus newStatus)
    {
        status = newStatus;
        bg.Take(status == WAITING ? Reached : Look.Row);
        claimButton.Node.Active = status == WAITING;
        claimedImg.Active = status == CLAIMED;
        unclaimedImg.Active = status == NORMAL;
    }

    /// <summary>Takes every reward that waits: only the highest claimed row is stored.</summary>
    public void ClaimButtonOnClick()
    {
        if (status != WAITING) return;
        Claim();
        // This row is CLAIMED by now and falls out of the filter, so it isn't paid twice. The
        // others must be paid too: the panel shows a row as claimed once the stored count reaches
        // its friends, so a lower row left waiting would lose its button at the next refresh.
        foreach (var row in inviteFriendPanel.list.Where(static row => row.status == WAITING)) row.Claim();
        inviteFriendPanel.ShowNextStep();
        Balances.ShowCoins();
        SoundManager.instance.InviteFriendPrize();
    }

    private void Claim()
    {
        // Max keeps the count from falling when a lower row follows: with 5 claimed first and then
        // 3, it stays 5.
        InviteFriend.SetClaimedCount(Math.Max(InviteFriend.GetClaimedCount(), _reward.Friends));
        PlayerPrefsManager.IncreaseCoin("invitefriend", _reward.Coins, CoinIncreaseSource.InviteFriend, requireLogging: true, onlyLog: false);
        PlayerPrefsManager.SetFreeProDate(_reward.ClubDays);
        Analytics.LogEvent("invfri_claimed", new EventParam("target", _reward.Friends));
        Show(CLAIMED);
        claimedImg.PunchScale(new(0.4f), 0.5f, 2);
    }
}
