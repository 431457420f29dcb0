using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Rokkaku.Platform.Windowing;

/// <summary>
/// Drops the second of the two reports that X11 can send of a click. The second one comes when the window manager has let the click pass.
/// If the player has released the button by then, it would count as another click.
/// </summary>
internal static unsafe class DuplicateClickFilter
{
    private const int X11GenericEventType = 35, PressEventType = 4, ReleaseEventType = 5, HighestButton = 3;

    /// <summary>The longest time, in milliseconds, for which the window manager may hold back a click.</summary>
    private const long MaxReportDelayMilliseconds = 10_000;

    /// <summary>The times of the last press and release that counted, for each button, as two buttons can be pressed at the same time.</summary>
    private static readonly long[] PressedAt = new long[HighestButton + 1], ReleasedAt = new long[HighestButton + 1];

    /// <summary>The time that the X server has given to the latest report about one of the first three mouse buttons.</summary>
    private static long currentReportTime;

    /// <summary>Starts the filter: from now on, a click that X11 reports twice counts only once.</summary>
    public static void Install() => SDL_SetX11EventHook(&IsNew, 0);

    /// <summary>
    /// Remembers a click that the game has received, so that a second report of the same click is dropped. If the window wasn't in front yet, the
    /// game hasn't received the first report. Then nothing is remembered, and the second report counts.
    /// </summary>
    public static void RememberClick(SDL_MouseButtonEvent click)
    {
        if ((int)click.Button <= HighestButton) (click.down ? PressedAt : ReleasedAt)[(int)click.Button] = currentReportTime;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool IsNew(nint data, nint happened)
    {
        var report = (X11Event*)happened;
        // To X11, turns of the wheel are clicks of buttons above HighestButton. These aren't filtered.
        if (report->Type != X11GenericEventType || report->XInputEventType is not (PressEventType or ReleaseEventType)
            || report->Click->Button > HighestButton)
            return true;
        currentReportTime = report->Click->Time;
        return IsLater(currentReportTime, (report->XInputEventType == PressEventType ? PressedAt : ReleasedAt)[report->Click->Button]);
    }

    /// <summary>
    /// Returns whether a report is new. The second report of a click isn't: it has the same time as the first. A much earlier time counts as new,
    /// because the X server's clock starts again now and then.
    /// </summary>
    private static bool IsLater(long time, long last) => time > last || time <= last - MaxReportDelayMilliseconds;

    [StructLayout(LayoutKind.Explicit)]
    private struct X11Event
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(36)]
        public int XInputEventType;

        [FieldOffset(48)]
        public Click* Click;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct Click
    {
        [FieldOffset(40)]
        public long Time;

        [FieldOffset(56)]
        public int Button;
    }
}
