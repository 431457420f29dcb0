namespace Rokkaku.Platform.Storage;

/// <summary>For files of which the old state or the new one must be there, also after a power cut.</summary>
public static class WholeFile
{
    /// <param name="draft">Where the new one grows, on the same disk.</param>
    public static void Write(string file, string draft, Action<Stream> write)
    {
        using var stream = new FileStream(draft, FileMode.Create, FileAccess.ReadWrite, FileShare.Delete);
        write(stream);
        // Else the system may note the move long before the bytes: then the file is there, and empty.
        stream.Flush(flushToDisk: true);
        // Windows moves nothing that a virus scanner holds, which looks at what was just closed. The new one is still open; the old one,
        // saved a moment ago, is free within a second.
        for (var left = 50; ; left--)
        {
            try
            {
                File.Move(draft, file, overwrite: true);
                return;
            }
            catch (Exception held) when (left > 1 && held is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(20);
            }
        }
    }
}
