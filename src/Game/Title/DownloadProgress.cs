namespace Rokkaku.Game.Title;

/// <summary>How far a download is, each bundle counting by its size.</summary>
public sealed class DownloadProgress(long[] sizes)
{
    private readonly float total = sizes.Sum();
    private int index;
    private float rate;

    /// <summary>The whole share, given that of one bundle; not a number when all are empty.</summary>
    public float Report(int fileIndex, float progress)
    {
        for (; index < fileIndex; index++) rate += sizes[index] / total;
        return fileIndex < sizes.Length ? rate + sizes[fileIndex] / total * progress : rate;
    }
}
