using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Rokkaku.Platform.Windowing;

/// <summary>
/// Logs errors of X11, and lets the game continue. By default X11 ends a program at the first request that fails, even if the program
/// can't help it: another program that has asked for the clipboard may be gone before the answer.
/// </summary>
internal static unsafe partial class X11ErrorHandler
{
    private const string Library = "libX11.so.6";

    public static Action<string>? Log { get; set; }

    /// <summary>
    /// Installs the handler of X11 errors. It must be there before OpenGL is first used, because a broken driver causes errors then.
    /// </summary>
    public static void Install()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") SetHandler(&LogError);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int LogError(nint display, X11Error* failure)
    {
        const int maxTextBytes = 200;
        var text = stackalloc byte[maxTextBytes];
        Describe(display, failure->ErrorCode, text, maxTextBytes);
        Log?.Invoke($"The screen refuses request {failure->RequestCode}: {Marshal.PtrToStringUTF8((nint)text)}");
        return 0;
    }

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetHandler(delegate* unmanaged[Cdecl]<nint, X11Error*, int> handler);

    [LibraryImport(Library, EntryPoint = "XGetErrorText")]
    private static partial int Describe(nint display, int code, byte* text, int length);

    /// <summary>An error, laid out in memory as the library passes it.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct X11Error
    {
        private readonly int eventType;
        private readonly nint display;
        private readonly CULong thing, requestSerial;

        public readonly byte ErrorCode, RequestCode, MinorCode;
    }
}
