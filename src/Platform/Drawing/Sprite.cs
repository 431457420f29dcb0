using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Graphics;
using SkiaSharp;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// A picture with its size in units, its pivot, and the borders that keep their width when it is stretched. A picture from a file isn't
/// uploaded to graphics memory before it is drawn or preloaded.
/// </summary>
public sealed class Sprite : IAsset
{
    private readonly Func<SKBitmap?>? readBitmap;
    private GpuPicture? picture;
    private Lazy<PixelBuffer>? pixels;
    private Task? preloadTask;
    private bool isUsed;

    public Sprite(string name, int width, int height, Func<SKBitmap?> read, float pixelsPerUnit = 1)
    {
        Name = name;
        PixelSize = new Vector2(width, height);
        PixelsPerUnit = pixelsPerUnit;
        this.readBitmap = read;
    }

    /// <summary>Creates a sprite from pixels in memory.</summary>
    public Sprite(string name, SKBitmap pixels) : this(name, pixels.Width, pixels.Height, () => PixelBuffer.MakeShallowCopy(pixels)) { }

    /// <summary>Creates a sprite from a picture that is in graphics memory already.</summary>
    public Sprite(string name, GpuPicture picture, float pixelsPerUnit = 1)
    {
        Name = name;
        this.picture = picture;
        PixelSize = new Vector2(picture.Width, picture.Height);
        PixelsPerUnit = pixelsPerUnit;
    }

    public string Name { get; }

    public Vector2 PixelSize { get; }

    public float PixelsPerUnit { get; }

    /// <summary>The point that an unmirrored <see cref="SpriteView"/> shows at its node, in fractions from the lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>The widths of the left, top, right and bottom borders, in units. They stay the same when the picture is stretched.</summary>
    public Vector4 Border { get; init; }

    public Vector2 SizeInUnits => PixelSize / PixelsPerUnit;

    /// <summary>Whether the picture was requested in advance and isn't unpacked yet: drawing it now would have to wait for it.</summary>
    public bool IsLoading => pixels is not null && preloadTask is not { IsCompleted: true };

    internal bool IsUploaded => picture is not null;

    internal bool IsUnpackingPixels => preloadTask is { IsCompleted: false };

    /// <summary>Whether the picture is unpacked, so that only the upload to graphics memory is left.</summary>
    internal bool HasUnpackedPixels => preloadTask is { IsCompletedSuccessfully: true };

    /// <summary>Returns the pixels, or null if the picture is damaged or only in graphics memory. Dispose of the bitmap after use.</summary>
    public SKBitmap? ReadPixels() => readBitmap?.Invoke();

    /// <summary>Loads the picture in the background. Call this for pictures that will be drawn soon.</summary>
    public void Preload()
    {
        isUsed = true;
        if (picture is not null || readBitmap is null || pixels is not null
            || World.Current.FindService<PicturePreloader>() is not { } preloader) return;
        var log = World.Current.Log;
        pixels = new Lazy<PixelBuffer>(() => Unpack(log));
        preloader.Add(this);
    }

    /// <summary>Starts to unpack the picture on another thread. Returns false if that has begun already or is no longer needed.</summary>
    internal bool BeginUnpacking()
    {
        if (pixels is not { } own || preloadTask is not null) return false;
        preloadTask = Task.Run(() => own.Value);
        return true;
    }

    public GpuPicture GetPicture(Device device)
    {
        isUsed = true;
        if (picture is not null) return picture;
        // If the picture isn't unpacked yet, this unpacks it, or waits for the thread that has begun to.
        using var own = pixels?.Value ?? Unpack(World.Current.Log);
        (pixels, preloadTask) = (null, null);
        return picture = device.UploadPicture(own);
    }

    /// <summary>Frees the graphics memory, unless it holds the only copy of the picture.</summary>
    public void Release()
    {
        if (readBitmap is null) return;
        picture?.Dispose();
        if (pixels is { } own) preloadTask?.ContinueWith(_ => own.Value.Dispose(), TaskScheduler.Default);
        (picture, pixels, preloadTask) = (null, null, null);
    }

    /// <summary>
    /// Calls <see cref="Release"/> if the picture wasn't drawn or preloaded since the last call of this method, or if the texture that holds it is to
    /// be freed.
    /// </summary>
    public void ReleaseIfUnused()
    {
        if (!isUsed || picture?.Texture.IsBeingPhasedOut == true) Release();
        isUsed = false;
    }

    /// <summary>Unpacks the picture. A damaged one, which may come from a server, becomes an empty one, and the game continues.</summary>
    private PixelBuffer Unpack(Action<string> log)
    {
        try
        {
            return new(readBitmap!() ?? throw new InvalidDataException("This is no picture."));
        }
        catch (Exception failure)
        {
            log($"{Name}: {failure.Message}");
            return new(new SKBitmap(1, 1));
        }
    }
}
