/*
 * Shows one panel with five stars and keeps a second, hidden one with complaints to tick; ShowList
 * swaps the first for the second. Open stores the model, from which later taps take their sounds,
 * their keys and the callback to the store. The rate, send and close buttons all go through Leave,
 * which lets only the first of them pass, and each then logs an event of its own.
 */
using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Asks for stars and leads to the store's page. It also has a list of complaints to tick.</summary>
public sealed class RateUsPopupScriptZelta : Popup
{
    private const int Stars = 5, MostComplaints = 6;
    private const float Height = 570, StarSide = 96, ComplaintHeight = 80;

    public readonly BrioText titleText = new(Look.Title), infoText = new(Look.Body.In(Look.SecondInk)) { Vertical = 0 };

    private readonly BrioButton _rate = new(Look.Primary), submitButton = new(Look.Primary);
    private readonly List<Picture> _stars = [];
    /// <summary>
    /// Filled row by row as Complaint builds the list, and read again by OnSubmitClicked to see
    /// which boxes are ticked.
    /// </summary>
    private readonly List<(string Key, Tick Box)> _complaints = [];
    /// <summary>
    /// Empty until Open replaces it, so a tap before that finds no sounds and no keys instead of a
    /// null model.
    /// </summary>
    private RateUsPopupModel model = new();
    private Node rateUsPopup1 = null!, rateUsPopup2 = null!, complainHolder = null!;

    /// <summary>
    /// 0 until a star is tapped. It decides how many stars are coloured and whether "rate_us" is
    /// logged with "yes", but not whether the store opens.
    /// </summary>
    public int starCount { get; private set; }

    protected override void OnBuild()
    {
        rateUsPopup1 = Make("red-heart", titleText, infoText, "RateUsPopupOpening", "RateUsPopupClosing", Height);
        var stars = new Node("Stars", Rect.At(40, 286, 520, StarSide)) { new Row { Gap = 6, Along = 0.5f } };
        // Counts from 1, since the number is what a tap on that star means; its picture lies at
        // count - 1 in _stars.
        for (var count = 1; count <= Stars; count++) stars.Add(Star(count));
        rateUsPopup1.Add(stars);
        rateUsPopup1.Add(Button(158, 284, _rate, Height));
        rateUsPopup1.Add(CloseButton.Make(OnBackClicked));

        Node.Add(new Node("Complaints", Rect.OnScreen(75, 280, 600, 860))
        {
            new Panel("speech-balloon"),
            new Column { Padding = new(Look.Padding, 124, Look.Padding, 44), Gap = 24, Stretch = true },
            new SizeToContent { Width = false },
            new Node("Header", Rect.Centre(0, 56)) { new BrioText(Look.Title, LanguageScript.RateUsWrongText) { MaxLines = 1 } },
            new Node("List") { new Column { Gap = 12, Stretch = true }, new SizeToContent { Width = false } }.Out(out complainHolder),
            new Node("Send", Rect.Centre(0, 88)) { submitButton },
            CloseButton.Make(OnBackClicked),
        }.Out(out rateUsPopup2).Hidden());
        // ShowList and Leave play these clips by name, so the names must stay the same there.
        animator.Clip("RateUsListOpening", () => Entrance.Open(rateUsPopup2)).Clip("RateUsListClosing", () => Entrance.Close(rateUsPopup2));
        _rate.Click = OnRateClicked;
        submitButton.Click = OnSubmitClicked;
    }

    private Node Star(int count)
    {
        // Stars must be added in rising order, because StarClicked colours them by their index.
        // The new picture is also the last one, which the node below takes with [^1].
        _stars.Add(new("icons/colour/star") { Grey = true });
        var button = new BrioButton(() => StarClicked(count)) { disableAvoidMulticlick = true };
        return new($"Star{count}", Rect.Centre(StarSide, StarSide)) { _stars[^1], button };
    }

