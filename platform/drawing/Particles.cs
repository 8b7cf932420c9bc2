using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>Small dots, stars or pictures that fly out of a node's rectangle, fall and fade.</summary>
public class Particles : Visual
{
    private struct Speck
    {
        public Vector2 Place;
        public Vector2 Speed;
        public float Age;
        public float Life;
        public float Size;
        public float Turn;
        public SKColor Colour;
    }

    private static readonly SKPaint Paint = new();

    // An effect must not use up the game's random numbers.
    private readonly Random _random = new(7);
    private Speck[] _specks;
    private int _count;
    private float _due;

    /// <param name="most">How many there may be at once.</param>
    public Particles(int most = 100) => _specks = new Speck[most];

    /// <summary>The colours that new ones have by turns.</summary>
    public SKColor[] StartColours { get; set; } = [SKColors.White];

    /// <summary>The first of <see cref="StartColours"/>.</summary>
    public SKColor StartColour { get => StartColours[0]; set => StartColours = [value]; }

    /// <summary>The area in which they are born, as a share of the node.</summary>
    public Vector2 ShapeScale { get; set; } = Vector2.One;

    /// <summary>How many are born in a game second while it plays.</summary>
    public float Rate { get; set; }

    public bool Playing { get; private set; } = true;

    /// <summary>Game seconds that each lives, from the least to the most.</summary>
    public Vector2 Life { get; set; } = new(0.8f, 1.4f);

    /// <summary>Layout units, from the least to the most.</summary>
    public Vector2 Size { get; set; } = new(8, 16);

    /// <summary>Layout units a second, from the least to the most.</summary>
    public Vector2 Speed { get; set; } = new(40, 160);

    /// <summary>The way that they fly: degrees counter-clockwise from the right, and how far they stray from it.</summary>
    public Vector2 Direction { get; set; } = new(90, 180);

    /// <summary>Added to each speed every second.</summary>
    public Vector2 Pull { get; set; }

    /// <summary>Degrees a second that they turn, to either side.</summary>
    public float Spin { get; set; }

    /// <summary>Paper strips instead of dots.</summary>
    public bool Strips { get; set; }

    /// <summary>A resource picture instead of dots.</summary>
    public string? Picture { get; set; }

    public int Count => _count;

    public void Play() => Playing = true;

    /// <summary>No new ones are born; those that fly live to their end.</summary>
    public void Stop() => Playing = false;

    public void Clear()
    {
        _count = 0;
        Changed();
    }

    /// <summary>So many are born at once.</summary>
    public void Burst(int count)
    {
        for (var i = 0; i < count; i++) Bear();
    }

    protected internal override SKRect Extent(float width, float height)
    {
        var extent = SKRect.Empty;
        for (var i = 0; i < _count; i++)
            extent = Including(extent, new(width / 2 + _specks[i].Place.X, height / 2 - _specks[i].Place.Y), _specks[i].Size);
        return extent;
    }

    protected override void OnUpdate()
    {
        if (Playing && Rate > 0)
            for (_due += Clock.Delta * Rate; _due >= 1; _due--) Bear();
        if (_count == 0) return;
        Changed();
        for (var i = 0; i < _count; i++)
        {
            ref var speck = ref _specks[i];
            speck.Age += Clock.Delta;
            if (speck.Age >= speck.Life)
            {
                speck = _specks[--_count];
                i--;
                continue;
            }
            speck.Speed += Pull * Clock.Delta;
            speck.Place += speck.Speed * Clock.Delta;
        }
    }

    private void Bear()
    {
        if (_count == _specks.Length) return;
        float Between(Vector2 range) => range.X + (range.Y - range.X) * _random.NextSingle();
        var size = Node.Size;
        var angle = (Direction.X + Direction.Y * (2 * _random.NextSingle() - 1)) * MathF.PI / 180;
        _specks[_count++] = new()
        {
            Place = (new Vector2(_random.NextSingle(), _random.NextSingle()) - new Vector2(0.5f)) * size * ShapeScale,
            Speed = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(Speed),
            Life = Between(Life),
            Size = Between(Size),
            Turn = 360 * _random.NextSingle(),
            Colour = StartColours[_random.Next(StartColours.Length)],
        };
    }

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        var image = Picture is null ? null : Images.Get(Picture);
        alpha *= Colour.Alpha / 255f;
        for (var i = 0; i < _count; i++)
        {
            ref var speck = ref _specks[i];
            var age = speck.Age / speck.Life;
            // Grown at once, gone slowly.
            var share = Math.Min(1, age * 8) * Math.Min(1, (1 - age) * 2.5f);
            var (x, y, size) = (width / 2 + speck.Place.X, height / 2 - speck.Place.Y, speck.Size * (0.4f + 0.6f * share));
            if (image is null && !Strips)
            {
                canvas.DrawCircle(x, y, size / 2, Brush.Fill(speck.Colour.Times(Colour), alpha * share));
                continue;
            }
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(speck.Turn + Spin * speck.Age * (i % 2 == 0 ? 1 : -1));
            if (image is null)
                canvas.DrawRoundRect(-size / 2, -size / 4, size, size / 2, 2, 2, Brush.Fill(speck.Colour.Times(Colour), alpha * share));
            else
            {
                Paint.Color = SKColors.White.Faded(alpha * share);
                Images.DrawSmooth(canvas, image, SKRect.Create(-size / 2, -size / 2, size, size), Paint);
            }
            canvas.Restore();
        }
    }

    protected override void OnCopied()
    {
        _specks = new Speck[_specks.Length];
        _count = 0;
    }
}
