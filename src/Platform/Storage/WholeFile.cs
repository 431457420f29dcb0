namespace Rokkaku.Platform.Storage;

/// <summary>For files of which the old state or the new one must be there, also after a power cut.</summary>
public static class WholeFile
{
    /// <param name="draft">Where the new one grows, on the same disk.</param>
    public static void Write(string file, string draft, ReadOnlySpan<byte> bytes)
    {
        using (var stream = File.Create(draft))
        {
            stream.Write(bytes);
            // Else the system may note the move long before the bytes: then the file is there, and empty.
            stream.Flush(flushToDisk: true);
        }
        File.Move(draft, file, overwrite: true);
    }
}
