/*
 * Turns the command line into one object that the program reads while it starts. Read walks the
 * arguments from left to right and overwrites the defaults, so the last of a repeated option wins.
 * Anything it can't use ends in an ArgumentException, whose message Main prints before it returns
 * 2. The setters are private, so no other class changes the values afterwards.
 */
using System.Globalization;
using Lumo;

/// <summary>What the command line asks for.</summary>
internal sealed class Options
{
    /// <summary>
    /// Main answers --help and --version itself before it calls Read, which therefore has no case
    /// for them.
    /// </summary>
    public const string Help = """
        Lumo Zelta: a crossword with one clue at a time.

          --data FOLDER       where progress and settings are kept
          --language CODE     the language of a new player, such as en or ar
          --size WIDTHxHEIGHT the window's size, such as 540x960
          --clock TIME        starts at this UTC date and time, such as 2026-12-24T18:00
          --software          draws without the graphics card
          --screenshot FILE   saves a picture as PNG and ends
          --after SECONDS     how long to wait for it (2)
          --intent NAME       what a reminder was opened for: daily, gift or hint
          --version           tells the version
          --help              tells this

        A link to the game (lumo://…) may follow.
        """;

    public string Data { get; private set; } = DataFolder.Standard;

    public CultureInfo? Language { get; private set; }

    public (int Width, int Height)? Size { get; private set; }

    public DateTime? Clock { get; private set; }

    public bool Software { get; private set; }

    public string? Screenshot { get; private set; }

    /// <summary>
    /// Seconds, compared with Clock.Real, and of effect only together with Screenshot.
    /// </summary>
    public float After { get; private set; } = 2;

    public string? Intent { get; private set; }

    public string? Link { get; private set; }

    /// <summary>Reads the command line; what can't be understood is an <see cref="ArgumentException"/> in plain words.</summary>
    public static Options Read(string[] arguments)
    {
        var options = new Options();
        // With a queue, an option can take its value from the same sequence, and the loop goes on
        // with the argument after it.
        var rest = new Queue<string>(arguments);
        while (rest.TryDequeue(out var name))
        {
            switch (name)
            {
                case "--data":
                    options.Data = Value();
                    break;
                case "--language":
                    options.Language = Culture(Value());
                    break;
                case "--size":
                    options.Size = Window.ReadSize(Value()) ?? throw new ArgumentException("--size wants a width and a height, such as 540x960");
                    break;
                case "--clock":
                    // A time without an offset counts as UTC, and one with an offset is converted:
                    // 2026-12-24T18:00+02:00 becomes 16:00 UTC.
                    options.Clock = DateTime.TryParse(Value(), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var time)
                        ? time : throw new ArgumentException("--clock wants a date and time, such as 2026-12-24T18:00");
                    break;
                case "--software":
                    options.Software = true;
                    break;
                case "--screenshot":
                    options.Screenshot = Value();
                    break;
                case "--after":
                    // The invariant culture makes 2.5 mean two and a half on every system; Read
                    // runs before Play sets that culture for the program.
                    options.After = float.TryParse(Value(), CultureInfo.InvariantCulture, out var seconds)
                        ? seconds : throw new ArgumentException("--after wants a number of seconds");
                    break;
                case "--intent":
                    options.Intent = Value();
                    break;
                case var link when link.StartsWith("lumo://", StringComparison.OrdinalIgnoreCase):
                    options.Link = link;
                    break;
                default:
                    throw new ArgumentException($"There is no option {name}; --help tells them all");
            }

            // Takes the next argument off the queue, whatever it looks like; name still holds the
            // option, for the message.
            string Value() => rest.TryDequeue(out var value) ? value : throw new ArgumentException($"{name} wants a value");
        }
        return options;
    }

    private static CultureInfo Culture(string code)
    {
        try
        {
            // Without predefinedOnly, a well-formed but made-up code could yield a culture instead
            // of the exception.
            return CultureInfo.GetCultureInfo(code, predefinedOnly: true);
        }
        catch (CultureNotFoundException)
        {
            throw new ArgumentException($"There is no language {code}");
        }
    }
}
