using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Figures;

/// <summary>
/// Reads and writes figures (".figure"): "FIGR", the length of the description as an int, the description as JSON, then the picture as PNG.
/// </summary>
public static class FigureFile
{
    private const int HeaderSize = 4 + sizeof(int);

    private static ReadOnlySpan<byte> Signature => "FIGR"u8;

    public static void RegisterReaders(AssetStore assets)
    {
        assets.RegisterReader(".figure", Read);
        assets.RegisterReader(".poses", file => FigureMovements.Read(new MemoryStream(file.Read())));
    }

    public static byte[] Encode(FigureDescription description, byte[] png)
    {
        var json = Encoding.UTF8.GetBytes(description.ToJson());
        return [.. Signature, .. BitConverter.GetBytes(json.Length), .. json, .. png];
    }

    /// <exception cref="InvalidDataException">The file is no figure, or it has no picture.</exception>
    public static FigureAsset Read(AssetFile file)
    {
        var bytes = file.Read();
        if (bytes.Length < HeaderSize || !bytes.AsSpan().StartsWith(Signature)) throw new InvalidDataException("This is no figure.");
        var length = BitConverter.ToInt32(bytes, Signature.Length);
        if (length < 0 || length > bytes.Length - HeaderSize) throw new InvalidDataException("This figure is cut off.");
        var description = FigureDescription.Read(new MemoryStream(bytes, HeaderSize, length));
        return new FigureAsset(file.AssetName, description, SpriteFile.ReadPictureAsSprite(file, bytes, HeaderSize + length, description.Scale));
    }
}
