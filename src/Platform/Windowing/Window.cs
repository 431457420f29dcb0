using System.ComponentModel;
using System.Diagnostics;
using System.Text;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Rokkaku.Platform.Windowing;

/// <summary>The game's window: its size, its events and the picture that it shows.</summary>
public sealed unsafe partial class Window : ITextInputServices, IDisposable
{
    /// <summary>The frame rate while the window can't be seen: just enough for the game's time to run at its usual speed.</summary>
    private const int UnseenFrameRate = 12;

    /// <summary>If xdg-open still runs after this time, the game assumes that it has found a browser.</summary>
    private static readonly TimeSpan MaxBrowserStartTime = TimeSpan.FromSeconds(5);

    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private double nextFrame;

    public Window(WindowOptions options)
    {
        // Task bars and volume controls show this name.
        SDL_SetAppMetadata(options.Title, null, options.Title);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // A pen already acts as a mouse, so it needn't act as a finger, too.
        SDL_SetHint(SDL_HINT_PEN_TOUCH_EVENTS, "0"u8);
        // A click that brings the window to the front also counts as a click in the game.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // The game itself draws text that is being converted; the input method only shows its list of words.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        if (!Open(options, out window, out context))
        {
            // Remote and virtual screens may lack the usual way to OpenGL, so another one is tried. If both fail, the first error tells why.
            var why = SDL_GetError();
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
            SDL_SetHint(SDL_HINT_VIDEO_FORCE_EGL, "1"u8);
            if (!Open(options, out window, out context)) throw new InvalidOperationException(DescribeOpenFailure(why));
        }
        KeepsScreenOn = false;
        SDL_GL_SetSwapInterval(options.IsSynchronised ? 1 : 0);
        Gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        UpdateSize();
        Input.TextInputServices = this;
        SDL_AddEventWatch(&OnEvent, 0);
        DuplicateClickFilter.Install();
    }

    public GL Gl { get; }

    public Input Input { get; } = new();

    /// <summary>The width in real pixels. The positions of touches are measured in these, too.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>The part of the window that no notch or rounded corner covers, in pixels.</summary>
    public Rect SafeArea { get; private set; }

    public bool IsFocused { get; private set; } = true;

    /// <summary>
    /// Whether a battle has to pause, because the player can't see the window. Wayland doesn't always report that a window is minimised, but such a
    /// window loses the keyboard focus. So on Wayland, if there is a keyboard, every window without this focus counts as paused, even if the player
    /// can still see it.
    /// </summary>
    public bool IsPaused => IsHidden || (!IsFocused && SDL_HasKeyboard() && SDL_GetCurrentVideoDriver() == "wayland");

