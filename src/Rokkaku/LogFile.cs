namespace Rokkaku;

/// <summary>What went wrong in this run and the one before, for whoever looks into it.</summary>
internal sealed class LogFile
{
    private readonly HashSet<string> written = [];

    public LogFile(string path)
    {
        Path = path;
        try
        {
            if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Somebody reads one of the two, and Windows moves it only afterwards: this run is written below the last one.
        }
    }

    public string Path { get; }

    /// <summary>Each message once: what fails in every frame would fill the disk.</summary>
    public void Write(string message)
    {
        lock (written)
        {
            if (!written.Add(message)) return;
            try
            {
                File.AppendAllText(Path, string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {message}\n"));
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
            {
                // On a full disk, or while a virus scanner holds it, the game goes on without its log, and can still say what is wrong.
            }
        }
    }
}
