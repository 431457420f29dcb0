using SkiaSharp;
using Tmds.DBus.Protocol;

namespace Rokkaku.Platform.Windowing;

/// <summary>
/// Shows notices on the desktop, outside of the game's window: through the notification service of the desktop, or through the task bar
/// of Windows. If there is no such service, nothing is shown.
/// </summary>
/// <param name="program">The name of the program that the notices come from.</param>
/// <param name="log">Receives, once, the reason why no notices can be shown.</param>
/// <param name="address">The address of the desktop's message bus; null if there is none.</param>
public sealed class DesktopNotices(string program, Action<string>? log, string? address)
{
    private const string Service = "org.freedesktop.Notifications", ObjectPath = "/org/freedesktop/Notifications";
    private const int DefaultDurationCode = -1;

    /// <summary>How often the clock is checked. After a sleep of the computer, a single long wait would end too late.</summary>
    private static readonly TimeSpan CheckInterval = TimeSpan.FromSeconds(1);

    private readonly DBusConnection? bus = address is null ? null : new(new DBusConnectionOptions(address) { AutoConnect = true });

    private int hasLoggedFailure;

    // Takes the address of the desktop's message bus only from the environment. The D-Bus library's own search would also ask X11, which may be
    // missing.
    public static DesktopNotices OfSession(string program, Action<string>? log) =>
        new(program, log, Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS"));

    /// <summary>Shows a notice once it is due, and removes it when the token is cancelled.</summary>
    public async Task ShowWhenDueAsync(DateTime due, string title, string text, SKBitmap? picture, CancellationToken end)
    {
        while (!end.IsCancellationRequested && DateTime.UtcNow < due) await DelayAsync(CheckInterval, end).ConfigureAwait(false);
        if (end.IsCancellationRequested) return;
        try
        {
            if (OperatingSystem.IsWindows())
            {
                using var notice = new TrayNotice(program, title, text);
                await DelayAsync(Timeout.InfiniteTimeSpan, end).ConfigureAwait(false);
                return;
            }
            if (bus is null) throw new DBusConnectFailedException("no session bus");
            var number = await bus.CallMethodAsync(
                MakeDBusNotifyMessage(bus, title, text, picture), static (reply, _) => reply.GetBodyReader().ReadUInt32()).ConfigureAwait(false);
            await DelayAsync(Timeout.InfiniteTimeSpan, end).ConfigureAwait(false);
            await bus.CallMethodAsync(MakeDBusCloseMessage(bus, number)).ConfigureAwait(false);
        }
        catch (Exception failure) when (failure is DBusExceptionBase or IOException)
        {
            if (Interlocked.Exchange(ref hasLoggedFailure, 1) == 0) log?.Invoke($"The desktop shows no notices: {failure.Message}");
        }
    }

    private static async Task DelayAsync(TimeSpan time, CancellationToken end) =>
        await Task.Delay(time, end).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

    private MessageBuffer MakeDBusNotifyMessage(DBusConnection to, string title, string text, SKBitmap? picture)
    {
        using var call = to.GetMessageWriter();
        call.WriteMethodCallHeader(Service, ObjectPath, Service, "Notify", "susssasa{sv}i");
        call.WriteString(program);
        call.WriteUInt32(0);
        call.WriteString("");
        call.WriteString(title);
        call.WriteString(text);
        call.WriteArray(Array.Empty<string>());
        call.WriteDictionary(picture is null ? [] : new Dictionary<string, VariantValue> { ["image-data"] = DescribePicture(picture) });
        call.WriteInt32(DefaultDurationCode);
        return call.CreateMessage();
    }

    private static MessageBuffer MakeDBusCloseMessage(DBusConnection to, uint number)
    {
        using var call = to.GetMessageWriter();
        call.WriteMethodCallHeader(Service, ObjectPath, Service, "CloseNotification", "u");
        call.WriteUInt32(number);
        return call.CreateMessage();
    }

    /// <summary>Describes a picture: width, height, bytes per row, transparency, bits per channel, number of channels, and the pixels.</summary>
    private static VariantValue DescribePicture(SKBitmap picture)
    {
        using var plain = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var pixels = picture.PeekPixels();
        pixels.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
        return VariantValue.Struct(plain.Width, plain.Height, plain.RowBytes, true, 8, 4, VariantValue.Array(plain.Bytes));
    }
}