    public void Open(RateUsPopupModel model)
    {
        this.model = model;
        Appear("RateUsPopupOpening", model.popupOpenSound);
        titleText.SetText(model.titleText);
        infoText.SetText(model.infoText);
        _rate.text.SetText(model.rateText);
        submitButton.text.SetText(model.sendText);
        Analytics.LogEvent("rate_us_shown", new EventParam("level", PlayerPrefsManager.GetTotalPlayedLevelCount()));
    }

    public void StarClicked(int count)
    {
        model.clickSound?.Invoke();
        starCount = count;
        // A count of 3 colours the indexes 0 to 2 and greys 3 and 4; a later tap on a lower star
        // takes colour away again.
        for (var i = 0; i < Stars; i++) _stars[i].Grey = i >= count;
    }

    /// <summary>Any number of stars leads to the store.</summary>
    public void OnRateClicked()
    {
        if (!Leave()) return;
        // The store opens only after the delay GoneAfter. As Leave has passed just before, a
        // second tap can't open it twice.
        Invoke(() => model.openNativeRateUs.SafeInvoke(), GoneAfter);
        // With fewer than five stars the store opens all the same, but this event isn't logged.
        if (starCount == Stars) Analytics.LogEvent("rate_us", new EventParam("answer", "yes"));
    }

    public void OnBackClicked()
    {
        if (Leave()) Analytics.LogEvent("rate_us", new EventParam("answer", "closed"));
    }

    /// <summary>
    /// Closing from outside counts as the player's refusal: it makes the same sounds and logs
    /// "closed".
    /// </summary>
    public override void Close() => OnBackClicked();

    /// <summary>Shows the complaints in place of the stars; keys that have no text are left out.</summary>
    public void OpenRateUsList() => StartRoutine(ShowList());

    private IEnumerator ShowList()
    {
        animator.Play("RateUsPopupClosing");
        yield return Wait.Seconds(0.4f);
        // During the wait the popup may have begun to close, or another call may have shown the
        // list already; going on would then reopen it or add the rows twice.
        if (Closing || rateUsPopup2.Active) yield break;
        // Filtering comes before counting, so a key without a text takes none of the six places:
        // of eight keys with one unknown, the first six of the other seven are shown.
        foreach (var key in model.currentRateUsStrings.Where(model.rateUsStrings.ContainsKey).Take(MostComplaints)) complainHolder.Add(Complaint(key));
        model.popupOpenSound?.Invoke();
        (rateUsPopup1.Active, rateUsPopup2.Active) = (false, true);
        animator.Play("RateUsListOpening");
    }

    /// <summary>
    /// The key must be in rateUsStrings, as its text is looked up without a check; the filter in
    /// ShowList sees to that.
    /// </summary>
    private Node Complaint(string key)
    {
        var box = new Tick();
        _complaints.Add((key, box));
        return new(key, Rect.Centre(0, ComplaintHeight))
        {
            new Shape(Look.Row, 28),
            new BrioButton(box.Turn) { disableAvoidMulticlick = true, disableEventTrigger = true },
            new Node("Box", Rect.At(16, 12, 56, 56)) { box },
            new Node("Text", Rect.At(92, 0, 408, ComplaintHeight))
            {
                new BrioText(Look.Body, model.rateUsStrings[key]) { Align = Align.Start, MaxLines = 1 },
            },
        };
    }

    public void OnSubmitClicked()
    {
        if (!Leave()) return;
        // Each key is followed by a comma: "ads" and "hard" give "ads,hard,". With nothing ticked,
        // the event is still logged with an empty text.
        var ticked = _complaints.Where(static complaint => complaint.Box.On).Select(static complaint => complaint.Key + ",");
        Analytics.LogEvent("rateus_complains", new EventParam("complains", string.Concat(ticked)));
    }

    /// <returns>False if it was closing already.</returns>
    private bool Leave()
    {
        // Stands before the sounds, so that a tap on a popup that is closing already is silent
        // too.
        if (!BeginClosing()) return false;
        model.clickSound?.Invoke();
        model.popupCloseSound?.Invoke();
        // It outlasts the wait for the store's page.
        StartRoutine(Vanish(rateUsPopup2.Active ? "RateUsListClosing" : "RateUsPopupClosing", GoneAfter + 0.5f));
        return true;
    }
}
