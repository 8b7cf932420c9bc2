/*
 * Lays out and animates the screen on which the player picks a language. OnBuild creates the fixed
 * parts and registers the opening and closing clips; MakeItems then fills the two grids from
 * mainLanguages and otherLanguages, and SetTexts writes the captions. Both need the nodes that
 * OnBuild assigns. The panel's height is worked out by PanelHeight from the parts that are active,
 * so visibility has to be settled before it is read. OtherLanguagesSwitch folds the second grid in
 * or out, resizes the panel and scrolls.
 */
using System.Numerics;
using Lumo;

public sealed partial class LanguageSelection
{
    private const float Width = 618;
    private const float ButtonHeight = 112;
    private const float Pitch = 132;
    /// <summary>
    /// 132 - 112 = 20 between rows, also used as the list's padding and the space between its
    /// parts.
    /// </summary>
    private const float Gap = Pitch - ButtonHeight;

    /// <summary>Above the buttons, with the header, and below them.</summary>
    private const float HeaderHeight = 116, Bottom = 42;

    private const float HighestPanel = 666;

    /// <summary>From this number on, main languages stand in two columns.</summary>
    private const int TwoColumns = 3;

    private const float otherLanguagesClosingAnimationTime = 0.7f;

    private readonly BrioText _header = new(Look.Title.At(42)) { MaxLines = 1 };
    private readonly BrioText _otherText = new(Look.Heading.At(31)) { MaxLines = 1 };
    private Node _panel = null!;
    private Node _main = null!;
    private Node _other = null!;
    private Node _arrow = null!;
    private Node _close = null!;
    private Node _otherButton = null!;
    private BrioButton _play = null!;
    private ScrollArea _scroll = null!;
    /// <summary>
    /// The running resize, kept so that a quick second tap can stop it before starting its own.
    /// </summary>
    private Tween? otherTween;

