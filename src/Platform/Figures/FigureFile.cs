using System.Text;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Drawing;

namespace Rokkaku.Platform.Figures;

/// <summary>Reads and writes figures (".figure"): "FIGR", the length of the sheet as an int, the sheet as JSON, then the picture as PNG.</summary>
public static class FigureFile
{
    private const int HeadSize = 4 + sizeof(int);

    private static ReadOnlySpan<byte> Signature => "FIGR"u8;

    public static void Register(AssetStore assets)
    {
        assets.RegisterReader(".figure", Read);
        assets.RegisterReader(".poses", file => FigureMovements.Read(new MemoryStream(file.Read())));
    }

    public static byte[] Write(FigureDescription sheet, byte[] png) =>
        [.. Signature, .. BitConverter.GetBytes(Encoding.UTF8.GetByteCount(sheet.ToJson())), .. Encoding.UTF8.GetBytes(sheet.ToJson()), .. png];

    /// <exception cref="InvalidDataException">The file holds no figure.</exception>
    public static Figure Read(AssetFile file)
    {
        var bytes = file.Read();
        if (bytes.Length < HeadSize || !bytes.AsSpan().StartsWith(Signature)) throw new InvalidDataException("This is no figure.");
        var length = BitConverter.ToInt32(bytes, Signature.Length);
        if (length < 0 || length > bytes.Length - HeadSize) throw new InvalidDataException("This figure is cut off.");
        var sheet = FigureDescription.Read(new MemoryStream(bytes, HeadSize, length));
        return new Figure(file.Name, sheet, SpriteFile.ReadPicture(file, bytes, HeadSize + length, sheet.Scale));
    }
}
