using System.Numerics;
using Rokkaku.Platform;
using Rokkaku.Platform.Cameras;

namespace Rokkaku.Game.Framework;

/// <summary>
/// The screen in virtual pixels. The game is 640 wide and as high as the window's shape makes it, 854 at least; wider windows have margins.
/// </summary>
public sealed class ScreenManager : EngineSingleton<ScreenManager>
{
    public const float BaseGameWidth = 640;
    public const float BaseGameHeight = 1138;

    /// <summary>Virtual pixels that a status bar takes from the top.</summary>
    public float ReduceVirtualGameHeightByStatusBar;

    private Vector2 virtualGameOffset;
    private int lastScreenWidth, lastScreenHeight;

    public float VirtualGameWidth { get; private set; }

    public float VirtualGameHeight { get; private set; }

    public float VirtualScreenWidth { get; private set; }

    public float VirtualScreenHeight { get; private set; }

    /// <summary>The game's part of the screen, as shares.</summary>
    public Rect ViewportRect { get; private set; }

    public bool IsScreenSizeChanged { get; private set; }

    public float OrthographicSize => VirtualGameHeight / 2;

    public float ScreenAdjusterRate => EngineConfig.ScreenInfo.IsFixedHeight ? 1
        : Math.Clamp((VirtualGameHeight - EngineConfig.ScreenAdjusterMinHeight) / (EngineConfig.ScreenAdjusterMaxHeight - EngineConfig.ScreenAdjusterMinHeight), 0, 1);

    /// <summary>Real pixels for a virtual one.</summary>
    public float VirtualScreenScale => EngineConfig.ScreenInfo.IsFixedHeight ? Screen.Height / VirtualScreenHeight : Screen.Width / VirtualScreenWidth;

    private Screen Screen => World.Screen;

    private Vector2 VirtualGame => new(VirtualGameWidth, VirtualGameHeight);

    private Vector2 VirtualScreen => new(VirtualScreenWidth, VirtualScreenHeight);

    private Vector2 GameFromScreen => (VirtualGame - VirtualScreen) / 2 - virtualGameOffset / 2;

    /// <summary>Whether the screen is taller than 9 : 16.</summary>
    public static bool IsOver_16_9()
    {
        var screen = Instance.Screen;
        return (int)((float)screen.Height / screen.Width * BaseGameWidth) > BaseGameHeight;
    }

    public Vector2 ScreenPosToVirtualScreenPos(Vector2 p) => VirtualScreen * p / Screen.Size;

    public Vector2 VirtualScreenPosToScreenPos(Vector2 v) => v * Screen.Size / VirtualScreen;

    public Vector2 VirtualScreenPosToVirtualGamePos(Vector2 p) => p + GameFromScreen;

    public Vector2 VirtualGamePosToVirtualScreenPos(Vector2 p) => p - GameFromScreen;

    public Vector2 ScreenPosToVirtualGamePos(Vector2 p) => VirtualScreenPosToVirtualGamePos(ScreenPosToVirtualScreenPos(p));

    public Vector2 VirtualGamePosToScreenPos(Vector2 p) => VirtualScreenPosToScreenPos(VirtualGamePosToVirtualScreenPos(p));

    protected override void Created() => CalcScreenSize();

    protected override void Update()
    {
        CalcScreenSize();
        IsScreenSizeChanged = (Screen.Width, Screen.Height) != (lastScreenWidth, lastScreenHeight);
        if (!IsScreenSizeChanged) return;
        (lastScreenWidth, lastScreenHeight) = (Screen.Width, Screen.Height);
        foreach (var canvas in World.FindAll<CanvasResizer>().Where(c => c.IsOn)) canvas.UpdateScaler();
    }

    private void CalcScreenSize()
    {
        var info = EngineConfig.ScreenInfo;
        float width = Screen.Width, height = Screen.Height;
        VirtualGameWidth = VirtualScreenWidth = info.VirtualGameWidth;
        VirtualGameHeight = VirtualScreenHeight = info.VirtualGameWidth / width * height;
        if (VirtualGameHeight < info.VirtualGameMinHeight)
        {
            VirtualGameHeight = VirtualScreenHeight = info.VirtualGameMinHeight;
            VirtualScreenWidth = info.VirtualGameMinHeight / height * width;
        }
        virtualGameOffset = new Vector2(0, -ReduceVirtualGameHeightByStatusBar);
        VirtualGameHeight -= ReduceVirtualGameHeightByStatusBar;
        var share = VirtualGame / VirtualScreen;
        var corner = (Vector2.One - share + virtualGameOffset / VirtualScreen) * 0.5f;
        ViewportRect = new Rect(corner.X, corner.Y, share.X, share.Y);
    }
}
