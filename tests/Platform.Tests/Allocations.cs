namespace Rokkaku.Platform.Tests;

internal static class Allocations
{
    /// <summary>Returns the bytes that this thread allocates while the work runs.</summary>
    public static long Measure(Action work)
    {
        // A collection sometimes counts the memory that a thread has in reserve as allocated. After this one there is no reserve.
        GC.Collect(0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
