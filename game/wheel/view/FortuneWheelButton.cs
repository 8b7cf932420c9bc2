using Lumo;

/// <summary>A wheel's spin button. Beside its word it shows what the spin costs: an ad, or a price.</summary>
public sealed class FortuneWheelButton(Action click) : Component
{
    private const float FadeTime = 0.3f;

    /// <summary>Gold instead of the primary style, which is kept for steps that cost no money.</summary>
    public static readonly ButtonStyle ForSale = Look.Primary with { Face = Look.Primary.Face with { Fill = Look.Gold, Lip = new(Look.GoldLip, 7) } };

    private readonly BrioText _spinText = new(Look.Title.At(54)) { Wrap = false };
    private readonly BrioText _priceText = new(Look.Heading.At(38)) { Wrap = false };
    private Node _caption = null!, _ad = null!;
    private Tween? _change;
    private (bool Ad, string Price) _cost = (false, "");

    public readonly BrioButton button = new(Look.Primary, click) { disableAvoidMulticlick = true };

    protected override void OnBuild()
    {
        Node.Add(button);
        Node.Find("Face")!.Add(new Node("Caption", Rect.Fill)
        {
            new Row { Gap = 16, Along = 0.5f },
            Inline.LineIcon("video", 60, Look.HoneyInk).Out(out _ad).Hidden(),
            new Node("Spin") { _spinText, new SizeToContent { Most = new(300, 100) } },
            new Node("Price") { _priceText, new SizeToContent { Most = new(260, 100) } }.Hidden(),
        }.Out(out _caption));
    }

    /// <summary>Writes its word in the current language.</summary>
    public void SetTexts() => _spinText.SetText(LanguageScript.WheelSpinText);

    /// <summary>The caption fades out and comes back with this cost.</summary>
    /// <param name="price">Empty shows no price.</param>
    public void ShowCost(bool ad, string price = "", bool atOnce = false)
    {
        if (_cost == (ad, price) && !atOnce) return;
        _cost = (ad, price);
        _change?.Stop();
        _change = new Sequence(Node).Then(_caption.FadeTo(0, FadeTime)).Then(Show).Then(_caption.FadeTo(1, FadeTime));
        if (atOnce) _change.Finish();

        void Show()
        {
            (_ad.Active, _priceText.Node.Active) = (ad, price.Length > 0);
            _priceText.SetText(price);
        }
    }

    public void Enable(ButtonStyle? style = null) => Dress(style ?? Look.Primary, pressable: true);

    /// <param name="pressable">It only looks switched off.</param>
    public void Disable(bool pressable = false) => Dress(Look.SwitchedOff, pressable);

    private void Dress(ButtonStyle style, bool pressable)
    {
        (button.Style, button.Usable) = (style, pressable);
        _spinText.Colour = _priceText.Colour = _ad.Get<LineIcon>()!.Colour = style.Ink;
    }
}
