/*
 * Renders every selected recipe to an Ogg file, then decodes the files again and measures the
 * result. Sound passes from a recipe onto a tape, through the room, the loop or trim step and the
 * levelling in Master, then as 16-bit samples into oggenc. Checking reads only what is on disk and
 * covers all recipes, so a run narrowed by names needs the other files from an earlier run.
 * Recipes are worked on four at a time, and the random differences of each depend only on its file
 * name and the seed.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using NVorbis;

namespace Lumo.Sounds;

/// <summary>Makes every sound of the game anew, writes it as an Ogg file and measures what was written.</summary>
public static class Studio
{
    private const int Seed = 20;

    /// <summary>The "sounds" command: records all sounds, or those whose names start with one of the arguments. Needs the program oggenc.</summary>
    public static int Run(string[] names)
    {
        var folder = Path.Combine(Resource.Folder, "sounds");
        Directory.CreateDirectory(folder);
        var recipes = Recipes.All.ToArray();
        // No names select everything. The call returns when all files are written, which the check
        // below relies on.
        Parallel.ForEach(recipes.Where(recipe => names.Length == 0 || names.Any(recipe.File.StartsWith)),
            new ParallelOptions { MaxDegreeOfParallelism = 4 }, recipe => Write(Master(recipe), recipe, FileOf(folder, recipe)));
        // Lists all recipes even in a narrowed run. Places that are numbers come first, 9 before
        // 10; the others follow in recipe order.
        File.WriteAllLines(Path.Combine(folder, "list.txt"), recipes
            .OrderBy(recipe => int.TryParse(recipe.Place, out var index) ? index : int.MaxValue)
            .Select(recipe => $"{recipe.Place} {recipe.File}{(recipe.Loop > 0 ? " loop" : "")}"));
        var faults = Check(folder, Console.Out);
        foreach (var fault in faults) Console.Error.WriteLine(fault);
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>Measures the files as a player gets them and says what is wrong with them.</summary>
    public static List<string> Check(string folder, TextWriter? table = null)
    {
        var faults = new List<string>();
        var bytes = 0L;
        table?.WriteLine($"{"file",-24}{"kind",-8}{"s",7}{"loud",7}{"peak",7}{"offset",8}{"start",7}{"end",7}{"seam",6}{"kB",7}");
        // Nothing is measured until the loop below asks for it. That loop alone touches the faults
        // and the total, so neither needs a lock, and rows keep the recipe order.
        var measured = Recipes.All.AsParallel().AsOrdered().WithDegreeOfParallelism(4).Select(recipe =>
        {
            var path = FileOf(folder, recipe);
            var (left, right) = Read(path);
            return (recipe, Meter.Read(left, right), left.Length, new FileInfo(path).Length);
        });
        foreach (var (recipe, meter, length, size) in measured)
        {
            bytes += size;
            table?.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{recipe.File,-24}{recipe.Kind.Name,-8}{(double)length / Tape.Rate,7:0.00}{meter.Loudness,7:0.0}{meter.Peak,7:0.0}{meter.Offset,8:0}{meter.Start,7:0}{meter.End,7:0}{(recipe.Loop > 0 ? meter.Seam : 0),6:0.0}{size / 1024.0,7:0.0}"));

            void Expect(bool fine, string fault)
            {
                if (!fine) faults.Add($"{recipe.File}: {fault}");
            }
            Expect(Math.Abs(meter.Loudness - recipe.Kind.Loudness) <= 1.5, "not as loud as its kind");
            Expect(meter.Peak < -0.2, "clips");
            Expect(meter.Offset < -60, "is not centred");
            if (recipe.Loop > 0)
            {
                Expect(meter.Seam < 1.5, "ticks at its seam");
                Expect(length == Frames(recipe), "has lost samples at its seam");
            }
            else
            {
                // The start is judged against the peak: with a peak of -3 it must lie below -27.
                // The end has a fixed limit.
                Expect(meter.Start < meter.Peak - 24, "starts with a click");
                Expect(meter.End < -55, "ends with a click");
            }
        }
        if (bytes > 15 << 20) faults.Add("All together are larger than 15 MB");
        table?.WriteLine($"{bytes / 1024} kB");
        return faults;
    }

    /// <summary>Both sides of an Ogg file; one channel stands on both.</summary>
    public static (float[] Left, float[] Right) Read(string path)
    {
        using var reader = new VorbisReader(path);
        var left = new float[reader.TotalSamples];
        // With one channel both names hold the same array, so changing one side changes the other.
        var right = reader.Channels == 1 ? left : new float[left.Length];
        var some = new float[8192];
        // Samples arrive interleaved: i steps through the buffer by whole frames, while at counts
        // frames across all buffers.
        for (var at = 0; reader.ReadSamples(some, 0, some.Length) is var count and > 0;)
            for (var i = 0; i < count && at < left.Length; i += reader.Channels, at++)
            {
                left[at] = some[i];
                right[at] = some[i + reader.Channels - 1];
            }
        return (left, right);
    }

    private static string FileOf(string folder, Recipe recipe) => Path.Combine(folder, recipe.File + ".ogg");

    private static int Frames(Recipe recipe) => (int)Math.Round(recipe.Loop * Tape.Rate);

    /// <summary>Plays a recipe in its room and brings it to the loudness of its kind.</summary>
    private static Tape Master(Recipe recipe)
    {
        var kind = recipe.Kind;
        // Folds the name into a number that is the same on every run, which string.GetHashCode is
        // not: "a" gives 20 * 31 + 97 = 717. Renaming a file therefore changes its recording.
        var tape = new Tape(recipe.Seconds, recipe.File.Aggregate(Seed, (seed, letter) => unchecked(seed * 31 + letter)));
        recipe.Play(tape);
        Room.Fill(tape, kind.Room, kind.Decay);
        if (recipe.Mono)
            for (var i = 0; i < tape.Length; i++) tape.Left[i] = tape.Right[i] = (tape.Left[i] + tape.Right[i]) / 2;
        // Comes after the room, so that the echoes past the end are folded into the start too.
        if (recipe.Loop > 0) tape.Wrap(Frames(recipe));
        foreach (var side in new[] { tape.Left, tape.Right }) Centre(side, recipe.Loop > 0);
        if (recipe.Loop == 0) Trim(tape);
        // Bending the peaks takes a little loudness away, hence more than one pass.
        for (var pass = 0; pass < 3; pass++)
        {
            // Decibels to a factor: 6 dB too quiet gives 10^(6/20), about 2.
            var gain = Math.Pow(10, (kind.Loudness - recipe.Softer - Meter.Read(tape.Left, tape.Right).Loudness) / 20);
            foreach (var side in new[] { tape.Left, tape.Right })
                for (var i = 0; i < side.Length; i++) side[i] = Bend(side[i] * gain);
        }
        return tape;
    }

    /// <summary>Leaves quiet samples alone and rounds off peaks near full scale.</summary>
    private static float Bend(double value)
    {
        const double knee = 0.6, top = 0.88;
        // Up to 0.6 nothing changes; above it the curve sets off at the same slope and levels out
        // at 0.88. An input of 1.0 becomes about 0.85. Write needs this limit to fit samples into
        // a short.
        var over = Math.Abs(value) - knee;
        return (float)(over <= 0 ? value : Math.CopySign(knee + (top - knee) * Math.Tanh(over / (top - knee)), value));
    }

    /// <summary>Takes away what is below hearing; a loop has the filter running already when it starts.</summary>
    private static void Centre(float[] side, bool loop)
    {
        const double rate = 0.0035;
        var slow = 0.0;
        // One silent round first, so that the average at the first sample follows on from the last
        // and leaves no step at the seam.
        if (loop)
            foreach (var value in side) slow += (value - slow) * rate;
        for (var i = 0; i < side.Length; i++)
        {
            slow += (side[i] - slow) * rate;
            side[i] -= (float)slow;
        }
    }

    /// <summary>Ends the tape where nothing more can be heard, and lets the rest sink into silence.</summary>
    private static void Trim(Tape tape)
    {
        float Both(int i) => Math.Max(Math.Abs(tape.Left[i]), Math.Abs(tape.Right[i]));
        // About 57 dB below the loudest sample. The search stops at that sample at the latest, and
        // a silent tape keeps its length.
        var least = Enumerable.Range(0, tape.Length).Max(Both) / 700;
        var end = tape.Length - 1;
        while (Both(end) < least) end--;
        tape.Cut(end + 1);
        var fade = Math.Min(tape.Length, Tape.Rate / 8);
        for (var i = 0; i < fade; i++)
        {
            // Counted from the end: the last sample gets 0, the middle of the fade 0.5. This is
            // the share that remains, for both channels.
            var left = (float)(0.5 - 0.5 * Math.Cos(Math.PI * i / fade));
            tape.Left[^(i + 1)] *= left;
            tape.Right[^(i + 1)] *= left;
        }
    }

    private static void Write(Tape tape, Recipe recipe, string path)
    {
        var channels = recipe.Mono ? 1 : 2;
        var samples = new short[tape.Length * channels];
        for (var i = 0; i < tape.Length; i++)
        {
            samples[i * channels] = (short)Math.Round(tape.Left[i] * short.MaxValue);
            if (!recipe.Mono) samples[i * channels + 1] = (short)Math.Round(tape.Right[i] * short.MaxValue);
        }
        // Raw input has no header, so rate and channels must be told. The fixed serial keeps
        // oggenc from choosing a random one, and the dash makes it read standard input.
        string[] options = ["--quiet", "--raw", "--raw-rate", $"{Tape.Rate}", "--raw-chan", $"{channels}", "--quality", "5", "--serial", $"{Seed}", "--output", path, "-"];
        using var encoder = Process.Start(new ProcessStartInfo("oggenc", options) { RedirectStandardInput = true })!;
        encoder.StandardInput.BaseStream.Write(MemoryMarshal.AsBytes<short>(samples));
        // Marks the end of the input; without it oggenc would wait for more and WaitForExit would
        // not return.
        encoder.StandardInput.Close();
        encoder.WaitForExit();
        if (encoder.ExitCode != 0) throw new InvalidOperationException($"oggenc failed on {path}");
    }
}
