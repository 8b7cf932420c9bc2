using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Lumo;

/// <summary>Sees to it that the pixels of large pictures go back to the system soon after the last one who showed them has gone.</summary>
internal static partial class PixelMemory
{
    /// <summary>What this machine's C library calls the size from which memory is the system's own, and that size in bytes.</summary>
    private const int OwnMapping = -3, OwnMappingFrom = 1 << 20;

    private static readonly ConditionalWeakTable<SKImage, Weight> Weights = [];

    static PixelMemory()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            // Else the library keeps the room of each picture for later, in ever more pieces.
            _ = SetOption(OwnMapping, OwnMappingFrom);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, with ways of its own.
        }
    }

    /// <summary>Lets the runtime know how much a picture holds beside the runtime's own memory.</summary>
    public static void Count(SKImage image) => Weights.Add(image, new(image.Info.BytesSize64));

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    /// <summary>Goes with its picture.</summary>
    private sealed class Weight
    {
        private readonly long _bytes;

        public Weight(long bytes) => GC.AddMemoryPressure(_bytes = bytes);

        ~Weight() => GC.RemoveMemoryPressure(_bytes);
    }
}
