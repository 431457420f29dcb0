using Rokkaku.Platform.Animation;
using Rokkaku.Platform.Drawing;
using SkiaSharp;

namespace Rokkaku.Game.Photo;

/// <summary>Shows a new photograph. A tap closes it.</summary>
public sealed class PhotoResultWindow : ModalWindow
{
    private Sprite? picture;

    public SKBitmap? PrintBitmap { get; set; }

    public bool IsSaved { get; set; }

    /// <summary>
    /// Whether a tap closes the window. False until the picture has its colours, so that a player who presses the shutter twice doesn't close the
    /// window at once.
    /// </summary>
    protected override bool AcceptsButtons => base.AcceptsButtons && Node.FindDeep("Picture")?.Get<ClipPlayer>() is not { IsPlaying: true };

    protected override void OnOpening()
    {
        if (PrintBitmap is { } print) picture = new Sprite("print", print);
        Node.SetPicture("Picture", picture);
        if (IsSaved) Node.SetText("Place", AppText.Common("PhotoSaved", PictureFolder.Instance.FolderNameToShow));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        picture?.Release();
        PrintBitmap?.Dispose();
    }
}
