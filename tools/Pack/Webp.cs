using System.Runtime.InteropServices;
using SkiaSharp;

namespace Rokkaku.Pack;

/// <summary>
/// Encodes WebP with the system's library. The drawing library has the same encoder, but can't set its effort:
/// this one takes half the time, and the files are hardly larger.
/// </summary>
internal static unsafe partial class Webp
{
    private const string Library = "libwebp.so.7";

    /// <summary>The version of the structures below, which the library checks, and the effort of the encoder, from 0 to 6.</summary>
    private const int Version = 0x0200, Effort = 2;

    private static readonly nint Writer = FindWriter();

    /// <summary>Whether the system has the library.</summary>
    public static bool IsAvailable => Writer != 0;

    /// <summary>Encodes a picture. Returns null if that fails.</summary>
    public static byte[]? Encode(SKBitmap picture, float quality)
    {
        using var plain = new SKBitmap(picture.Info.WithAlphaType(SKAlphaType.Unpremul));
        using var pixels = picture.PeekPixels();
        if (!pixels.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes)) return null;
        var (settings, source, file) = (new Settings(), new Source(), new Target());
        if (Begin(&settings, 0, quality, Version) == 0 || Begin(&source, Version) == 0) return null;
        settings.Trouble = Effort;
        (source.Width, source.Height, source.Writer) = (picture.Width, picture.Height, Writer);
        source.Target = &file;
        Begin(&file);
        try
        {
            return Take(&source, plain.GetPixels(), plain.RowBytes) != 0 && Encode(&settings, &source) != 0
                ? new Span<byte>(file.Start, (int)file.Length).ToArray()
                : null;
        }
        finally
        {
            Free(&source);
            Free(&file);
        }
    }

    private static nint FindWriter() =>
        Environment.Is64BitProcess && NativeLibrary.TryLoad(Library, out var library)
        && NativeLibrary.TryGetExport(library, "WebPMemoryWrite", out var writer)
            ? writer
            : 0;

    // Only the fields that are used are declared. The structures are larger than the library's, as later versions may add fields.
    [StructLayout(LayoutKind.Explicit, Size = 256)]
    private struct Settings
    {
        [FieldOffset(8)] public int Trouble;
    }

    [StructLayout(LayoutKind.Explicit, Size = 512)]
    private struct Source
    {
        [FieldOffset(8)] public int Width;
        [FieldOffset(12)] public int Height;
        [FieldOffset(96)] public nint Writer;
        [FieldOffset(104)] public Target* Target;
    }

    [StructLayout(LayoutKind.Explicit, Size = 64)]
    private struct Target
    {
        [FieldOffset(0)] public byte* Start;
        [FieldOffset(8)] public nint Length;
    }

    [LibraryImport(Library, EntryPoint = "WebPConfigInitInternal")]
    private static partial int Begin(Settings* settings, int preset, float quality, int version);

    [LibraryImport(Library, EntryPoint = "WebPPictureInitInternal")]
    private static partial int Begin(Source* source, int version);

    [LibraryImport(Library, EntryPoint = "WebPMemoryWriterInit")]
    private static partial void Begin(Target* file);

    [LibraryImport(Library, EntryPoint = "WebPPictureImportRGBA")]
    private static partial int Take(Source* source, nint pixels, int stride);

    [LibraryImport(Library, EntryPoint = "WebPEncode")]
    private static partial int Encode(Settings* settings, Source* source);

    [LibraryImport(Library, EntryPoint = "WebPPictureFree")]
    private static partial void Free(Source* source);

    [LibraryImport(Library, EntryPoint = "WebPMemoryWriterClear")]
    private static partial void Free(Target* file);
}
