using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Audio;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Templates;

/// <summary>Teaches a store to read all kinds of files that the engine layer knows.</summary>
public static class AssetKinds
{
    public static XmlAssets Register(AssetStore assets, TypeNames types)
    {
        SpriteFile.Register(assets);
        foreach (var kind in (string[])[".json", ".txt", ".html"]) assets.Reads(kind, file => new TextAsset(file.Name, Encoding.UTF8.GetString(file.Read())));
        assets.Reads(".cues", file => CueSheet.Read(file.Name, file.Read()));
        return new XmlAssets(assets, types);
    }
}
