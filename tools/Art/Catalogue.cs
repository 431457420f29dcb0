using Rokkaku.Art.Icons;
using Rokkaku.Art.Sheets;

namespace Rokkaku.Art;

/// <summary>Everything that can be drawn by name: sheets and screens by their own, single things as "icon/coin".</summary>
public static class Catalogue
{
    private static readonly OrderedDictionary<string, Func<Picture>> Entries = [];

    static Catalogue()
    {
        Entries["paper"] = PaperSheet.Draw;
        Entries["icons"] = IconSheet.Draw;
        Entries["uikit"] = WidgetSheet.Draw;
        foreach (string name in Icon.Names)
            Entries[$"icon/{name}"] = () => Picture.Thing(Icon.Of(name), Around(Icon.Field));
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

    private static Box Around(double size) => new(-size / 2, -size / 2, size / 2, size / 2);
}
