namespace Rokkaku.Game.Developers;

/// <summary>The memory that the game uses, in bytes.</summary>
internal readonly record struct MemorySnapshot(long Reserved, long HeapTotal, long HeapUsed)
{
    /// <summary>The part of the heap that is free, but kept for later use.</summary>
    public long HeapUnused => HeapTotal - HeapUsed;

    public long Used => Reserved - HeapUnused;

    public static MemorySnapshot Measure()
    {
        var used = GC.GetTotalMemory(false);
        return new(Environment.WorkingSet, Math.Max(used, GC.GetGCMemoryInfo().TotalCommittedBytes), used);
    }
}
