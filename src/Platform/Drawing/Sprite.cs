using System.Numerics;
using Rokkaku.Platform.Assets;
using Rokkaku.Platform.Graphics;
using Rokkaku.Platform.Objects;
using SkiaSharp;

namespace Rokkaku.Platform.Drawing;

/// <summary>
/// A picture as content knows it: its size in units, its middle, and the edges that keep their size when it is stretched.
/// It reaches graphics memory when it is first drawn.
/// </summary>
public sealed class Sprite : IAsset
{
    private readonly Func<SKBitmap?>? read;
    private Picture? picture;
    private Lazy<Pixels>? pixels;
    private Task? ahead;
    private bool isUsed;

    public Sprite(string name, int width, int height, Func<SKBitmap?> read, float scale = 1)
    {
        Name = name;
        PixelSize = new Vector2(width, height);
        Scale = scale;
        this.read = read;
    }

    /// <summary>For pixels that code has in its hands.</summary>
    public Sprite(string name, SKBitmap pixels) : this(name, pixels.Width, pixels.Height, () => Pixels.Share(pixels)) { }

    /// <summary>For a picture that code has drawn or loaded itself.</summary>
    public Sprite(string name, Picture picture, float scale = 1)
    {
        Name = name;
        this.picture = picture;
        PixelSize = new Vector2(picture.Width, picture.Height);
        Scale = scale;
    }

    public string Name { get; }

    public Vector2 PixelSize { get; }

    /// <summary>Pixels for one unit.</summary>
    public float Scale { get; }

    /// <summary>The place of the object in the picture, as shares from its lower left corner.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f);

    /// <summary>Left, top, right and bottom edges that are never stretched, in units.</summary>
    public Vector4 Border { get; init; }

    public Vector2 Size => PixelSize / Scale;

    /// <summary>It was asked for, and whoever drew it now would have to wait for it.</summary>
    public bool IsAwaited => pixels is not null && ahead is not { IsCompleted: true };

    internal bool IsLoaded => picture is not null;

    internal bool IsUnpacking => ahead is { IsCompleted: false };

    /// <summary>Only its way to graphics memory is left.</summary>
    internal bool IsUnpacked => ahead is { IsCompletedSuccessfully: true };

    /// <summary>A copy of its pixels; null for a picture that is only in graphics memory.</summary>
    public SKBitmap? ReadPixels() => read?.Invoke();

    /// <summary>Unpacks it on another core already, for what will be drawn in a moment.</summary>
    public void Prepare()
    {
        isUsed = true;
        if (picture is not null || read is null || pixels is not null || World.Current.Service<PreparedPictures>() is not { } prepared) return;
        var log = World.Current.Log;
        pixels = new Lazy<Pixels>(() => Unpack(log));
        prepared.Add(this);
    }

    /// <summary>Its turn has come. False when nobody wants it ahead any more.</summary>
    internal bool BeginUnpacking()
    {
        if (pixels is not { } own || ahead is not null) return false;
        ahead = Task.Run(() => own.Value);
        return true;
    }

    public Picture GetPicture(Device device)
    {
        isUsed = true;
        if (picture is not null) return picture;
        // Whoever needs it before its turn unpacks it at once.
        using var own = pixels?.Value ?? Unpack(World.Current.Log);
        (pixels, ahead) = (null, null);
        return picture = device.Add(own);
    }

    /// <inheritdoc/>
    public void Release()
    {
        if (read is null) return;
        picture?.Dispose();
        if (pixels is { } own) ahead?.ContinueWith(_ => own.Value.Dispose(), TaskScheduler.Default);
        (picture, pixels, ahead) = (null, null, null);
    }

    /// <inheritdoc/>
    public void ReleaseUnused()
    {
        if (!isUsed || picture?.Texture.IsLeaving == true) Release();
        isUsed = false;
    }

    /// <summary>A damaged picture leaves an empty place: it may come from a server, and no game ends for it.</summary>
    private Pixels Unpack(Action<string> log)
    {
        try
        {
            return new(read!() ?? throw new InvalidDataException("This is no picture."));
        }
        catch (Exception failure)
        {
            log($"{Name}: {failure.Message}");
            return new(new SKBitmap(1, 1));
        }
    }
}
