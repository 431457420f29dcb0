using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Windowing;

/// <summary>The memory of the native libraries that unpack and draw pictures.</summary>
internal static partial class NativeMemory
{
    private const int TrimThreshold = -1, MapThreshold = -3, Large = 256 * 1024;

    /// <summary>
    /// Linux keeps what is freed, for each thread anew, and soon takes unpacked pictures for small change: several hundred megabytes
    /// after a few battles. With limits of our own large blocks go back at once.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetOption(MapThreshold, Large);
            _ = SetOption(TrimThreshold, Large);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, which has no such habit.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
