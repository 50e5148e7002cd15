using System.Runtime.InteropServices;

namespace Ruzizezare.Engine;

/// <summary>The memory of pictures: by far the largest pieces that the program takes, and they come and go with the pages.</summary>
internal static partial class PixelMemory
{
    private const int MapThreshold = -3, LargePiece = 1 << 20;

    /// <summary>
    /// Once a large piece was given back, the C library of most Linux systems takes the next ones from the common heap, where their places
    /// stay with the program and are too small for the picture after them. From now on each large piece is returned by itself. Smaller
    /// ones are better left there: frames take and free them all the time.
    /// </summary>
    public static void ReturnWhatIsFreed() => Ask(static () => SetAllocation(MapThreshold, LargePiece));

    /// <summary>
    /// Returns what smaller pictures have left behind. It takes a while, and is meant for another thread than the stage's, after many of them went at
    /// once.
    /// </summary>
    public static void Trim() => Ask(static () => ReturnFreePages(0));

    private static void Ask(Func<int> library)
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = library();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Another C library, with habits of its own.
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetAllocation(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int ReturnFreePages(nuint kept);
}
