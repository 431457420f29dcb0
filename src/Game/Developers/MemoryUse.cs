namespace Rokkaku.Game.Developers;

/// <summary>What the game takes of the machine's memory, in bytes.</summary>
internal readonly record struct MemoryUse(long Reserved, long HeapTotal, long HeapUsed)
{
    /// <summary>The heap keeps it for later.</summary>
    public long Unused => HeapTotal - HeapUsed;

    public long Allocated => Reserved - Unused;

    public static MemoryUse Now()
    {
        var used = GC.GetTotalMemory(false);
        return new(Environment.WorkingSet, Math.Max(used, GC.GetGCMemoryInfo().TotalCommittedBytes), used);
    }
}
