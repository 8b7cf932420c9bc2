using Brio.Tavik.Tools;
using Lumo;

/// <summary>The popup about new levels: get an update now if there is one, or later.</summary>
public sealed class NewLevelsComingController(Action closed) : Component
{
    private const float Time = 0.3f;

    private Node _fade = null!;
    private Node _pop = null!;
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
        if (!NativeData.IsUpdateAvailable)
        {
            _pop.Add(new Node("Later", Rect.At(150, 338, 300, 88)) { new BrioButton(Look.Primary.Flat(), onLaterClicked) { Text = LanguageScript.OKText } });
            return;
        }
        _pop.Add(new Node("Later", Rect.At(40, 338, 200, 88)) { new BrioButton(Look.Secondary, onLaterClicked) { Text = LanguageScript.LaterText } });
        _pop.Add(new Node("CheckStore", Rect.At(260, 338, 300, 88)) { new BrioButton(Look.Primary.Flat(), onCheckStoreClicked) { Text = LanguageScript.CheckStoreText } });
    }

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

    public void onLaterClicked()
    {
        if (Close()) SoundManager.instance.SlideOut();
    }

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
