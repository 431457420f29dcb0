using Rokkaku.Platform.Graphics;
using SDL;
using static SDL.SDL3;

namespace Rokkaku.Platform.Drawing;

/// <summary>The live image of one of the computer's cameras. The system may first ask the user for permission; without it no image comes.</summary>
public sealed unsafe class WebcamFeed : IDisposable
{
    private const int WantedWidth = 1280, WantedHeight = 720, WantedRate = 60;

    private readonly Device graphicsDevice;
    private SDL_Camera* camera;
    private DynamicPicture? picture;
    private byte[] pixels = [];

    private WebcamFeed(Device graphicsDevice, SDL_Camera* camera, bool facesPlayer)
    {
        this.graphicsDevice = graphicsDevice;
        this.camera = camera;
        FacesPlayer = facesPlayer;
    }

    /// <summary>Whether the camera looks at the player, who then expects a mirror image. If its direction is unknown, this is true.</summary>
    public bool FacesPlayer { get; }

    /// <summary>How far the images have to be turned clockwise to stand upright, in degrees.</summary>
    public float Rotation { get; private set; }

    /// <summary>The image that was taken last; null before the first one.</summary>
    public Sprite? Sprite { get; private set; }

    public Vector2 Size => Sprite?.PixelSize ?? default;

    /// <summary>Returns the number of cameras. Without a window it is 0.</summary>
    public static int CountCameras(World world)
    {
        if (GraphicsDeviceOf(world) is null) return 0;
        using var cameras = FindCameras();
        return cameras?.Count ?? 0;
    }

    /// <summary>Returns the index of the first camera that looks away from the player, or 0 if none does.</summary>
    public static int FindOutwardCameraIndex(World world)
    {
        if (GraphicsDeviceOf(world) is null) return 0;
        using var cameras = FindCameras();
        for (var i = 0; i < (cameras?.Count ?? 0); i++)
            if (SDL_GetCameraPosition(cameras![i]) == SDL_CameraPosition.SDL_CAMERA_POSITION_BACK_FACING) return i;
        return 0;
    }

    /// <summary>Opens a camera by its index. Returns null if there is none, or if it can't be opened.</summary>
    public static WebcamFeed? Open(World world, int index = 0)
    {
        if (GraphicsDeviceOf(world) is not { } device) return null;
        using var cameras = FindCameras();
        if (cameras is null || index < 0 || index >= cameras.Count) return null;
        var wanted = new SDL_CameraSpec
        {
            format = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
            width = WantedWidth,
            height = WantedHeight,
            framerate_numerator = WantedRate,
            framerate_denominator = 1,
        };
        var position = SDL_GetCameraPosition(cameras[index]);
        var camera = SDL_OpenCamera(cameras[index], &wanted);
        if (camera != null) return new WebcamFeed(device, camera, position != SDL_CameraPosition.SDL_CAMERA_POSITION_BACK_FACING);
        world.Log("The camera can't be opened: " + SDL_GetError());
        return null;
    }

    /// <summary>Takes the next image from the camera. Returns false if no new one has come.</summary>
    public bool Refresh()
    {
        if (camera == null) return false;
        ulong time;
        var frame = SDL_AcquireCameraFrame(camera, &time);
        if (frame == null) return false;
        Rotation = SDL_GetFloatProperty(SDL_GetSurfaceProperties(frame), SDL_PROP_SURFACE_ROTATION_FLOAT, 0);
        ShowFrame(frame);
        SDL_ReleaseCameraFrame(camera, frame);
        return true;
    }

    public void Dispose()
    {
        if (camera != null) SDL_CloseCamera(camera);
        camera = null;
        picture?.Dispose();
    }

    private static Device? GraphicsDeviceOf(World world) => world.FindService<WorldRenderer>()?.Context.Device;

    private static SDLArray<SDL_CameraID>? FindCameras() => SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA) ? SDL_GetCameras() : null;

    private void ShowFrame(SDL_Surface* frame)
    {
        int width = frame->w, height = frame->h, row = width * 4;
        if (picture is null || Size != new Vector2(width, height))
        {
            picture?.Dispose();
            picture = graphicsDevice.CreateDynamicPicture(width, height);
            Sprite = new Sprite("camera", picture.Picture);
            pixels = new byte[row * height];
        }
        for (var y = 0; y < height; y++) new ReadOnlySpan<byte>((byte*)frame->pixels + y * frame->pitch, row).CopyTo(pixels.AsSpan(y * row));
        picture.Write(pixels);
    }
}
