namespace Rokkaku;

/// <summary>The log of this run, mostly of what went wrong. The previous log is kept beside it.</summary>
internal sealed class LogFile
{
    private readonly HashSet<string> writtenMessages = [];

    public LogFile(string path)
    {
        Path = path;
        try
        {
            if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // On Windows, renaming can fail while another program has one of the files open. The new log is then appended to the old one.
        }
    }

    public string Path { get; }

    /// <summary>Writes each message only once, because an error in every frame would fill the disk.</summary>
    public void WriteOnce(string message)
    {
        lock (writtenMessages)
        {
            if (!writtenMessages.Add(message)) return;
            try
            {
                File.AppendAllText(Path, string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {message}\n"));
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // The disk may be full, or another program may hold the file. The game goes on without this message.
            }
        }
    }
}
