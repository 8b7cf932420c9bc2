/*
 * Keeps the logical state in _on and the visible one in _place, which runs from 0 (off) to 1 (on).
 * A tap goes through On to Turn, which moves _place by a tween or at once, and Slide turns each
 * place into knob position, check and track colour. Changed is called from the tap alone.
 */
namespace Lumo;

/// <summary>A switch with a knob that slides; drawn for 108 × 62.</summary>
public class Switch : Component, IPointerClick
{
    private const float Edge = 5;
    private const float SlideTime = 0.18f;

    private readonly Shape _track = new(Look.Groove, Shape.Pill);
    private Node _knob = null!;
    private Node _check = null!;
    private bool _on;
    private float _place;
    private Tween? _motion;

    public Switch(bool on = false, Action<bool>? changed = null)
    {
        _on = on;
        _place = on ? 1 : 0;
        Changed = changed;
    }

    /// <summary>Called when the player has turned it.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>Setting it tells nobody.</summary>
    public bool On
    {
        get => _on;
        set
        {
            if (_on != value) Turn(value, Live ? SlideTime : 0);
        }
    }

    /// <summary>Turns it in so many game seconds and tells nobody.</summary>
    public void Turn(bool on, float seconds)
    {
        _on = on;
        // An earlier slide must end first, or two tweens would write _place. The new one starts
        // from the present place, so a switch turned back halfway doesn't jump.
        _motion?.Stop();
        if (seconds > 0) _motion = Tweens.Number(Node, _place, on ? 1 : 0, seconds, Slide);
        else Slide(on ? 1 : 0);
    }

    protected override void OnBuild()
    {
        Node.Add(_track);
        _knob = new("Knob", new(new(0, 0), new(0, 1), new(0.5f, 0.5f), default, default))
        {
            new Shape(new Surface(Look.Secondary.Face.Fill) { Shadow = new(3, 6, 0, Look.Umber.Faded(0.35f)) }, Shape.Pill),
            new KeepAspect { Follows = KeepAspect.Rule.WidthFollows },
            new Node("Check", Rect.Centre(30, 30)) { new LineIcon("check", Look.Set.Tile) { Weight = 3.8f } }.Out(out _check),
        };
        Node.Add(_knob);
        Slide(_place);
    }

    public void OnPointerClick(Touch touch)
    {
        // The state is set before the call, so a listener that reads On finds the new value.
        On = !On;
        Changed?.Invoke(On);
    }

    private void Slide(float place)
    {
        _place = place;
        // Before OnBuild there is no knob; the stored place is enough, since OnBuild slides to it.
        if (_knob is null) return;
        // From edge to edge, whatever the switch's size.
        _knob.Rect = new(new(place, 0), new(place, 1), new(place, 0.5f), new(Edge - 2 * Edge * place, 0), new(0, -2 * Edge));
        // The knob's anchor, pivot and offset move together: place 0 gives an offset of 5 from the
        // left edge, 0.5 gives 0, and 1 gives -5 from the right.
        _check.Alpha = place;
        var on = new Fill(Look.Set.TileLip, Look.Set.Tile);
        _track.Fill = new(Look.SwitchOff.Mix(on.Top, place), Look.SwitchOff.Mix(on.Bottom, place));
    }
}
