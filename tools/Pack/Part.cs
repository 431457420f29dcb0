namespace Rokkaku.Pack;

/// <summary>One file of a packed source.</summary>
/// <param name="Path">Its place in the source.</param>
/// <param name="Key">Stands for everything that it is made from: with the same key it would come out the same.</param>
/// <param name="Effort">How long it takes to make, beside a copy.</param>
/// <param name="Make">Null when it can't be made; that is reported as a mistake of the content.</param>
internal sealed record Part(string Path, string Key, int Effort, Func<byte[]?> Make)
{
    /// <summary>Tells a picture or a figure by its vectors, which are soon written: most changes of the art kit change few of them.</summary>
    public Lazy<string>? Likeness { get; init; }
}
