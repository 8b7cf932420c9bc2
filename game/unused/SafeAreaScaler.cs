using Lumo;

/// <summary>Leaves the screen's upper tenth to a banner while there are any, and fits objects to narrow screens.</summary>
public sealed class SafeAreaScaler : SceneSingleton<SafeAreaScaler>
{
    private const float Banner = 0.1f;

    /// <summary>What is made smaller on screens narrower than the design.</summary>
    public Node[] scales = [];

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        calculateSafeArea();
        Node.Get<ViewScaler>()?.scale();
        scaleothers();
    }

    public void calculateSafeArea()
    {
        var banner = PlayerPrefsManager.GetNoAd() ? 0 : Banner * Stage.Size.Y;
        Node.Rect = Rect.Fill;
        Node.OffsetMax = new(0, -banner);
        ViewScaler.height = Stage.Size.Y - banner;
    }

    public void scaleothers()
    {
        var scale = Math.Min(1, Stage.Size.X / Stage.Size.Y / (Rect.Design.X / Rect.Design.Y));
        foreach (var node in scales) node.Scale = new(scale);
    }
}
