namespace Rokkaku;

/// <summary>The user's own folder for what the game keeps.</summary>
internal static class DataFolder
{
    public static readonly string Root = Rules.UserFolder.Root;

    public static string PathOf(string name) => Path.Combine(Root, name);

    /// <summary>Keeps it for this game until the end: two would write over each other's options, downloads and log.</summary>
    /// <exception cref="IOException">Says in a sentence why it can't be used.</exception>
    public static IDisposable Take()
    {
        var file = PathOf("in-use");
        try
        {
            Directory.CreateDirectory(Root);
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException failure) when (Folders.IsTaken(file, failure))
        {
            throw new IOException($"ゲームは もう ひらいています。\nAnother game is open that keeps its things in {Root}.");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new IOException($"ゲームの フォルダに 書きこめません。\nThe folder {Root} can't be written to.", failure);
        }
    }
}
