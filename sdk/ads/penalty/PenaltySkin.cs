using Brio.Tavik.Core;
using Lumo;
using SkiaSharp;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Stands in the banner's place and asks a player who stays offline to come back: quietly, or in red with changing pictures.</summary>
public sealed class PenaltySkin : Component
{
    private readonly List<(Label Label, string Key)> _texts = [];
    private Node _softBanner = null!;
    private Node _hardBanner = null!;

    public void ActivateSoftBanner() => Activate(hard: false);

    public void ActivateHardBanner() => Activate(hard: true);

    public void DeactivateAll() => Node.Active = false;

    protected override void OnBuild()
    {
        var hardIcon = new Picture();
        Node.Add(_softBanner = Banner("soft", Look.Gold, Look.HoneyInk, new Picture("icons/colour/satellite-antenna")));
        Node.Add(_hardBanner = Banner("hard", Fill.Lit(Look.News), Look.White, hardIcon));
        _hardBanner.Add(new NoConnectionHardBanner(hardIcon, ["warning", "satellite-antenna", "hourglass-not-done"]));
    }

    // It outlives scenes, and with them a change of the game's language.
    protected override void OnEnable()
    {
        Node.Scale = new(Look.RightToLeft ? -1 : 1, 1);
        var tables = ResourceData.Instance.InternalLocalizationData;
        var texts = tables.GetValueOrDefault(LocalAds.Language()) ?? tables["English"];
        foreach (var (label, key) in _texts) label.Text = texts[key];
    }

    private Node Banner(string kind, Fill ground, SKColor ink, Picture icon) => new(kind, Rect.Fill)
    {
        new Shape(new Surface(ground)),
        new Node("Content", Rect.Centre(750, 112))
        {
            new Node("Icon", Rect.At(24, 18, 76, 76)) { icon },
            new Node("Title", Rect.At(120, 16, 600, 44)) { Text(Look.Heading.At(32).In(ink), "penalty_title") },
            new Node("Line", Rect.At(120, 58, 600, 36)) { Text(Look.Small.In(ink), "penalty_" + kind) },
        },
    };

    private Label Text(TextStyle style, string key)
    {
        var label = new Label(style) { Align = Align.Start };
        _texts.Add((label, key));
        return label;
    }

    private void Activate(bool hard)
    {
        _softBanner.Active = !hard;
        _hardBanner.Active = hard;
        Node.Active = true;
    }
}