    /// <summary>The whole screen, to be placed hidden on the menu's canvas.</summary>
    public static Node Build() => new("LanguageSelection", Rect.Fill) { new LanguageSelection() };

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        var list = new Node("Languages", Rect.Centre(Width, 0))
        {
            new Column { Gap = Gap, Padding = new(0, Gap) },
            new SizeToContent { Width = false },
            new Node("Main").Out(out _main),
            new Node("OtherLanguages", Rect.Centre(Width, ButtonHeight))
            {
                new Node("Button", Rect.Bottom(92))
                {
                    new BrioButton(Look.Secondary, OtherLanguagesSwitch),
                    new Node("Caption", Rect.Fill)
                    {
                        new Row { Along = 0.5f, Gap = 14 },
                        new Node("Text") { _otherText, new SizeToContent { Most = new(500, 60) } },
                        Inline.LineIcon("down", 34, Look.Set.Tile, 3.2f).Out(out _arrow),
                    },
                },
            }.Out(out _otherButton),
            new Node("Other").Out(out _other),
        };
        // The window is 108 shorter than the panel and its centre is moved by 42, which leaves 96
        // for the header and 12 at the other end. The list's own padding of 20 brings the first
        // button to 116, the header's full height.
        var window = Rect.Fill with { SizeDelta = new(-2 * 30, -HeaderHeight - 12 + Gap), Position = new(0, (12 - HeaderHeight + Gap) / 2) };
        Node.Add(TitlePicture.Make());
        Node.Add(NameTiles.Make(86));
        Node.Add(new Node("Panel", Rect.OnScreen(Look.Margin, 408, 690, HighestPanel))
        {
            new Panel(),
            new Node("Header", Rect.Top(HeaderHeight - 6))
            {
                new Row { Along = 0.5f, Gap = 16 },
                Inline.LineIcon("globe", 50, Look.Set.Tile, 2.3f),
                new Node("Text") { _header, new SizeToContent { Most = new(540, 60) } },
            },
            new Node("Window", window)
            {
                new ScrollArea(list).Out(out _scroll),
            },
        }.Out(out _panel));
        _play = new(Look.Primary, PlayButtonOnClicked) { LineIcon = "play" };
        Node.Add(new Node("Play", Rect.OnScreen(145, 1140, 460, 128)) { _play });
        _close = new("Close", Rect.OnScreenTop(24, 16, 72, 72)) { new BrioButton(Look.Glass, CloseButtonOnClicked) { LineIcon = "close" } };
        Node.Add(_close);
        Node.Add(new Animator().Clip("LanguageSelectionPopup", Open).Clip("LanguageSelectionPopupClose", Close));
    }

    /// <summary>
    /// Transparency and size are set before the tweens exist, so the screen doesn't flash up
    /// complete; both tweens then start together.
    /// </summary>
    private Tween Open()
    {
        Node.Alpha = 0;
        _panel.Scale = new(0.86f);
        return new Sequence(Node).At(0, Node.FadeTo(1, Look.DimTime)).At(0, _panel.ScaleTo(1, Look.PopupTime).Ease(Ease.OutBack));
    }

    /// <summary>
    /// CloseLanguagePopup comes after the fade, so the screen is already invisible when it runs.
    /// </summary>
    private Tween Close() => new Sequence(Node).Then(Node.FadeTo(0, Look.PopupCloseTime)).Then(CloseLanguagePopup);

    /// <summary>
    /// Adds items without removing earlier ones, so it is meant for empty grids.
    /// </summary>
    private void MakeItems()
    {
        Fill(_main, mainLanguages, mainLanguages.Count >= TwoColumns);
        Fill(_other, otherLanguages, otherLanguages.Count >= languagesCountForVerticalOtherButtons);
        _other.Active = false;
        _otherButton.Active = otherLanguages.Count > 0;
        _close.Active = fromMenu;
        // Comes last, as PanelHeight counts active parts only. Two main languages in one column
        // take 244 and the button for the others 112: 138 + 264 + 132 = 534. One row of other
        // languages, once unfolded, brings that to the limit of 666.
        _panel.Size = _panel.Size with { Y = PanelHeight };
    }

    private void Fill(Node place, List<Language> languages, bool small)
    {
        var columns = small ? 2 : 1;
        var cell = new Vector2((Width - (columns - 1) * 16) / columns, ButtonHeight);
        place.Add(new Grid { Columns = columns, Cell = cell, Gap = new(16, Gap) });
        // Rows are rounded up: three languages in two columns make (3 + 1) / 2 = 2 rows, 2 * 132 -
        // 20 = 244 high. The last row has no gap below it.
        place.Size = new(Width, (languages.Count + columns - 1) / columns * Pitch - Gap);
        foreach (var language in languages)
        {
            var item = new LanguageSelectionItem(this, language, small);
            place.Add(new Node(language.name, Rect.Centre(cell.X, cell.Y)) { item });
            _items.Add(item);
        }
    }

    private void SetTexts()
    {
        _header.SetText(LanguageScript.SelectLanguageText);
        _otherText.SetText(LanguageScript.OtherLanguagesText);
        _play.text.SetText(LanguageScript.PlayText);
    }

    /// <summary>As high as the languages that are shown, up to a limit; then they scroll.</summary>
    private float PanelHeight => Math.Min(HighestPanel, HeaderHeight - Gap + Bottom
        + new[] { _main, _otherButton, _other }.Where(static part => part.Active).Sum(static part => part.Size.Y + Gap));

    public void OtherLanguagesSwitch()
    {
        // While the download runs, the tap is ignored entirely, without a click sound.
        if (isDownloadingSPGamedata) return;
        SoundManager.instance.Click();
        otherTween?.Stop();
        _other.Active = !_other.Active;
        _arrow.Scale = new(1, _other.Active ? -1 : 1);
        // Read after the switch above, so it is the height to move to, not the present one.
        var size = _panel.Size with { Y = PanelHeight };
        otherTween = _panel.SizeTo(size, _other.Active ? Look.PopupTime : otherLanguagesClosingAnimationTime).OnDone(ShowOthers);
        // Folding scrolls back at once; unfolding waits for ShowOthers, when the panel has its
        // final size.
        if (!_other.Active) _scroll.GlideTo(0);
    }

    private void ShowOthers()
    {
        // The layout is brought up to date first, because OffsetOf depends on where the parts
        // stand. This also runs after folding, hence the check below.
        Layout.Now(_panel);
        if (_other.Active) _scroll.GlideTo(_scroll.OffsetOf(_other));
    }
}
