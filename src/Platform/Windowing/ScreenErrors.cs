using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Rokkaku.Platform.Windowing;

/// <summary>
/// X11 ends a program at the first request that fails, also when that is nobody's fault: whoever has asked for the clipboard may be gone before
/// the answer. Here it is logged, and the game goes on.
/// </summary>
internal static unsafe partial class ScreenErrors
{
    private const string Library = "libX11.so.6";

    public static Action<string>? Log { get; set; }

    /// <summary>Before the first question for OpenGL, which a broken driver fails. Other systems have no such errors.</summary>
    public static void Survive()
    {
        if (SDL_GetCurrentVideoDriver() == "x11") SetHandler(&Hear);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Hear(nint display, Failure* failure)
    {
        const int longest = 200;
        var text = stackalloc byte[longest];
        Describe(display, failure->Code, text, longest);
        Log?.Invoke($"The screen refuses request {failure->Request}: {Marshal.PtrToStringUTF8((nint)text)}");
        return 0;
    }

    [LibraryImport(Library, EntryPoint = "XSetErrorHandler")]
    private static partial nint SetHandler(delegate* unmanaged[Cdecl]<nint, Failure*, int> handler);

    [LibraryImport(Library, EntryPoint = "XGetErrorText")]
    private static partial int Describe(nint display, int code, byte* text, int length);

    /// <summary>As the library tells it.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Failure
    {
        private readonly int kind;
        private readonly nint display;
        private readonly CULong thing, number;

        public readonly byte Code, Request, Detail;
    }
}
