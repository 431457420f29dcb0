namespace Rokkaku.Platform.Storage;

/// <summary>Accesses files although another program may hold them for a moment, and distinguishes a failed access from a missing file.</summary>
public static class RetryingFile
{
    private const int MaxTries = 50, PauseMilliseconds = 20;

    /// <summary>The attributes that .NET reports for a file or folder that isn't there.</summary>
    private const FileAttributes MissingFileAttributes = (FileAttributes)(-1);

    /// <summary>Reads a whole file; null if there is none.</summary>
    /// <exception cref="IOException">The file can't be read.</exception>
    /// <exception cref="UnauthorizedAccessException">The file can't be read.</exception>
    public static byte[]? ReadBytesOrNull(string file) => Retry(() => ExistsWithoutRetry(file) ? File.ReadAllBytes(file) : null);

    /// <inheritdoc cref="Retry{T}"/>
    public static byte[] ReadBytes(string file) => Retry(() => File.ReadAllBytes(file));

    /// <inheritdoc cref="Retry{T}"/>
    public static string ReadText(string file) => Retry(() => File.ReadAllText(file));

    /// <summary>Whether there is a file or folder of this name. Unlike File.Exists, it throws when the system can't tell.</summary>
    public static bool ExistsWithoutRetry(string file) => new FileInfo(file).Attributes != MissingFileAttributes;

    /// <summary>Whether a folder is there. Unlike Directory.Exists, it throws when the system can't tell.</summary>
    public static bool FolderExistsWithoutRetry(string folder) =>
        new DirectoryInfo(folder).Attributes is not MissingFileAttributes and var found && found.HasFlag(FileAttributes.Directory);

    /// <summary>Retries a failed access for up to a second, as another program may hold the file. A missing file fails at once.</summary>
    public static T Retry<T>(Func<T> access)
    {
        for (var left = MaxTries; ; left--)
        {
            try
            {
                return access();
            }
            catch (Exception failure) when (left > 1 && IsWorthRetrying(failure))
            {
                Thread.Sleep(PauseMilliseconds);
            }
        }
    }

    /// <inheritdoc cref="Retry{T}"/>
    public static void Retry(Action access) => Retry<object?>(() =>
    {
        access();
        return null;
    });

    private static bool IsWorthRetrying(Exception failure) => failure switch
    {
        FileNotFoundException or DirectoryNotFoundException or EndOfStreamException => false,
        // ZipArchive reports a failed read as damage.
        InvalidDataException { InnerException: { } reason } => IsWorthRetrying(reason),
        _ => failure is IOException or UnauthorizedAccessException,
    };
}
