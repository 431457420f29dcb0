using System.Runtime.InteropServices;

namespace Rokkaku.Platform;

/// <summary>
/// Collects garbage, and returns unused memory to the operating system. On Linux this usually includes memory that native libraries have freed,
/// but that the C library has kept.
/// </summary>
public static partial class UnusedMemory
{
    private const int TrimThresholdOption = -1, MapThresholdOption = -3, LargeBlockBytes = 256 * 1024;

    // When the processor draws (without a graphics card), each frame takes and frees memory in small blocks. To give it back to the system
    // each time would slow the game down.
    private const int KeptFreeBytes = 16 * 1024 * 1024;
    private const long CollectThreshold = 80 * 1024 * 1024;

    private static readonly Lock collectLock = new();
    private static long bytesAfterCollection;

    /// <summary>
    /// Raised with true before this class starts a garbage collection, which may stop all threads for a while, and with false after it.
    /// It can be raised on any thread, but never on two at once.
    /// </summary>
    public static event Action<bool>? CollectionStartedOrEnded;

    /// <summary>
    /// Makes the C library on Linux return most large blocks to the system as soon as they are freed. By itself it may keep even blocks as large as
    /// unpacked pictures.
    /// </summary>
    public static void ConfigureAllocator() => CallLibrary(static () =>
    {
        _ = SetOption(MapThresholdOption, LargeBlockBytes);
        _ = SetOption(TrimThresholdOption, KeptFreeBytes);
    });

    /// <summary>
    /// Collects garbage and returns free memory to the system, if the managed memory has grown much since the last time. Call it often while
    /// making many pictures or sounds: otherwise gigabytes of garbage may pile up.
    /// </summary>
    public static void CollectIfGrown()
    {
        if (GC.GetTotalMemory(false) < Volatile.Read(ref bytesAfterCollection) + CollectThreshold) return;
        RunCollection(static () =>
        {
            GC.Collect();
            CallLibrary(static () => _ = TrimNativeHeap(0));
        });
        Volatile.Write(ref bytesAfterCollection, GC.GetTotalMemory(false));
    }

    /// <summary>Collects garbage and returns free memory to the system. This takes a moment: do it after much work, or between two scenes.</summary>
    public static void ReturnAll() => RunCollection(static () =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        CallLibrary(static () => _ = TrimNativeHeap(0));
    });

    /// <summary>Collects garbage, but doesn't force the freed memory back to the system, as the game soon needs it again.</summary>
    public static void CollectForReuse() => RunCollection(GC.Collect);

    private static void RunCollection(Action work)
    {
        lock (collectLock)
        {
            CollectionStartedOrEnded?.Invoke(true);
            work();
            CollectionStartedOrEnded?.Invoke(false);
        }
    }

    private static void CallLibrary(Action work)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            work();
        }
        catch (EntryPointNotFoundException)
        {
            // Some C libraries for Linux lack mallopt or malloc_trim. The game also works without them.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int TrimNativeHeap(nint kept);
}
