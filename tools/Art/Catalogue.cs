using Rokkaku.Art.Sheets;

namespace Rokkaku.Art;

/// <summary>Everything that can be drawn by name.</summary>
public static class Catalogue
{
    private static readonly OrderedDictionary<string, Func<Picture>> Entries = [];

    static Catalogue()
    {
        Entries["paper"] = PaperSheet.Draw;
    }

    public static IReadOnlyCollection<string> Names => Entries.Keys;

    /// <summary>The picture of that name, or null.</summary>
    public static Picture? Find(string name)
    {
        if (!Entries.TryGetValue(name, out var draw))
            return null;
        Drawing.Restart();
        return draw();
    }
}
