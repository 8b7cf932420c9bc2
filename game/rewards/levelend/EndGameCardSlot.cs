/*
 * Shows one picture of the collection, covered by a dark overlay and a question mark until its set
 * is finished. ActiveSlot uncovers it at once, for earlier sets, and OpenSlot does so with an
 * animation when the card lands.
 */
using Lumo;

/// <summary>The place of one set's picture in the section's collection.</summary>
public sealed class EndGameCardSlot(string picture) : Component
{
    private const float Radius = 30;

    private Node overlay = null!;
    private Node question = null!;
    private Node tick = null!;

    protected override void OnBuild()
    {
        Node.Add(new Shape(new Surface(Look.White) { Shadow = new(8, 16, -2) }, Radius));
        Node.Add(new Node("Picture", Rect.Fill.Inset(4)) { new Picture(picture, Fit.Cover) { Radius = Radius - 4, Mirrors = true } });
        Node.Add(new Node("Overlay", Rect.Fill.Inset(4)) { new Shape(Look.Set.Header.Faded(0.86f), Radius - 4) }.Out(out overlay));
        Node.Add(new Node("Question", Rect.Fill) { new Label(Look.ScreenTitle.In(Look.White), LanguageScript.UnknownText) }.Out(out question));
        Node.Add(new Node("Tick", Rect.Centre(40, 40, 50, -50)) { Badge.Done() }.Out(out tick));
        // Only OpenSlot fades the tick in, so slots filled by ActiveSlot show none.
        tick.Alpha = 0;
    }

    /// <summary>The picture is there already.</summary>
    public void ActiveSlot() => overlay.Active = question.Active = false;

    /// <summary>The picture arrives now.</summary>
    public void OpenSlot()
    {
        overlay.FadeTo(0, 0.1f).Delay(0.1f);
        question.FadeTo(0, 0.1f).OnDone(() => Sparkle.On(Node));
        // The slot swells and settles within 0.7 seconds, starting as the overlay begins to fade.
        new Sequence(Node).Rest(0.1f).Then(Node.ScaleTo(1.1f, 0.3f)).Then(Node.ScaleTo(1, 0.3f));
        tick.FadeTo(1, 0.5f).Delay(0.25f);
    }
}
