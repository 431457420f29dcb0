namespace Rokkaku.Game.Tests;

/// <summary>Where the game's own content lies.</summary>
internal static class GameFiles
{
    public static string Content
    {
        get
        {
            var at = new DirectoryInfo(AppContext.BaseDirectory);
            while (!Directory.Exists(Path.Combine(at.FullName, "content"))) at = at.Parent!;
            return Path.Combine(at.FullName, "content");
        }
    }
}
