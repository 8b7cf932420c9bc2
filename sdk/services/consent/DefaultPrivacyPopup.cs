/*
 * Shows the consent question on three pages, one visible at a time, and hands the answer to
 * PrivacyManager. OnBuild makes the pages hidden; OnStart then ticks the choices from the stored
 * status and calls Show, so OnBuild has to run first. Ticks live only in this component until
 * ContinueToGame turns them into one ApplyConsent or RevokeConsent. Those calls store the answer
 * and ask the platform's manager to close the popup, so nothing here closes it after an answer.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Privacy.Internal;

/// <summary>
/// The consent popup: the question, what it means, and the two choices one by one. Nothing is ticked that the player
/// hasn't ticked. Opened later than in the first scene it shows the choices at once, and can be left without an answer.
/// </summary>
public sealed class DefaultPrivacyPopup : Component
{
    private const int Question = 0;
    private const int LearnMore = 1;
    private const int Choices = 2;

    /// <summary>
    /// Indexed by the three constants above and filled in OnBuild; GoToPage relies on each entry
    /// being there.
    /// </summary>
    private readonly Node[] pages = new Node[3];
    private readonly ChoiceRow _both;
    private readonly ChoiceRow _ads;
    private readonly ChoiceRow _measuring;
    private bool consent1Value;
    private bool consent2Value;
    private int currentPageIndex;
    private bool privacyMode;

    /// <summary>
    /// The rows take instance methods as click handlers, which a field initializer can't refer to,
    /// so they are made here.
    /// </summary>
    public DefaultPrivacyPopup()
    {
        _both = new(Text("both"), UIElements.WithClick(ChangeBothConsents));
        _ads = new(Text("ads"), UIElements.WithClick(ChangeConsent1));
        _measuring = new(Text("measure"), UIElements.WithClick(ChangeConsent2));
    }

    public static Node Build() => new("PrivacyPanel", Rect.Fill) { new DefaultPrivacyPopup() };

    /// <summary>Opens the first page; in privacy mode that is the one with the choices.</summary>
    public void Show(bool inPrivacyMode)
    {
        // CheckPrivacyModeAndGoBack reads this later to choose between closing and going back.
        // Outside privacy mode the event reports status 0, the number of ConsentStatus.Unknown;
        // PrivacyManager sends the same event with 1 or -1 once there is an answer.
        privacyMode = inPrivacyMode;
        GoToPage(privacyMode ? Choices : Question);
        if (!privacyMode) Analytics.LogEvent("gdpr_status", new EventParam("status", 0));
    }

    public void GoToPage(int pageNo)
    {
        // Hiding comes before showing, so going to the page that is already open leaves it
        // visible.
        pages[currentPageIndex].Active = false;
        pages[pageNo].Active = true;
        currentPageIndex = pageNo;
    }

    // ---- choices -----------------------------------------------------------------------------------------------

    /// <summary>One consent is stored, for both choices together: anything less is a refusal.</summary>
    private bool AllowsBoth => consent1Value && consent2Value;

    /// <summary>
    /// Both arguments are worked out before SetConsents changes anything, so the two choices get
    /// the same value. With only ads ticked, AllowsBoth is false and both become ticked; a further
    /// click clears both.
    /// </summary>
    public void ChangeBothConsents() => SetConsents(ads: !AllowsBoth, measuring: !AllowsBoth);

    public void ChangeConsent1() => SetConsents(!consent1Value, consent2Value);

    public void ChangeConsent2() => SetConsents(consent1Value, !consent2Value);

    public void ConsentBothAndAskConfirmation()
    {
        // This only sets the ticks and returns to the question. Nothing is stored until the player
        // presses play there.
        SetConsents(true, true);
        GoToPage(Question);
    }

    public void ContinueToGame()
    {
        // A single tick is stored as a refusal: ads on and measuring off ends in RevokeConsent.
        if (AllowsBoth) PrivacyManager.ApplyConsent();
        else PrivacyManager.RevokeConsent();
    }

    public void CheckPrivacyModeAndGoBack()
    {
        // Leaving in privacy mode removes the popup without touching the stored answer. Otherwise
        // the ticks stay as they are and show up again in the combined row of the question page.
        if (privacyMode) Node.Destroy();
        else GoToPage(Question);
    }

    public static void OpenPrivacyPolicy() => Services.Device.OpenLink(TavikData.Instance.PrivacyPolicy);

    private void SetConsents(bool ads, bool measuring)
    {
        // Values and rows change only here, which keeps them in step. The two values are set first
        // because AllowsBoth reads them for the combined row.
        consent1Value = ads;
        consent2Value = measuring;
        _both.On = AllowsBoth;
        _ads.On = ads;
        _measuring.On = measuring;
    }

    // ---- view --------------------------------------------------------------------------------------------------

    protected override void OnBuild()
    {
        // A horizontal scale of -1 mirrors the whole popup for right-to-left languages, so the
        // positions below are written for left-to-right only.
        Node.Scale = new(InternalLocalization.RightToLeft ? -1 : 1, 1);
        Node.Add(new Node("Dim", Rect.Fill) { new Dim() });
        // Without a policy address its buttons are left out and their neighbours move: the hint
        // drops from 384 to 428, and the back button goes to 172, which centres its 256 units in
        // the 600 wide panel.
        var hasPolicy = TavikData.Instance.PrivacyPolicy != "";
        var panel = new Node("Panel", Rect.OnScreen(75, 470, 600, 768)) { new Panel("locked") };
        pages[Question] = Page("title", "question",
            Part(36, 250, 528, 112, _both),
            Part(36, hasPolicy ? 384 : 428, 528, 40, new Label(Look.Small, Text("later"))),
            Part(36, 530, 528, 104, new Button(Look.Primary, UIElements.WithClick(ContinueToGame)) { Text = Text("play"), LineIcon = "play" }),
            Link(36, "more", () => GoToPage(LearnMore)),
            Link(308, "settings", () => GoToPage(Choices)));
        // The buttons of this page differ in effect: allowing ticks both choices and returns to
        // the question, while refusing is stored at once.
        pages[LearnMore] = Page("about", null,
            new Node("About", Rect.At(36, 190, 528, 240)) { new Label(Look.Small.In(Look.Ink)), new InternalPubLocalizedText("privacy_about_text") },
            Part(36, 456, 528, 80, new Button(Look.Secondary, UIElements.WithClick(ConsentBothAndAskConfirmation)) { Text = Text("allow") }),
            Part(36, 552, 528, 80, new Button(Look.Secondary, UIElements.WithClick(() => GoToPage(Choices))) { Text = Text("change") }),
            Part(36, 648, 528, 80, new Button(Look.Secondary, UIElements.WithClick(PrivacyManager.RevokeConsent)) { Text = Text("refuse") }));
        pages[Choices] = Page("choices", "choices_text",
            Part(36, 250, 528, 112, _ads),
            Part(36, 380, 528, 112, _measuring),
            Part(36, 530, 528, 104, new Button(Look.Primary, UIElements.WithClick(ContinueToGame)) { Text = Text("save") }),
            Link(hasPolicy ? 36 : 172, "back", CheckPrivacyModeAndGoBack));
        if (hasPolicy)
        {
            pages[Question].Add(Part(172, 436, 256, 72, new Button(Look.Secondary, UIElements.WithClick(OpenPrivacyPolicy)) { Text = Text("policy") }));
            pages[Choices].Add(Link(308, "policy", OpenPrivacyPolicy));
        }
        foreach (var page in pages) panel.Add(page);
        Node.Add(panel);

        panel.Scale = new(0.86f);
        panel.ScaleTo(1, Look.PopupTime).Ease(Ease.OutBack);
        Node.Alpha = 0;
        Node.FadeTo(1, Look.DimTime);
    }

    protected override void OnStart()
    {
        // Only a stored Consented ticks the rows in advance; Denied and Unknown both leave them
        // empty. In the first scene they start empty whatever is stored.
        var later = Scenes.ActiveIndex != 0;
        var given = later && PrivacyManager.GetStatus() == ConsentStatus.Consented;
        SetConsents(given, given);
        Show(later);
    }

    private static Node Page(string title, string? subtitle, params Node[] parts)
    {
        // The title serves as node name and as text key. Pages start hidden, so GoToPage has to
        // reveal the first one.
        var page = new Node(title, Rect.Fill) { Part(36, 120, 528, 60, new Label(Look.Title, Text(title))) }.Hidden();
        if (subtitle is not null) page.Add(Part(36, 182, 528, 44, new Label(Look.Body.In(Look.SecondInk), Text(subtitle))));
        foreach (var part in parts) page.Add(part);
        return page;
    }

    private static Node Link(float x, string text, Action click) =>
        Part(x, 660, 256, 72, new Button(Look.Secondary, UIElements.WithClick(click)) { Text = Text(text) });

    private static Node Part(float x, float y, float width, float height, Component what) =>
        new(what.GetType().Name, Rect.At(x, y, width, height)) { what };

    private static string Text(string key) => InternalLocalization.GetText("privacy_" + key);
}
