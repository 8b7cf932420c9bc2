/*
 * Lists the rewards for invited friends against the stored counts and lets the player share the
 * link. OnBuild makes the rows once; Open shows the stored values through Initialize and then asks
 * the server, whose reply may run Initialize again. Initialize can thus run repeatedly, and it
 * rebuilds the list of rows in use each time. The rows read that list to claim together and call
 * ShowNextStep afterwards.
 */
using Lumo;
using static InviteFriendListItemStatus;

/// <summary>Shows how many friends have come and what they bring, and shares the player's invitation.</summary>
public sealed class InviteFriendPanel : Popup
{
    private const float CopiedSeconds = 2.5f;

    public readonly BrioText explanation = new(Look.Small) { MaxLines = 1 }, friendAmountText = new(Look.Title.In(Look.Set.Tile));
    public readonly BrioButton inviteButton = new(Look.Primary) { LineIcon = "copy" };

    /// <summary>The rows in use.</summary>
    public readonly List<InviteFriendListItem> list = [];

    private Node listTransform = null!;

    protected override void OnBuild()
    {
        var panel = new Node("Panel", Rect.OnScreen(30, 200, 690, 1080))
        {
            new Panel("love-letter"),
            new Column { Padding = new(Look.Padding, 124, Look.Padding, 40), Gap = 10, Stretch = true },
            new SizeToContent { Width = false },
            new Node("Header", Rect.Centre(0, 56)) { new BrioText(Look.Title, LanguageScript.InviteFriendHeader) { MaxLines = 1 } },
            new Node("Explanation", Rect.Centre(0, 36)) { explanation },
            new Node("Count", Rect.Centre(0, 64))
            {
                new Row { Gap = 16, Along = 0.5f },
                Inline.Text(Look.Body, LanguageScript.InviteFriendSuccessfulInvites, maxWidth: 480),
                new Node("Amount") { friendAmountText, new SizeToContent() },
            },
            new Node("List")
            {
                new Column { Gap = 14, Padding = new(0, 0, 0, 18), Stretch = true },
                new SizeToContent { Width = false },
            }.Out(out listTransform),
            new Node("Invite", Rect.Centre(0, 100)) { inviteButton },
            CloseButton.Make(Close),
        };
        AddPanel(panel, "PopupOpen", "PopupClose");
        // Builds rows up to the limit that Rewards() keeps to, so Initialize only has to fill or
        // hide them, and its Zip finds a row for each reward.
        for (var i = 0; i < InviteFriendParameters.MostRewards; i++)
            listTransform.Add(new Node("Row", Rect.Centre(0, InviteFriendListItem.Height)) { new InviteFriendListItem(this) });
        inviteButton.Click = InviteButtonClicked;
    }

    public void Open()
    {
        Appear("PopupOpen", sound: null);
        ShowInviteText();
        Initialize();
        // The stored count is on screen already; a valid reply stores the new one and calls
        // Initialize again. Without a shared link no request goes out.
        InviteFriend.instance.CheckPrize();
    }

    /// <summary>Shows what is stored now.</summary>
    public void Initialize()
    {
        var parameters = RemoteClasses.instance.inviteFriendParameters;
        var (friends, claimed, rewards) = (InviteFriend.GetSuccessfulInviteCount(), InviteFriend.GetClaimedCount(), parameters.Rewards());
        explanation.SetText(LanguageScript.InviteFriendExplanation.Replace("%@", $"{parameters.targetLevel}"));
        friendAmountText.SetText($"{friends}");
        list.Clear();
        foreach (var row in listTransform.Children) row.Active = false;
        foreach (var (reward, row) in rewards.Zip(listTransform.Children))
        {
            list.Add(row.Get<InviteFriendListItem>()!);
            // Claimed is tested first, since a paid row can have enough friends too and would
            // otherwise be offered again. With 5 friends and 3 claimed, rows of 1, 3, 5 and 10
            // become CLAIMED, CLAIMED, WAITING and NORMAL.
            list[^1].Init(reward, claimed >= reward.Friends ? CLAIMED : friends >= reward.Friends ? WAITING : NORMAL);
        }
        ShowNextStep();
    }

    /// <summary>While a reward waits, its button is the one that stands out.</summary>
    public void ShowNextStep() => inviteButton.Style = list.Exists(static row => row.status == WAITING) ? Look.Coloured : Look.Primary;

    public void InviteButtonClicked()
    {
        SoundManager.instance.Click();
        InviteFriend.instance.Generate();
        inviteButton.text.SetText(AutoLanguage.dict.GetValueOrDefault("CopiedText", ""));
        // Restarts the time for a repeated tap: after taps at 0 and 2 seconds the label returns at
        // 4.5, not at 2.5.
        CancelInvoke(ShowInviteText);
        Invoke(ShowInviteText, CopiedSeconds);
    }

    private void ShowInviteText() => inviteButton.text.SetText(LanguageScript.InviteText);

    public override void Close()
    {
        if (!BeginClosing()) return;
        SoundManager.instance.Click();
        StartRoutine(Vanish("PopupClose", 0.35f));
    }
}
