using Rokkaku.Game;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Content.Check;

/// <summary>Reads every template, clip and motion, builds the templates once, and lists all that is wrong with them.</summary>
internal static class TemplateFiles
{
    public static Platform.Assets.Mistake[] Check(IEnumerable<string> folders, IEnumerable<string> archives)
    {
        var world = new World(1) { Log = _ => { } };
        var log = new List<string>();
        world.Assets.Log = log.Add;
        var xml = AssetKinds.Register(world.Assets, new TypeNames(typeof(GameAssembly).Assembly, typeof(ShowCommand).Assembly));
        var sources = folders.Select(AssetSource.FromFolder).ToArray();
        foreach (var source in sources.Concat(archives.Select(AssetSource.FromArchive))) world.Assets.Add(source);
        var names = sources.SelectMany(s => s.Files).Where(f => f.Kind == ".xml").Select(f => f.Name).Distinct().ToArray();
        var broken = names.Where(name => world.Assets.TryLoad<IAsset>(name) is null).Select(name => new Platform.Assets.Mistake(name + ".xml", 1, name, log.Find(line => line.Contains(name + ".xml:")) ?? "XML that can be read"));
        var built = names.Select(name => world.Assets.TryLoad<Template>(name)).OfType<Template>().SelectMany(t => TemplateCheck.Run(t, world));
        return [.. broken.Concat(xml.Mistakes).Concat(xml.MissingAssets(world.Assets)).Concat(built).Distinct().Select(InProject).OrderBy(m => m.File, StringComparer.Ordinal).ThenBy(m => m.Line)];
    }

    private static Platform.Assets.Mistake InProject(Platform.Assets.Mistake mistake) =>
        Path.IsPathRooted(mistake.File) ? mistake with { File = Path.GetRelativePath(Path.Combine(ContentFolders.Root, ".."), mistake.File) } : mistake;
}
