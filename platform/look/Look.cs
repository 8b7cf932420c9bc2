using SkiaSharp;

namespace Lumo;

/// <summary>The game's look in one place: colours, type, surfaces and timings. Paper, glaze and evening light.</summary>
public static class Look
{
    private static readonly Lazy<IReadOnlyDictionary<string, Palette>> Palettes = new(ReadPalettes);
    private static Palette? _set;

    /// <summary>The colours of the current set.</summary>
    public static Palette Set
    {
        get => _set ??= Palettes.Value.Values.First();
        set
        {
            if (_set == value) return;
            _set = value;
            Stage.InvalidateAll();
        }
    }

    /// <summary>The interface reads from right to left.</summary>
    public static bool RightToLeft { get; set; }

    /// <summary>The names of all kinds of landscape, in the order of the journey.</summary>
    public static IEnumerable<string> Scenes => Palettes.Value.Keys;

    /// <summary>The colours of a kind of landscape, or of a picture of it such as "harbour_02"; the first one's if there is no such kind.</summary>
    public static Palette PaletteOf(string scene) => Palettes.Value.GetValueOrDefault(scene.Split('_')[0]) ?? Palettes.Value.Values.First();

    // ---- colours -----------------------------------------------------------------------------------------------

    public static readonly SKColor Ink = new(0xFF2E2545);
    public static readonly SKColor SecondInk = new(0xFF685C7C);
    public static readonly SKColor PaperLip = new(0xFFE5D3BC);
    public static readonly SKColor Line = new(0xFFEBDCC8);
    public static readonly SKColor Track = new(0xFFEADCCB);
    public static readonly SKColor Disabled = new(0xFFE9E1DA);
    public static readonly SKColor DisabledInk = new(0xFF665E70);
    public static readonly SKColor HoneyLip = new(0xFFD47F14);
    public static readonly SKColor HoneyInk = new(0xFF4A2608);
    public static readonly SKColor Done = new(0xFF21805A);
    public static readonly SKColor News = new(0xFFC93A4F);
    public static readonly SKColor White = SKColors.White;

    /// <summary>Soft shade in hollows and under knobs.</summary>
    public static readonly SKColor Umber = new(0xFF281432);

    /// <summary>What darkens the screen behind a popup.</summary>
    public static readonly SKColor Dim = new SKColor(0xFF1E1432).Faded(0.58f);

    public static readonly Fill Honey = new(new SKColor(0xFFFFD467), new SKColor(0xFFFFB833));

    public static readonly Fill Gold = new(new SKColor(0xFFFFE6A0), new SKColor(0xFFFFC856));
    public static readonly SKColor GoldLip = new(0xFFD48A1E);
    public static readonly Fill EmptyTile = new(White, new SKColor(0xFFFFF6EA));
    public static readonly SKColor SwitchOff = new(0xFFCFC3BA);
    public static readonly SKColor BoxLine = new(0xFF8F8299);
    public static readonly SKColor TabTrack = new(0xFFF0E1CF);
    public static readonly SKColor TabInk = new(0xFF5F5372);

    /// <summary>The preview of a word that was right, and of one that isn't on the board.</summary>
    public static readonly Fill RightWord = new(new SKColor(0xFF217F59), new SKColor(0xFF1B6F4D));
    public static readonly SKColor RightWordLip = new(0xFF155A3E);
    public static readonly Fill WrongWord = new(new SKColor(0xFF6F638A), new SKColor(0xFF655A80));
    public static readonly SKColor WrongWordLip = new(0xFF463C5E);

    // ---- type --------------------------------------------------------------------------------------------------

    public static readonly TextStyle Hero = new(76, true, Ink);
    public static readonly TextStyle ScreenTitle = new(60, true, Ink);
    public static readonly TextStyle Title = new(44, true, Ink);
    public static readonly TextStyle Heading = new(34, true, Ink);
    public static readonly TextStyle Body = new(31, false, Ink);
    public static readonly TextStyle Small = new(26, false, SecondInk);
    public static readonly TextStyle Least = new(24, false, SecondInk);

    // ---- surfaces ----------------------------------------------------------------------------------------------

