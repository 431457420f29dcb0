namespace Rokkaku.Platform.Storage;

/// <summary>Replaces files so that either the old content or the new is there in full, even after a power cut.</summary>
public static class AtomicFile
{
    /// <param name="draft">A temporary file for the new content, on the same disk.</param>
    public static void Write(string file, string draft, Action<Stream> write)
    {
        using var stream = new FileStream(draft, FileMode.Create, FileAccess.ReadWrite, FileShare.Delete);
        write(stream);
        // Without this, the system may record the move before the content is written: after a power cut the file would be there, but empty.
        stream.Flush(flushToDisk: true);
        // Windows can't move or replace a file that a virus scanner is reading, and scanners read files that were just closed. So the new file
        // stays open until it is moved. The old file may still be scanned, so the move is retried for up to a second.
        RetryingFile.Retry(() => File.Move(draft, file, overwrite: true));
    }
}