    private bool IsHidden => (SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;

    /// <summary>Whether the window is to close, because the player, the system or the program itself has asked for it.</summary>
    public bool IsClosing { get; internal set; }

    /// <summary>Whether the window closes without asking the player, who may not be there to answer.</summary>
    public bool ClosesWithoutAsking { get; private set; }

    /// <summary>Seconds since the window began to open.</summary>
    public double Time => clock.Elapsed.TotalSeconds;

    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Whether the screen is kept from going dark. If not, the system's own setting applies.</summary>
    public bool KeepsScreenOn
    {
        get => !SDL_ScreenSaverEnabled();
        set
        {
            if (value) SDL_DisableScreenSaver();
            else SDL_EnableScreenSaver();
        }
    }

    public string Title { set => SDL_SetWindowTitle(window, value); }

    public SKBitmap Icon
    {
        set
        {
            using var pixels = value.Copy(SKColorType.Rgba8888);
            var surface = SDL_CreateSurfaceFrom(
                pixels.Width, pixels.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(), pixels.RowBytes);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    public string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }

    /// <summary>Opens a web page in the system's browser, and returns whether that has worked. Other kinds of addresses are refused.</summary>
    public static Task<bool> OpenUrl(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")) return Task.FromResult(false);
        // On Linux, SDL itself only starts xdg-open, and doesn't notice if that finds no browser.
        return OperatingSystem.IsLinux() ? Task.Run(() => OpenWithXdg(uri.AbsoluteUri)) : Task.FromResult<bool>(SDL_OpenURL(uri.AbsoluteUri));
    }

    /// <summary>Shows a message box of the system, and waits until the player has closed it. For when there is no game window.</summary>
    public static void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, string.Join('\n', text.Split('\n').Select(WrapText)), null);

    private static bool OpenWithXdg(string address)
    {
        try
        {
            using var opener = Process.Start("xdg-open", [address]);
            return !opener.WaitForExit(MaxBrowserStartTime) || opener.ExitCode == 0;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    /// <summary>Breaks a text into lines. Some systems' message boxes don't: a sentence with a path in it would be wider than the screen.</summary>
    internal static string WrapText(string text)
    {
        const int MaxLineLength = 64;
        var lines = new StringBuilder();
        var length = 0;
        foreach (var word in text.Split(' '))
        {
            var isNext = length > 0 && length + 1 + word.Length > MaxLineLength;
            if (length > 0) lines.Append(isNext ? '\n' : ' ');
            lines.Append(word);
            length = isNext || length == 0 ? word.Length : length + 1 + word.Length;
        }
        return lines.ToString();
    }

    public void StartTextEntry(Rect area)
    {
        var scale = SDL_GetWindowPixelDensity(window);
        var place = new SDL_Rect
        {
            x = (int)(area.X / scale),
            y = (int)((Height - area.Top) / scale),
            w = (int)(area.Width / scale),
            h = (int)(area.Height / scale),
        };
        SDL_SetTextInputArea(window, &place, 0);
        if (!SDL_TextInputActive(window)) SDL_StartTextInput(window);
    }

    public void StopTextEntry()
    {
        SDL_StopTextInput(window);
        Input.Compose(TextComposition.None);
    }

    /// <summary>Makes the program end without asking the player. It can be called from any thread, and before there is a window.</summary>
    public static void Quit() => isQuitRequested = true;

    public void Resize(int width, int height)
    {
        SDL_SetWindowSize(window, width, height);
        SDL_SyncWindow(window);
        UpdateSize();
    }

    private (Rect From, Rect To)? lastOrientationChangeRects;

    /// <summary>The window's rectangle on the screen, without its frame.</summary>
    private Rect Place
    {
        get
        {
            int x, y, width, height;
            SDL_GetWindowPosition(window, &x, &y);
            SDL_GetWindowSize(window, &width, &height);
            return new Rect(x, y, width, height);
        }
        set
        {
            Resize((int)value.Width, (int)value.Height);
            SDL_SetWindowPosition(window, (int)value.X, (int)value.Y);
            SDL_SyncWindow(window);
        }
    }

    /// <summary>The space on the screen for the window, without the system's bars and the window's own frame.</summary>
    private Rect AvailableArea
    {
        get
        {
            SDL_Rect room;
            int top, left, bottom, right;
            if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &room)) return new Rect(0, 0, short.MaxValue, short.MaxValue);
            if (!SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right)) top = left = bottom = right = 0;
            return new Rect(room.x + left, room.y + top, room.w - left - right, room.h - top - bottom);
        }
    }

    /// <summary>Turns the window between upright and landscape. Returns false if it fills the screen, as it can't be turned then.</summary>
    public bool ToggleOrientation()
    {
        if ((SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) != 0) return false;
        var before = Place;
        Place = GetToggledPlace(before, lastOrientationChangeRects, AvailableArea);
        lastOrientationChangeRects = (before, Place);
        return true;
    }

