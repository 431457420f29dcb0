namespace Rokkaku.Platform.Storage;

/// <summary>
/// A file that is never overwritten while its content can't be used: if it can't be read, it is left alone, and if it is damaged, it is
/// renamed and kept. Call <see cref="ReadIfPossible"/> before the first write.
/// </summary>
/// <param name="draft">A temporary file for the new content, on the same disk.</param>
public sealed class LossProtectedFile(string path, string draft, Action<string> log)
{
    private bool mustBeMovedAside;

    public string Path { get; } = path;

    /// <summary>Whether the file could not be read or was damaged. False if there was no file.</summary>
    public bool IsUnusable => IsUnreadable || HasDamagedContent;

    /// <summary>Whether the file could not be read, as when another program holds it. False if there was no file.</summary>
    public bool IsUnreadable { get; private set; }

    /// <summary>Whether the file could be read, but its content was damaged. This stays true after the file is renamed.</summary>
    public bool HasDamagedContent { get; private set; }

    /// <summary>Reads the whole file. Returns null if there is none or if it can't be read.</summary>
    public byte[]? ReadIfPossible()
    {
        IsUnreadable = HasDamagedContent = mustBeMovedAside = false;
        try
        {
            return RetryingFile.ReadBytesOrNull(Path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            IsUnreadable = true;
            log($"{Path} can't be read and stays as it is: {failure.Message}");
            return null;
        }
    }

    /// <summary>Marks the content as damaged, so that the next write renames the old file first.</summary>
    public void MarkAsDamaged() => HasDamagedContent = mustBeMovedAside = true;

    /// <summary>Writes new content, unless the old content couldn't be read.</summary>
    /// <exception cref="IOException">The file can't be written.</exception>
    /// <exception cref="UnauthorizedAccessException">The file can't be written.</exception>
    public void Write(Action<Stream> write)
    {
        if (IsUnreadable) return;
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(Path)!);
        MoveAsideIfDamaged();
        AtomicFile.Write(Path, draft, write);
    }

    /// <summary>Renames the file if it is damaged. Does nothing otherwise.</summary>
    public void MoveAsideIfDamaged()
    {
        if (!mustBeMovedAside || !RetryingFile.ExistsWithoutRetry(Path)) return;
        var number = 1;
        while (RetryingFile.ExistsWithoutRetry(GetBrokenName(number))) number++;
        RetryingFile.Retry(() => File.Move(Path, GetBrokenName(number)));
        mustBeMovedAside = false;
        log($"{Path} is broken. It is kept as {GetBrokenName(number)}.");
    }

    private string GetBrokenName(int number) => $"{Path}.broken{number}";
}
