namespace Rokkaku.Pack;

/// <summary>One file of a packed source.</summary>
/// <param name="Path">Its place in the source.</param>
/// <param name="Key">Stands for everything that it is made from: with the same key it would come out the same.</param>
/// <param name="Effort">How long it takes to make, beside a copy.</param>
/// <param name="Begin">Writes the vectors of what is drawn.</param>
internal sealed record Part(string Path, string Key, int Effort, Func<Draft> Begin)
{
    public Part(string path, string key, int effort, Func<byte[]?> make) : this(path, key, effort, () => new Draft("", make)) { }
}

/// <summary>A file that is half made. It goes as soon as the file is there: the vectors of all pictures together would fill gigabytes.</summary>
/// <param name="Likeness">
/// Tells a picture or a figure by its vectors, which are soon written: most changes of the art kit change few of them.
/// Empty for all others.
/// </param>
/// <param name="Finish">Null when it can't be made; that is reported as a mistake of the content.</param>
internal sealed record Draft(string Likeness, Func<byte[]?> Finish);

internal sealed record Made(byte[] Bytes, string Likeness);
