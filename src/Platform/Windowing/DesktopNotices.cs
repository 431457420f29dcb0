using SkiaSharp;
using Tmds.DBus.Protocol;

namespace Rokkaku.Platform.Windowing;

/// <summary>
/// Notices that the desktop shows beside its windows, through the service that all its programs use, or the task bar of Windows. It answers when
/// it likes, and no frame waits for it. Where there is none nothing is shown.
/// </summary>
/// <param name="program">Who tells it.</param>
/// <param name="log">Hears once why nothing is shown.</param>
/// <param name="address">Of the desktop's bus.</param>
public sealed class DesktopNotices(string program, Action<string>? log, string? address)
{
    private const string Service = "org.freedesktop.Notifications", Place = "/org/freedesktop/Notifications";
    private const int UsualTime = -1;

    /// <summary>A machine that has slept goes by its clock, not by what it was told to wait.</summary>
    private static readonly TimeSpan Pace = TimeSpan.FromSeconds(1);

    private readonly DBusConnection? bus = address is null ? null : new(new DBusConnectionOptions(address) { AutoConnect = true });

    private int isTold;

    // Without it the library would ask X11, and throws where there is none.
    public static DesktopNotices OfSession(string program, Action<string>? log) =>
        new(program, log, Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS"));

    /// <summary>Shows a notice once it is due, and takes it away when nobody wants it any more.</summary>
    public async Task ShowAsync(DateTime due, string title, string text, SKBitmap? picture, CancellationToken end)
    {
        while (!end.IsCancellationRequested && DateTime.UtcNow < due) await WaitAsync(Pace, end).ConfigureAwait(false);
        if (end.IsCancellationRequested) return;
        try
        {
            if (OperatingSystem.IsWindows())
            {
                using var notice = new TrayNotice(program, title, text);
                await WaitAsync(Timeout.InfiniteTimeSpan, end).ConfigureAwait(false);
                return;
            }
            if (bus is null) throw new DBusConnectFailedException("no session bus");
            var number = await bus.CallMethodAsync(
                Notify(bus, title, text, picture), static (reply, _) => reply.GetBodyReader().ReadUInt32()).ConfigureAwait(false);
            await WaitAsync(Timeout.InfiniteTimeSpan, end).ConfigureAwait(false);
            await bus.CallMethodAsync(Close(bus, number)).ConfigureAwait(false);
        }
        catch (Exception failure) when (failure is DBusExceptionBase or IOException)
        {
            if (Interlocked.Exchange(ref isTold, 1) == 0) log?.Invoke($"The desktop shows no notices: {failure.Message}");
        }
    }

    private static async Task WaitAsync(TimeSpan time, CancellationToken end) =>
        await Task.Delay(time, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

    private MessageBuffer Notify(DBusConnection to, string title, string text, SKBitmap? picture)
    {
        using var call = to.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Place, Service, "Notify", "susssasa{sv}i");
        call.WriteString(program);
        call.WriteUInt32(0);
        call.WriteString("");
        call.WriteString(title);
        call.WriteString(text);
        call.WriteArray(Array.Empty<string>());
        call.WriteDictionary(picture is null ? [] : new Dictionary<string, VariantValue> { ["image-data"] = Describe(picture) });
        call.WriteInt32(UsualTime);
        return call.CreateMessage();
    }

    private static MessageBuffer Close(DBusConnection to, uint number)
    {
        using var call = to.GetMessageWriter();
        call.WriteMethodCallHeader(Service, Place, Service, "CloseNotification", "u");
        call.WriteUInt32(number);
        return call.CreateMessage();
    }

    /// <summary>Width, height, bytes a row, whether it can be seen through, bits a colour, colours, and the colours.</summary>
    private static VariantValue Describe(SKBitmap picture)
    {
        using var plain = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var pixels = picture.PeekPixels();
        pixels.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        return VariantValue.Struct(plain.Width, plain.Height, plain.RowBytes, true, 8, 4, VariantValue.Array(plain.Bytes));
    }
}
