using System.Xml.Linq;
using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Assets;

namespace Rokkaku.Platform.Templates;

/// <summary>Reads the assets that are written as XML: templates, clips and motions, told apart by their root element.</summary>
public sealed class XmlAssetReader
{
    private readonly TemplateReader templateReader;
    private readonly MotionReader motionReader;

    public XmlAssetReader(AssetStore assets, ComponentTypes types)
    {
        templateReader = new TemplateReader(assets, types);
        motionReader = new MotionReader(assets);
        assets.RegisterReader(".xml", Read);
    }

    public IEnumerable<ContentMistake> Mistakes => templateReader.Mistakes.Concat(motionReader.Mistakes);

    /// <summary>Returns the mistakes that can be found only once all assets are known: names that belong to no asset of the right type.</summary>
    public IEnumerable<ContentMistake> FindMissingAssetMistakes(AssetStore assets) =>
        templateReader.UsedAssets.Where(u => !u.Type.IsInstanceOfType(assets.TryLoad<IAsset>(u.Name))).Select(u => u.WhenMissing)
            .Concat(motionReader.UsedClips.Where(u => assets.TryLoad<Clip>(u.Name) is null).Select(u => u.WhenMissing));

    private IAsset Read(AssetFile file)
    {
        using var stream = new MemoryStream(file.Read());
        var root = XDocument.Load(stream, LoadOptions.SetLineInfo).Root!;
        return root.Name.LocalName switch
        {
            "Clip" => motionReader.ReadClip(file.AssetName, root, file.Path),
            "Motions" => motionReader.ReadMotions(file.AssetName, root, file.Path),
            _ => templateReader.Read(file.AssetName, root, file.Path),
        };
    }
}
