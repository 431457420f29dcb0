using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Figures;

namespace Rokkaku.Platform.Templates;

/// <summary>Registers readers for all kinds of asset files that the engine layer knows.</summary>
public static class AssetReaderRegistration
{
    public static XmlAssetReader RegisterAll(AssetStore assets, ComponentTypes types)
    {
        SpriteFile.RegisterReaders(assets);
        FigureFile.RegisterReaders(assets);
        foreach (var kind in (string[])[".json", ".txt", ".html"])
            assets.RegisterReader(kind, file => new TextAsset(file.AssetName, Encoding.UTF8.GetString(file.Read())));
        // Cue sheets are large: the code that plays them reads them in the background.
        assets.RegisterReader(".cues", file => new BytesAsset(file.AssetName, file.Read));
        return new XmlAssetReader(assets, types);
    }
}
