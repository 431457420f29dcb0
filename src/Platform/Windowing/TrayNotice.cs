using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Rokkaku.Platform.Windowing;

/// <summary>A notice on Windows, and the icon in the task bar that it belongs to. Disposing this object removes both.</summary>
internal sealed unsafe partial class TrayNotice : IDisposable
{
    private const int AddCommand = 0, ChangeCommand = 1, RemoveCommand = 2, MaxIcons = 8;
    private const int IconFlag = 2, TipFlag = 4, NoticeFlag = 16;
    private const int WmGetIcon = 0x7F, LargeIcon = 1;

    private readonly NotifyIconData notifyIconData;

    /// <exception cref="IOException">The task bar accepts no icon.</exception>
    public TrayNotice(string program, string title, string text)
    {
        using var game = Process.GetCurrentProcess();
        var window = game.MainWindowHandle;
        var made = new NotifyIconData
        {
            StructSize = sizeof(NotifyIconData),
            WindowHandle = window,
            Flags = IconFlag | TipFlag,
            IconHandle = SendMessage(window, WmGetIcon, LargeIcon, 0),
        };
        CopyText(program, new(made.Tip, 128));
        CopyText(text, new(made.Text, 256));
        CopyText(title, new(made.Title, 64));
        // Takes the lowest free number, because each new number would add an entry for the game to the system's settings.
        while (!NotifyIcon(AddCommand, made))
        {
            if (++made.Number == MaxIcons) throw new IOException("the task bar takes no icon");
        }
        made.Flags = NoticeFlag;
        NotifyIcon(ChangeCommand, made);
        notifyIconData = made;
    }

    public void Dispose() => NotifyIcon(RemoveCommand, notifyIconData);

    /// <summary>Copies as much of a text as fits before the closing zero, without cutting a letter in half.</summary>
    private static void CopyText(string text, Span<char> room)
    {
        var length = Math.Min(text.Length, room.Length - 1);
        if (length < text.Length && char.IsLowSurrogate(text[length])) length--;
        text.AsSpan(0, length).CopyTo(room);
    }

    [LibraryImport("shell32", EntryPoint = "Shell_NotifyIconW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool NotifyIcon(int what, in NotifyIconData icon);

    [LibraryImport("user32", EntryPoint = "SendMessageW")]
    private static partial nint SendMessage(nint window, int what, nint which, nint more);

    /// <summary>The description of an icon, laid out in memory as the system expects it.</summary>
    private struct NotifyIconData
    {
        public int StructSize;
        public nint WindowHandle;
        public int Number, Flags, CallbackMessage;
        public nint IconHandle;
        public fixed char Tip[128];
        public int State, StateMask;
        public fixed char Text[256];
        public int TimeoutMilliseconds;
        public fixed char Title[64];
        public int BalloonFlags;
        public Guid IconGuid;
        public nint BalloonIconHandle;
    }
}
