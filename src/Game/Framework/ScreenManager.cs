using Rokkaku.Platform;
using Rokkaku.Platform.Cameras;
using Rokkaku.Platform.Windowing;

namespace Rokkaku.Game.Framework;

/// <summary>
/// The screen in virtual pixels. In portrait the game is 640 wide and at least 854 high, in landscape 1138 wide and 640 to 854 high. Windows of
/// other shapes have margins.
/// </summary>
public sealed class ScreenManager : EngineSingleton<ScreenManager>
{
    public const float BaseGameWidth = 640;
    public const float BaseGameHeight = 1138;

    /// <summary>The virtual pixels that a status bar takes from the top.</summary>
    public float ReduceVirtualGameHeightByStatusBar;

    private Vector2 virtualGameOffset;
    private int lastScreenWidth, lastScreenHeight;
    private bool hasTurnedWindow;

    public bool IsLandscape => Orientation != ScreenMode.Portrait;

    public float VirtualGameWidth { get; private set; }

    public float VirtualGameHeight { get; private set; }

    public float VirtualScreenWidth { get; private set; }

    public float VirtualScreenHeight { get; private set; }

    public Vector2 VirtualScreenSize => new(VirtualScreenWidth, VirtualScreenHeight);

    /// <summary>The part of the screen that the game covers, as shares of the screen's width and height.</summary>
    public Rect ViewportRect { get; private set; }

    /// <summary>The part of the screen that the game covers, in pixels. Fractions are cut off, just as when a camera draws.</summary>
    public Rect GameArea
    {
        get
        {
            Vector2 corner = Vector2.Truncate(ViewportRect.Min * Screen.Size), size = Vector2.Truncate(ViewportRect.Size * Screen.Size);
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    public bool IsScreenSizeChanged { get; private set; }

    public float OrthographicSize => VirtualGameHeight / 2;

    public float ScreenAdjusterRate => Info.IsFixedHeight ? 1
        : Math.Clamp(
            (VirtualGameHeight - EngineConfig.ScreenAdjusterMinHeight)
                / (EngineConfig.ScreenAdjusterMaxHeight - EngineConfig.ScreenAdjusterMinHeight),
            0, 1);

    /// <summary>The number of real pixels for a virtual one.</summary>
    public float VirtualScreenScale => Info.IsFixedHeight ? Screen.Height / VirtualScreenHeight : Screen.Width / VirtualScreenWidth;

    /// <summary>The size that canvases with a CanvasResizer are laid out for, in virtual pixels.</summary>
    public Vector2 BaseGameSize => IsLandscape ? new(BaseGameHeight, BaseGameWidth) : new(BaseGameWidth, BaseGameHeight);

    private ScreenMode Orientation { get; set; }

    private ScreenInfo Info => EngineConfig.GetScreenInfo(Orientation);

    private Screen Screen => World.Screen;

    private Vector2 VirtualGameSize => new(VirtualGameWidth, VirtualGameHeight);

    private Vector2 ScreenToGameOffset => (VirtualGameSize - VirtualScreenSize) / 2 - virtualGameOffset / 2;

    /// <summary>Whether the screen is taller than 9 : 16, apart from rounding.</summary>
    public static bool IsOver_16_9()
    {
        var screen = Instance.Screen;
        return (int)((float)screen.Height / screen.Width * BaseGameWidth) > BaseGameHeight;
    }

    public Vector2 ScreenPosToVirtualScreenPos(Vector2 p) => VirtualScreenSize * p / Screen.Size;

    public Vector2 VirtualScreenPosToScreenPos(Vector2 v) => v * Screen.Size / VirtualScreenSize;

    public Vector2 VirtualScreenPosToVirtualGamePos(Vector2 p) => p + ScreenToGameOffset;

    public Vector2 VirtualGamePosToVirtualScreenPos(Vector2 p) => p - ScreenToGameOffset;

    public Vector2 ScreenPosToVirtualGamePos(Vector2 p) => VirtualScreenPosToVirtualGamePos(ScreenPosToVirtualScreenPos(p));

    public Vector2 VirtualGamePosToScreenPos(Vector2 p) => VirtualScreenPosToScreenPos(VirtualGamePosToVirtualScreenPos(p));

    /// <summary>Switches the game between portrait and landscape. If possible, also turns an upright window to landscape, and later back.</summary>
    public void SetLandscape(bool isLandscape)
    {
        if (isLandscape == IsLandscape) return;
        Orientation = isLandscape ? ScreenMode.LandScape2 : ScreenMode.Portrait;
        // The player may have given the window the right shape already.
        var turns = (isLandscape || hasTurnedWindow) && isLandscape != Screen.Width > Screen.Height;
        hasTurnedWindow = turns && World.FindService<Window>()?.ToggleOrientation() == true && isLandscape;
        CalcScreenSize();
        FitCanvases();
    }

    protected override void OnCreated() => CalcScreenSize();

    protected override void Update()
    {
        CalcScreenSize();
        IsScreenSizeChanged = (Screen.Width, Screen.Height) != (lastScreenWidth, lastScreenHeight);
        if (!IsScreenSizeChanged) return;
        (lastScreenWidth, lastScreenHeight) = (Screen.Width, Screen.Height);
        FitCanvases();
    }

    private void FitCanvases()
    {
        foreach (var canvas in World.FindAll<CanvasResizer>().Where(c => c.IsOn)) canvas.UpdateScaler();
    }

    private void CalcScreenSize()
    {
        var info = Info;
        float width = Screen.Width, height = Screen.Height;
        VirtualGameWidth = VirtualScreenWidth = info.VirtualGameWidth;
        VirtualGameHeight = VirtualScreenHeight = info.VirtualGameWidth / width * height;
        if (VirtualGameHeight < info.VirtualGameMinHeight)
        {
            VirtualGameHeight = VirtualScreenHeight = info.VirtualGameMinHeight;
            VirtualScreenWidth = info.VirtualGameMinHeight / height * width;
        }
        // In landscape the height is limited, because the painted scenery isn't much higher.
        if (IsLandscape) VirtualGameHeight = Math.Min(VirtualGameHeight, EngineConfig.HEIGHT_4_3);
        virtualGameOffset = new Vector2(0, -ReduceVirtualGameHeightByStatusBar);
        VirtualGameHeight -= ReduceVirtualGameHeightByStatusBar;
        var share = VirtualGameSize / VirtualScreenSize;
        var corner = (Vector2.One - share + virtualGameOffset / VirtualScreenSize) * 0.5f;
        ViewportRect = new Rect(corner.X, corner.Y, share.X, share.Y);
    }
}
