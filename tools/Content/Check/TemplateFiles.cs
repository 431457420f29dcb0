using Rokkaku.Game;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Templates;

namespace Rokkaku.Content.Check;

/// <summary>Reads all templates, clips and motions, builds each template once, and lists the mistakes.</summary>
public static class TemplateFiles
{
    /// <param name="parts">The parts that the code expects in templates.</param>
    public static Platform.Assets.ContentMistake[] Check(IEnumerable<string> folders, IEnumerable<string> archives, PartNames? parts = null)
    {
        var world = World.Current = new World(1) { Log = _ => { } };
        world.Assets.Log = _ => { };
        var xml = AssetReaderRegistration.RegisterAll(world.Assets, new ComponentTypes(typeof(GameAssembly).Assembly, typeof(ShowCommand).Assembly));
        var sources = folders.Select(ContentFolders.Read).ToArray();
        foreach (var source in sources.Concat(archives.Select(AssetSource.FromArchive))) world.Assets.AddSource(source);
        var names = sources.SelectMany(s => s.Files).Where(f => f.Extension == ".xml").Select(f => f.AssetName).Distinct().ToArray();
        // Reads all files first, because that is when their mistakes are noted.
        Template[] templates = [.. names.Select(name => world.Assets.TryLoad<Template>(name)).OfType<Template>()];
        Platform.Assets.ContentMistake[] built = [.. templates.SelectMany(
            template => TemplateCheck.FindMistakes(template, world, root => parts?.Check(template.Name, root) ?? []))];
        return [.. xml.Mistakes.Concat(xml.FindMissingAssetMistakes(world.Assets)).Concat(built).Distinct()];
    }
}
