namespace Rokkaku.Platform.Tests;

internal static class Garbage
{
    /// <summary>The bytes that this thread takes meanwhile.</summary>
    public static long Of(Action work)
    {
        // Whenever somebody collects, what a thread still holds in reserve counts as taken. Afterwards it holds nothing.
        GC.Collect(0);
        var before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
