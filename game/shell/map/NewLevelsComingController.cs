/*
 * Shows a small dialog over a dimmed map and reports through the callback when it is dismissed.
 * OnBuild lays out the panel with one or two buttons, and OnCreate lets it grow into view. Both
 * buttons go through Close, which lets the first call through, starts the closing animation and
 * runs the callback; the node destroys itself when the panel has shrunk.
 */
using Brio.Tavik.Tools;
using Lumo;

/// <summary>The popup about new levels: look for them on the store's page, if the game has one, or later.</summary>
public sealed class NewLevelsComingController(Action closed) : Component
{
    /// <summary>
    /// Seconds for the fade and the scaling, on the way in and out.
    /// </summary>
    private const float Time = 0.3f;

    private Node _fade = null!;
    private Node _pop = null!;
    /// <summary>
    /// Set by the first Close and not reset, since the popup is destroyed afterwards.
    /// </summary>
    private bool _closing;

    protected override void OnBuild()
    {
        Node.Add(new Node("Fade", Rect.Fill) { new Dim() }.Out(out _fade));
        Node.Add(new Node("Pop", Rect.Centre(600, 470))
        {
            new Panel("world-map"),
            new Node("Title", Rect.At(48, 124, 504, 54)) { new Label(Look.Title, LanguageScript.NewLevelsComingText) },
            new Node("Text", Rect.At(48, 190, 504, 90)) { new Label(Look.Body.In(Look.SecondInk), LanguageScript.NewLevelsInfoText) },
        }.Out(out _pop));
        // A single button stands in the middle of the 600 wide panel: 150 + 300 + 150.
        if (!StorePage.Exists)
        {
            AddButton("Later", 150, 300, new(Look.Primary.Flat(), onLaterClicked) { Text = LanguageScript.OKText });
            return;
        }
        // Two buttons share the width: 40 to 240 and 260 to 560, with 40 left at either side and
        // 20 between them.
        AddButton("Later", 40, 200, new(Look.Secondary, onLaterClicked) { Text = LanguageScript.LaterText });
        AddButton("CheckStore", 260, 300, new(Look.Primary.Flat(), onCheckStoreClicked) { Text = LanguageScript.CheckStoreText });
    }

    private void AddButton(string name, float x, float width, BrioButton button) => _pop.Add(new Node(name, Rect.At(x, 338, width, 88)) { button });

    protected override void OnCreate()
    {
        _fade.Alpha = 0;
        _fade.FadeTo(1, Time);
        _pop.Scale = default;
        // A tap meant for the map does nothing here.
        _pop.TakesTouches = false;
        _pop.ScaleTo(1, Time).Ease(Ease.OutBack).OnDone(() => _pop.TakesTouches = true);
    }

    private void onCheckStoreClicked()
    {
        if (Close()) Services.Device.OpenLink(NativeData.StoreURL);
    }

    /// <summary>
    /// Public because the manager calls it too, when the back key closes the popup.
    /// </summary>
    public void onLaterClicked()
    {
        if (Close()) SoundManager.instance.SlideOut();
    }

    /// <summary>
    /// True for the call that closes, false for later ones, so a second tap during the animation
    /// neither opens the store nor plays a sound. The callback runs at once, while the panel is
    /// still shrinking.
    /// </summary>
    private bool Close()
    {
        if (_closing) return false;
        _closing = true;
        SoundManager.instance.Click();
        Node.TakesTouches = false;
        _fade.FadeTo(0, Time);
        _pop.ScaleTo(0, Time).Ease(Ease.InQuad).OnDone(Node.Destroy);
        closed();
        return true;
    }
}
