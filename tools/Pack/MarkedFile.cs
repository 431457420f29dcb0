using Rokkaku.Pack.Lists;

namespace Rokkaku.Pack;

/// <summary>A text file whose name carries marks, like "{who}_blow.xml", stands for many.</summary>
public static class MarkedFile
{
    public static bool Is(string path) => path.Contains('{');

    /// <summary>All that it stands for, each with its own path and text.</summary>
    public static IEnumerable<(string Path, string Text)> Read(string content, string path) => new Marks(content).Expand(path, File.ReadAllText(path));
}
