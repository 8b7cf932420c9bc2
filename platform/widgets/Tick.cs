namespace Lumo;

/// <summary>A box to tick; drawn for 56 × 56. The whole row that it stands in may be its node's parent and switch it too.</summary>
public class Tick : Component, IPointerClick
{
    private readonly Shape _box = new(Look.Disabled, 18);
    private Node _check = null!;
    private bool _on;

    public Tick(bool on = false, Action<bool>? changed = null)
    {
        _on = on;
        Changed = changed;
    }

    /// <summary>Called when the player has changed it.</summary>
    public Action<bool>? Changed { get; set; }

    /// <summary>Setting it tells nobody.</summary>
    public bool On
    {
        get => _on;
        set
        {
            if (_on == value) return;
            _on = value;
            Dress();
            if (value && Live) _check.PunchScale(new(0.25f), 0.25f, 2);
        }
    }

    protected override void OnBuild()
    {
        Node.Add(_box);
        Node.Add(new Node("Check", Rect.Fill.Inset(9)) { new LineIcon("check", Look.White) { Weight = 3.8f } }.Out(out _check));
        Dress();
    }

    public void OnPointerClick(Touch touch) => Turn();

    /// <summary>Ticks or unticks it as the player would.</summary>
    public void Turn()
    {
        On = !On;
        Changed?.Invoke(On);
    }

    private void Dress()
    {
        if (_check is null) return;
        _check.Active = _on;
        _box.Take(_on
            ? Look.Set.Button with { Lip = new(Look.Set.TileLip, 4), Shadow = null }
            : new Surface(Look.White) { Outline = new(Look.BoxLine, 3), Lip = new(Look.PaperLip, 4) });
    }
}
