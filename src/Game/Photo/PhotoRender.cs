using Rokkaku.Platform;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Drawing;
using SkiaSharp;

namespace Rokkaku.Game.Photo;

/// <summary>
/// Shows the background of a photograph: the webcam's picture, or else a breakfast table. Also makes the print, which shows only the canvas that
/// this component is on.
/// </summary>
public sealed class PhotoRender : EngineBehaviour
{
    /// <summary>The width and height of a print in pixels if the webcam hasn't sent a picture yet.</summary>
    private const int PrintSizeWithoutCamera = 480;

    private const float WatermarkFadeOutSeconds = 0.3f, Distance = 500;

    /// <summary>The picture of a breakfast table, which is shown when no camera is used.</summary>
    private const string NoCameraPictureName = "photo_table";

    /// <summary>The square area that is photographed, with the camera's picture and the frame.</summary>
    public Node? PhotoAreaNode;
    public Image? CameraPicture, Frame;

    /// <summary>The steam over the breakfast table. Like the table, it is only shown if no webcam is used.</summary>
    public Node? Steam;

    /// <summary>The watermark in the lower right corner. It appears for a print, and then fades from the screen.</summary>
    public CanvasGroup? Watermark;

    /// <summary>The camera that draws the square area for a print.</summary>
    public Camera? PrintCamera;

    private WebcamFeed? feed;
    private int webcamIndex;

    private int PrintSize => CameraPicture?.Sprite?.PixelSize is { } size ? (int)Math.Min(size.X, size.Y) : PrintSizeWithoutCamera;

    /// <summary>Opens a camera that faces away from the player, or else the first one. If that fails, shows a picture of a breakfast table.</summary>
    public void OpenCamera()
    {
        webcamIndex = WebcamFeed.FindOutwardCameraIndex(World);
        OpenWebcam();
    }

    /// <summary>Switches to the computer's next camera. After the last one, shows a picture of a breakfast table instead.</summary>
    public void ChangeCameraFeed()
    {
        webcamIndex = (webcamIndex + 1) % (WebcamFeed.CountCameras(World) + 1);
        OpenWebcam();
    }

    private void OpenWebcam()
    {
        feed?.Dispose();
        feed = WebcamFeed.Open(World, webcamIndex);
        Steam?.SetActive(feed is null);
        ShowCameraPicture(feed is null ? ResourceManager.LoadAsset<Sprite>(NoCameraPictureName) : null);
    }

    /// <summary>Makes a print of <see cref="PhotoAreaNode"/>, with the watermark.</summary>
    public IEnumerator<Wait?> CoRenderPhoto(Action<SKBitmap> done)
    {
        yield return Wait.EndOfFrame;
        // Not earlier in the frame, because Update would already fade the watermark before the print is made.
        Watermark?.Alpha = 1;
        done(RenderPhotoBitmap());
    }

    /// <summary>Returns the scale at which the middle of a picture fills a square, without distortion.</summary>
    internal static Vector2 GetFillScale(Vector2 size) => size / Math.Max(1, Math.Min(size.X, size.Y));

    /// <summary>Scales and turns the camera's picture, so that it stands upright and its middle fills the square.</summary>
    /// <param name="picture">The node that shows the picture.</param>
    /// <param name="size">The width and height of the picture before it is turned.</param>
    /// <param name="turn">How far the picture has to be turned clockwise, in degrees.</param>
    /// <param name="isMirrored">Whether to swap left and right.</param>
    internal static void PlacePicture(Node picture, Vector2 size, float turn, bool isMirrored)
    {
        var scale = GetFillScale(size);
        picture.LocalScale = new Vector3(isMirrored ? -scale.X : scale.X, scale.Y, 1);
        // Positive angles turn a node counterclockwise. A node is mirrored before it is turned, so a mirrored picture has to be turned the other way.
        picture.LocalAngles = new Vector3(0, 0, isMirrored ? turn : -turn);
    }

    protected override void Update()
    {
        if (feed?.Refresh() == true) ShowCameraPicture(feed.Sprite);
        if (Watermark is { Alpha: > 0 }) Watermark.Alpha = Math.Max(0, Watermark.Alpha - World.DeltaTime / WatermarkFadeOutSeconds);
    }

    protected override void OnDestroyed() => feed?.Dispose();

    private void ShowCameraPicture(Sprite? picture)
    {
        if (CameraPicture is null) return;
        CameraPicture.Sprite = picture;
        CameraPicture.Tint = picture is null ? new Colour(0.5f, 0.5f, 0.5f) : Colour.White;
        // Players expect a mirror image from a camera that faces them.
        PlacePicture(CameraPicture.Node, picture?.PixelSize ?? Vector2.One, feed?.Rotation ?? 0, feed is { FacesPlayer: true });
    }

    private SKBitmap RenderPhotoBitmap()
    {
        using var print = new CameraTarget(World, PrintSize, PrintSize);
        if (Get<Canvas>() is not { } canvas || PrintCamera is null || PhotoAreaNode is null
            || World.FindService<WorldRenderer>() is not { } renderer)
            return print.Read();
        var (usual, wasOff) = (canvas.Camera, renderer.IsDisabled);
        renderer.IsDisabled = false;
        PrintCamera.Node.WorldPosition = PhotoAreaNode.WorldPosition - PrintCamera.Node.Forward * Distance;
        PrintCamera.OrthographicSize = PhotoAreaNode.GetOrAddRect().Size.Y * PhotoAreaNode.WorldScale.Y / 2;
        (PrintCamera.OutputPicture, PrintCamera.IsOn, canvas.Camera) = (print, true, PrintCamera);
        renderer.Draw();
        (PrintCamera.OutputPicture, PrintCamera.IsOn, canvas.Camera) = (null, false, usual);
        // The first Draw has also drawn the window, but without this canvas. So the window is drawn again.
        renderer.Draw();
        renderer.IsDisabled = wasOff;
        return print.Read();
    }
}
