namespace Rokkaku.Game.Title;

/// <summary>Computes the progress of a download. Each bundle counts by its size.</summary>
public sealed class DownloadProgressCalculator(long[] sizes)
{
    private readonly float totalSize = sizes.Sum();
    private int index;
    private float finishedShare;

    /// <summary>Returns the progress of the whole download, given that of the current bundle. It is not a number (NaN) if all sizes are 0.</summary>
    public float ComputeOverallProgress(int fileIndex, float progress)
    {
        for (; index < fileIndex; index++) finishedShare += sizes[index] / totalSize;
        return fileIndex < sizes.Length ? finishedShare + sizes[fileIndex] / totalSize * progress : finishedShare;
    }
}
