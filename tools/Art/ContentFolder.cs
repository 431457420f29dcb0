namespace Rokkaku.Art;

/// <summary>Finds the project's folder `content`, next to the program or in a folder above it.</summary>
public static class ContentFolder
{
    private static readonly Lazy<string> Found = new(Find);

    public static string PathOf(params string[] parts) => Path.Combine([Found.Value, .. parts]);

    private static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "figures"))) return Path.Combine(folder.FullName, "content");
        throw new DirectoryNotFoundException($"There is no folder 'content' in or above {AppContext.BaseDirectory}.");
    }
}
