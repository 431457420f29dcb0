using System.Runtime.InteropServices;

namespace Rokkaku.Platform;

/// <summary>
/// Gives back to the system what the game no longer needs. Linux keeps what native libraries have freed, for each thread anew, and
/// soon takes unpacked pictures for small change: several hundred megabytes after a few battles.
/// </summary>
public static partial class UnusedMemory
{
    private const int TrimThreshold = -1, MapThreshold = -3, Large = 256 * 1024;

    // Where the processors draw, each frame takes and frees some megabytes of small blocks: giving those back costs all cores time.
    private const int FrameWork = 16 * 1024 * 1024;
    private const long Pile = 80 * 1024 * 1024;

    private static readonly Lock door = new();
    private static long kept;

    /// <summary>
    /// Hears true before all threads of the runtime stand still, which may take a while, and false after.
    /// On any thread, never two at once.
    /// </summary>
    public static event Action<bool>? Collecting;

    /// <summary>From now on large blocks go back at once.</summary>
    public static void ReturnEarly() => Ask(static () =>
    {
        _ = SetOption(MapThreshold, Large);
        _ = SetOption(TrimThreshold, FrameWork);
    });

    /// <summary>For whoever makes many large texts and sounds: the runtime lets gigabytes of them pile up before it looks at them again.</summary>
    public static void CollectLarge()
    {
        if (GC.GetTotalMemory(false) < Volatile.Read(ref kept) + Pile) return;
        Collect(static () =>
        {
            GC.Collect();
            Ask(static () => _ = Trim(0));
        });
        Volatile.Write(ref kept, GC.GetTotalMemory(false));
    }

    /// <summary>Everything goes back, which takes a moment: for the end of a large piece of work, and while a curtain is closed.</summary>
    public static void ReturnAll() => Collect(static () =>
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Ask(static () => _ = Trim(0));
    });

    /// <summary>Frees what nobody knows any more. The game keeps the room.</summary>
    public static void Collect() => Collect(GC.Collect);

    private static void Collect(Action work)
    {
        lock (door)
        {
            Collecting?.Invoke(true);
            work();
            Collecting?.Invoke(false);
        }
    }

    private static void Ask(Action work)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            work();
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library, which has no such habit.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nint kept);
}
