using System.Globalization;

namespace Rokkaku;

/// <summary>What went wrong in this run and the one before, for whoever looks into it.</summary>
internal sealed class LogFile : IDisposable
{
    private readonly StreamWriter writer;
    private readonly HashSet<string> written = [];

    public LogFile(string path)
    {
        Path = path;
        if (File.Exists(path)) File.Move(path, path + ".old", overwrite: true);
        writer = new StreamWriter(path) { AutoFlush = true };
    }

    public string Path { get; }

    /// <summary>Each message once: what fails in every frame would fill the disk.</summary>
    public void Write(string message)
    {
        lock (written)
            if (written.Add(message)) writer.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {message}"));
    }

    public void Dispose() => writer.Dispose();
}
