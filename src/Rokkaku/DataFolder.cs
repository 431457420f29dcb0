using Rokkaku.Platform.Storage;

namespace Rokkaku;

/// <summary>The folder in which the game stores the user's data.</summary>
internal static class DataFolder
{
    public static readonly string Root = Rules.UserFolder.Root;

    public static string PathOf(string name) => Path.Combine(Root, name);

    /// <summary>
    /// Locks the folder until the result is disposed, because two running games would overwrite each other's options, downloads and log.
    /// </summary>
    /// <exception cref="IOException">The folder can't be used. The message tells the player why.</exception>
    public static IDisposable Lock()
    {
        var file = PathOf("in-use");
        try
        {
            return RetryingFile.Retry(() =>
            {
                Directory.CreateDirectory(Root);
                return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            });
        }
        catch (IOException failure) when (Folders.IsFileInUseError(failure))
        {
            throw new IOException($"ゲームは もう ひらいています。\nAnother game is open that keeps its things in {Root}.");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"ゲームの フォルダに 書きこめません。\nThe folder {Root} can't be written to.", failure);
        }
    }
}