    /// <summary>
    /// Returns the new place of a window that changes between portrait and landscape. If it is still where the last change put it, it goes back to
    /// its place before that. Otherwise it turns around its middle. If the player has only moved it since, it gets back its earlier size. If the
    /// screen lacks space, it is moved or made smaller.
    /// </summary>
    /// <param name="now">Where the window is.</param>
    /// <param name="last">Where it was before and after the last turn. The player may have moved or resized it since.</param>
    /// <param name="room">The space that the screen has for it.</param>
    internal static Rect GetToggledPlace(Rect now, (Rect From, Rect To)? last, Rect room)
    {
        if (last is var (from, to) && to == now) return from;
        var size = last?.To.Size == now.Size ? last.Value.From.Size : new Vector2(now.Height, now.Width);
        // Rounded up, as a window that is slightly too flat would show margins beside the game.
        size = Vector2.Truncate((size * Math.Min(1, Math.Min(room.Width / size.X, room.Height / size.Y))) + new Vector2(0.99f));
        var corner = Vector2.Truncate(Vector2.Clamp(now.Centre - (size / 2), room.Min, room.Max - size));
        return new Rect(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>Shows what was drawn, and waits until the next frame is due.</summary>
    public void Present()
    {
        SDL_GL_SwapWindow(window);
        var left = nextFrame - Time;
        // If the screen has the same frame rate, showing the frame has waited already. A further short wait would miss the screen's next refresh.
        if (left > 0.002) SDL_DelayPrecise((ulong)(left * 1e9));
        nextFrame = Math.Max(nextFrame, Time - 0.001) + 1.0 / (IsHidden ? UnseenFrameRate : TargetFrameRate);
    }

    public void Dispose()
    {
        SDL_RemoveEventWatch(&OnEvent, 0);
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    private static string DescribeOpenFailure(string? why) => SDL_GetCurrentVideoDriver() is null
        ? "がめんが 見つかりません。\nThere is no screen. On a computer without one, this starts the game: xvfb-run ./run"
        : $"グラフィックの ドライバーを 新しく してください。\nPlease renew the graphics driver: the game needs OpenGL 3.3.\n{why}";

    private static void SetContextAttributes()
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DOUBLEBUFFER, 1);
    }

    private static (int Width, int Height) ChooseInitialSize()
    {
        SDL_Rect screen;
        var display = SDL_GetPrimaryDisplay();
        var room = SDL_GetDisplayUsableBounds(display, &screen) ? screen.h : 1000;
        // The scale is 0 if it is unknown.
        var scale = Math.Max(1, SDL_GetDisplayContentScale(display));
        var height = Math.Clamp((int)(room * 0.85), 480, (int)(1138 * scale));
        return (height * 640 / 1138, height);
    }

    private static bool Open(WindowOptions options, out SDL_Window* window, out SDL_GLContextState* context)
    {
        window = null;
        context = null;
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) return false;
        X11ErrorHandler.Install();
        SetContextAttributes();
        var (width, height) = options.Width > 0 ? (options.Width, options.Height) : ChooseInitialSize();
        var flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        if (options.IsHidden) flags |= SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        window = SDL_CreateWindow(options.Title, width, height, flags);
        if (window != null) context = SDL_GL_CreateContext(window);
        // Without a graphics driver, Windows gives OpenGL 1.1, even if a newer version was asked for. Version 1.1 lacks this function.
        return context != null && SDL_GL_GetProcAddress("glGenSamplers"u8) != 0;
    }

    private void UpdateSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Width, Height) = (Math.Max(width, 1), Math.Max(height, 1));
        SDL_Rect safe;
        var scale = SDL_GetWindowPixelDensity(window);
        SafeArea = SDL_GetWindowSafeArea(window, &safe)
            ? new Rect(safe.x * scale, Height - (safe.y + safe.h) * scale, safe.w * scale, safe.h * scale)
            : new Rect(0, 0, Width, Height);
    }

    private Vector2 ToPixels(float x, float y)
    {
        var scale = SDL_GetWindowPixelDensity(window);
        return new Vector2(x * scale, Height - y * scale);
    }
}
