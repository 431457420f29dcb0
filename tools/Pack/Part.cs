namespace Rokkaku.Pack;

/// <summary>One file of an archive.</summary>
/// <param name="Path">Its path in the archive.</param>
/// <param name="Key">A key for everything that the file is made from: with the same key the file would be the same.</param>
/// <param name="Effort">How long it takes to make, compared with copying a file.</param>
/// <param name="Prepare">Starts making the file. For a picture or a figure this writes its vectors.</param>
internal sealed record Part(string Path, string Key, int Effort, Func<Draft> Prepare)
{
    public Part(string path, string key, int effort, Func<byte[]?> make) : this(path, key, effort, () => new Draft("", make)) { }
}

/// <summary>A half-made file. It is only kept until the file is finished, because the vectors of all pictures together need much memory.</summary>
/// <param name="VectorKey">
/// A key for the vectors of a picture or a figure. If it has not changed, the old file is used again, which saves the slow drawing.
/// Empty for all other files.
/// </param>
/// <param name="Finish">Returns the finished file, or null if it can't be made; that is reported as a mistake of the content.</param>
internal sealed record Draft(string VectorKey, Func<byte[]?> Finish);

internal sealed record Made(byte[] Bytes, string VectorKey);
