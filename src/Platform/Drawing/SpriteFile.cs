using System.Text;
using Rokkaku.Platform.Assets;
using SkiaSharp;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// Reads and writes sprites (".sprite"): "SPRT", then as floats the pixels per unit, pivot (2) and border (4), then the picture as PNG or WebP.
/// A plain ".png" becomes a sprite with one pixel for each unit and its pivot in the middle.
/// </summary>
public static class SpriteFile
{
    private const int HeaderSize = 4 + 7 * sizeof(float);

    public static void RegisterReaders(AssetStore assets)
    {
        assets.RegisterReader(".sprite", Read);
        assets.RegisterReader(".png", file => ReadPictureAsSprite(file, file.Read()));
    }

    public static byte[] Encode(byte[] picture, float scale, Vector2 pivot, Vector4 border)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write("SPRT"u8);
        foreach (var number in (ReadOnlySpan<float>)[scale, pivot.X, pivot.Y, border.X, border.Y, border.Z, border.W]) writer.Write(number);
        writer.Write(picture);
        writer.Flush();
        return stream.ToArray();
    }

    public static Sprite Read(AssetFile file)
    {
        var bytes = file.Read();
        if (bytes.Length < HeaderSize || !bytes.AsSpan().StartsWith("SPRT"u8)) throw new InvalidDataException("This is no sprite.");
        var head = new float[7];
        Buffer.BlockCopy(bytes, 4, head, 0, 7 * sizeof(float));
        var size = SizeOf(bytes.AsMemory(HeaderSize));
        return new Sprite(file.AssetName, size.Width, size.Height, CreatePictureReader(file, HeaderSize), head[0])
        {
            Pivot = new Vector2(head[1], head[2]),
            Border = new Vector4(head[3], head[4], head[5], head[6]),
        };
    }

    /// <summary>Creates a sprite from the picture in a file. The picture begins at the byte <paramref name="start"/>.</summary>
    public static Sprite ReadPictureAsSprite(AssetFile file, byte[] bytes, int start = 0, float scale = 1)
    {
        var size = SizeOf(bytes.AsMemory(start));
        return new Sprite(file.AssetName, size.Width, size.Height, CreatePictureReader(file, start), scale);
    }

    // The returned function reads the file again at each call, so that its bytes needn't stay in memory.
    private static Func<SKBitmap?> CreatePictureReader(AssetFile file, int start) => () => SKBitmap.Decode(file.Read().AsSpan(start));

    private static SKImageInfo SizeOf(ReadOnlyMemory<byte> picture)
    {
        using var data = SKData.CreateCopy(picture.Span);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("This is no picture.");
        return codec.Info;
    }
}