    /// <summary>Panels, popups and square buttons.</summary>
    public static readonly Surface Paper = new(new Fill(new SKColor(0xFFFFFBF5), new SKColor(0xFFFBF0E1)))
    {
        Highlight = new(White, 2), Lip = new(PaperLip, 6), Shadow = new(18, 36, -4),
    };

    /// <summary>Cards that lie on the scene: a little flatter than paper.</summary>
    public static readonly Surface Card = Paper with { Lip = new(PaperLip, 5), Shadow = new(14, 24, -6) };

    /// <summary>Rows and cards on paper.</summary>
    public static readonly Surface Row = new(new Fill(White, new SKColor(0xFFFFF8EE)))
    {
        Outline = new(Line, 2.5f), Lip = new(PaperLip, 5),
    };

    /// <summary>The groove of bars and tabs.</summary>
    public static readonly Surface Groove = new(Track) { Hollow = new(Umber.Faded(0.22f), 4) };

    // ---- buttons -----------------------------------------------------------------------------------------------

    /// <summary>The one button of a screen for the next step.</summary>
    public static readonly ButtonStyle Primary = new(new Surface(Honey)
    {
        Highlight = new(White.Faded(0.55f), 3), Lip = new(HoneyLip, 7), Shadow = new(18, 30, -2),
    }, HoneyInk);

    /// <summary>The small plus beside the coins.</summary>
    public static readonly ButtonStyle BuyMore = new(new Surface(Honey) { Highlight = new(White.Faded(0.55f), 2) }, HoneyInk);

    /// <summary>A button in the current set's colour.</summary>
    public static ButtonStyle Coloured => new(Set.Button, White);

    public static ButtonStyle Secondary => new(new Surface(new Fill(White, new SKColor(0xFFFBF0E1)))
    {
        Highlight = new(White, 2), Outline = new(Line, 2.5f), Lip = new(PaperLip, 6),
    }, Ink)
    { IconInk = Set.Tile };

    /// <summary>Square buttons that stand on a landscape and matter.</summary>
    public static ButtonStyle OnScene => new(Paper, Set.Tile);

    /// <summary>Quiet buttons on a landscape.</summary>
    public static ButtonStyle Glass => new(Set.Glass, White);

    /// <summary>The cross in a panel's corner.</summary>
    public static readonly ButtonStyle Close = new(new SKColor(0xFFF3E6D6), Ink);

    public static readonly ButtonStyle SwitchedOff = new(new Surface(Disabled) { Lip = new(new SKColor(0xFFD3C8BF), 6) }, DisabledInk);

    // ---- measures ----------------------------------------------------------------------------------------------

    /// <summary>Corner radius of panels and popups.</summary>
    public const float PanelRadius = 52;

    /// <summary>Corner radius of cards and rows.</summary>
    public const float CardRadius = 34;

    /// <summary>Corner radius of square buttons, as a share of their side.</summary>
    public const float SquareRadius = 0.36f;

    /// <summary>Distance from the screen's sides.</summary>
    public const float Margin = 30;

    /// <summary>Distance from a panel's edge to what stands in it.</summary>
    public const float Padding = 40;

    // ---- timings, in game seconds ------------------------------------------------------------------------------

    public const float PressTime = 0.09f;
    public const float ReleaseTime = 0.22f;
    public const float DimTime = 0.18f;
    public const float PopupTime = 0.28f;
    public const float PopupCloseTime = 0.16f;
    public const float BarTime = 0.6f;

    /// <summary>The second half of a double click comes within this time.</summary>
    public const float DoubleClickTime = 0.4f;

    private static IReadOnlyDictionary<string, Palette> ReadPalettes()
    {
        if (Resource.Text("palettes") is { } json)
            try
            {
                return Palette.ReadAll(json);
            }
            catch (System.Text.Json.JsonException error)
            {
                Journal.Error("Resource palettes", error);
            }
        var plain = new Palette(Ink, Ink, Ink, Ink, Ink, White, Ink, Ink, White, White, SecondInk, Ink, Track, Ink);
        return new Dictionary<string, Palette> { ["plain"] = plain };
    }
}
