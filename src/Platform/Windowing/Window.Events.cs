using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Rokkaku.Platform.Windowing;

public sealed unsafe partial class Window
{
    private const long MouseFinger = 0;
    private static bool isQuitRequested;

    /// <summary>The window whose events the current thread is reading.</summary>
    [ThreadStatic]
    private static Window? polledWindow;

    private bool isMouseDown, isReleaseUnreported, isPlayingRequestedFrame;
    private Exception? pendingException;

    /// <summary>
    /// Raised when a frame is due within <see cref="Poll"/>, which on Windows doesn't return while the player moves or resizes the window.
    /// </summary>
    internal event Action? FrameRequested;

    /// <summary>Reads the events that have come since the last frame.</summary>
    public void Poll()
    {
        // A frame that is played during this method (see FrameRequested) calls it again. The outer call is still reading the events, so the inner
        // call does nothing.
        if (isPlayingRequestedFrame) return;
        Input.NextFrame(Time);
        SDL_Event happened;
        polledWindow = this;
        while (SDL_PollEvent(&happened)) HandleEvent(in happened);
        polledWindow = null;
        EndTouchReleasedOutside();
        if (Interlocked.Exchange(ref pendingException, null) is { } held) ExceptionDispatchInfo.Throw(held);
        if (Interlocked.Exchange(ref isQuitRequested, false)) IsClosing = ClosesWithoutAsking = true;
    }

    /// <summary>
    /// Receives each event before <see cref="Poll"/> reads it, possibly on another thread. Remembers clicks for
    /// <see cref="DuplicateClickFilter"/>, and plays frames while the player moves or resizes the window.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool OnEvent(nint data, SDL_Event* happened)
    {
        if (happened->Type is SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP)
            DuplicateClickFilter.RememberClick(happened->button);
        if (happened->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || happened->window.data1 != 1) return true;
        if (polledWindow is not { isPlayingRequestedFrame: false, pendingException: null } window) return true;
        window.isPlayingRequestedFrame = true;
        try
        {
            window.UpdateSize();
            window.FrameRequested?.Invoke();
            // What was pressed has counted in this frame, and must not count again.
            window.Input.NextFrame(window.Time);
        }
        catch (Exception failure)
        {
            // The exception can't pass through the system's own code, so Poll throws it.
            window.pendingException = failure;
        }
        window.isPlayingRequestedFrame = false;
        return true;
    }

    private void HandleEvent(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP: HandleMouseButton(happened.button); break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION: HandleMouseMotion(happened.motion); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: Input.TurnWheel(new Vector2(happened.wheel.x, happened.wheel.y)); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: HandleFinger(happened.tfinger, TouchPhase.Began); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: HandleFinger(happened.tfinger, TouchPhase.Moved); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: HandleFinger(happened.tfinger, TouchPhase.Ended); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: HandleFinger(happened.tfinger, TouchPhase.Cancelled); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: Input.PressKey(KeyMap.ToKey(happened.key.scancode), happened.key.repeat); break;
            case SDL_EventType.SDL_EVENT_KEY_UP: Input.ReleaseKey(KeyMap.ToKey(happened.key.scancode)); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: Input.Type(happened.text.GetText() ?? ""); break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Compose(new TextComposition(happened.edit.GetText() ?? "", happened.edit.start, happened.edit.length));
                break;
            default: HandleWindowEvent(happened.Type); break;
        }
    }

    private void HandleWindowEvent(SDL_EventType type)
    {
        switch (type)
        {
            case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED: IsClosing = true; break;
            case SDL_EventType.SDL_EVENT_TERMINATING: IsClosing = ClosesWithoutAsking = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED or SDL_EventType.SDL_EVENT_WINDOW_SAFE_AREA_CHANGED: UpdateSize(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: IsFocused = true; break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: LoseFocus(); break;
        }
    }

    private void LoseFocus()
    {
        IsFocused = false;
        isMouseDown = false;
        // Enters the text that the input method is still converting, because X11 would discard it. Other systems usually enter it themselves.
        if (!Input.Composition.IsEmpty && SDL_GetCurrentVideoDriver() == "x11") Input.Type(Input.Composition.Text);
        Input.CancelAll();
    }

    private void HandleMouseButton(SDL_MouseButtonEvent button)
    {
        if (button.Button != SDLButton.SDL_BUTTON_LEFT) return;
        (isMouseDown, isReleaseUnreported) = (button.down, false);
        Input.MousePosition = ToPixels(button.x, button.y);
        Input.ReportTouch(MouseFinger, isMouseDown ? TouchPhase.Began : TouchPhase.Ended, Input.MousePosition, TimeOf(button.timestamp));
    }

    /// <summary>
    /// Ends the touch of the mouse if its button was released outside of the window. X11 doesn't always report that, and what was dragged would
    /// still follow the mouse when it comes back. This method waits for one frame, because the report may only be late.
    /// </summary>
    private void EndTouchReleasedOutside()
    {
        var isInside = new Rect(0, 0, Width, Height).Contains(Input.MousePosition);
        var isUp = isMouseDown && !isInside && SDL_GetCurrentVideoDriver() == "x11"
            && (SDL_GetGlobalMouseState(null, null) & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) == 0;
        if (isUp && isReleaseUnreported)
        {
            isMouseDown = false;
            Input.ReportTouch(MouseFinger, TouchPhase.Ended, Input.MousePosition);
        }
        isReleaseUnreported = isUp;
    }

    private void HandleMouseMotion(SDL_MouseMotionEvent motion)
    {
        Input.MousePosition = ToPixels(motion.x, motion.y);
        if (isMouseDown) Input.ReportTouch(MouseFinger, TouchPhase.Moved, Input.MousePosition);
    }

    private void HandleFinger(SDL_TouchFingerEvent finger, TouchPhase phase) =>
        Input.ReportTouch((long)finger.fingerID + 1, phase, new Vector2(finger.x * Width, (1 - finger.y) * Height), TimeOf(finger.timestamp));

    private double TimeOf(ulong timestamp) => Time - ((SDL_GetTicksNS() - (double)timestamp) / 1e9);
}
