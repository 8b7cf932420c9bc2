/*
 * Shows the chosen page by a pill that slides behind the names. _index changes at once, while
 * _place follows it as a fraction, and Slide derives the pill's position and the label colours
 * from that place. A tap is turned into an index, set through Index, and then reported through
 * Changed.
 */
using System.Numerics;

namespace Lumo;

/// <summary>A few pages to choose from, side by side in a groove; drawn for a height of 72.</summary>
public class Tabs : Component, IPointerClick
{
    private const float Edge = 6;
    private const float SlideTime = 0.2f;

    private readonly string[] _names;
    private readonly Label[] _labels;
    private Node _chosen = null!;
    private int _index;
    private float _place;
    private Tween? _motion;

    public Tabs(string[] names, int index = 0, Action<int>? changed = null)
    {
        _names = names;
        _labels = new Label[names.Length];
        _place = _index = index;
        Changed = changed;
    }

    /// <summary>Called when the player has chosen another page.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>Setting it tells nobody.</summary>
    public int Index
    {
        get => _index;
        set
        {
            if (_index == value) return;
            _index = value;
            _motion?.Stop();
            if (Live) _motion = Tweens.Number(Node, _place, value, SlideTime, Slide);
            else Slide(value);
        }
    }

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Groove with { Fill = Look.TabTrack }, Shape.Pill));
        // Added before the labels so that the names stand over the pill.
        Node.Add(new Node("Chosen")
        {
            new Shape(Look.Set.Button with { Lip = default, Shadow = new(3, 6, 0, Look.Umber.Faded(0.25f)) }, Shape.Pill),
        }.Out(out _chosen));
        for (var i = 0; i < _names.Length; i++)
            Node.Add(new Node(_names[i], Part(i) with { SizeDelta = new(-20, 0) }) { new Label(Look.Heading.At(28), _names[i]) { MaxLines = 1 }.Out(out _labels[i]) });
        // Comes after the loop because Slide colours every label and needs the array filled.
        Slide(_index);
    }

    public void OnPointerClick(Touch touch)
    {
        // The local position counts from the pivot; adding the pivot makes it a share of the
        // width. With three tabs, width 300 and pivot 0.5, x = 60 gives 0.7, and 0.7 × 3 = 2.1
        // picks tab 2. The clamp catches the right edge, where the share is 1 and would give 3.
        var place = Node.ToLocal(touch.Position).X / Node.Size.X + Node.Pivot.X;
        var index = Math.Clamp((int)(place * _names.Length), 0, _names.Length - 1);
        if (index == Index) return;
        Index = index;
        Changed?.Invoke(index);
    }

    private Rect Part(float index) => new(
        new(index / _names.Length, 0), new((index + 1) / _names.Length, 1), new(0.5f), Vector2.Zero, Vector2.Zero);

    private void Slide(float place)
    {
        _place = place;
        if (_chosen is null) return;
        _chosen.Rect = Part(place).Inset(Edge);
        // Each label whitens by how near the pill is: at place 1.25, label 1 gets 0.75 of the
        // white and label 2 gets 0.25.
        for (var i = 0; i < _labels.Length; i++)
            _labels[i].Colour = Look.TabInk.Mix(Look.White, Math.Clamp(1 - Math.Abs(place - i), 0, 1));
    }
}
