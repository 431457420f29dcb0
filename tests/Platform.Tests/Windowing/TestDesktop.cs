using System.Collections.Concurrent;
using System.Diagnostics;
using Tmds.DBus.Protocol;

namespace Rokkaku.Platform.Tests.Windowing;

/// <summary>A message bus for tests, with a service that takes notifications as a desktop does.</summary>
public sealed class TestDesktop : IPathMethodHandler, IDisposable
{
    private const string Service = "org.freedesktop.Notifications";

    private readonly Process bus = Process.Start(
        new ProcessStartInfo("dbus-daemon", "--session --nofork --print-address") { RedirectStandardOutput = true })!;
    private DBusConnection? line;
    private uint last;

    public TestDesktop() => Address = bus.StandardOutput.ReadLine()!;

    public string Address { get; }

    public ConcurrentDictionary<uint, string> Shown { get; } = [];

    string IPathMethodHandler.Path => "/org/freedesktop/Notifications";

    bool IPathMethodHandler.HandlesChildPaths => false;

    /// <summary>Starts the service that takes notifications.</summary>
    public async Task OpenAsync()
    {
        line = new DBusConnection(Address);
        await line.ConnectAsync();
        line.AddMethodHandler(this);
        await line.RequestNameAsync(Service, RequestNameOptions.None);
    }

    public void Dispose()
    {
        line?.Dispose();
        bus.Kill();
        bus.Dispose();
    }

    ValueTask IPathMethodHandler.HandleMethodAsync(MethodContext context)
    {
        var call = context.Request.GetBodyReader();
        var isNew = context.Request.MemberAsString == "Notify";
        if (isNew) Shown[++last] = Read(call);
        else Shown.TryRemove(call.ReadUInt32(), out _);
        using var reply = context.CreateReplyWriter(isNew ? "u" : null!);
        if (isNew) reply.WriteUInt32(last);
        context.Reply(reply.CreateMessage());
        return default;
    }

    /// <summary>Reads the program, the texts and the size of the picture of a notification.</summary>
    private static string Read(Reader call)
    {
        var program = call.ReadString();
        call.ReadUInt32();
        call.ReadString();
        var text = $"{program}: {call.ReadString()} {call.ReadString()}";
        call.ReadArrayOfString();
        return call.ReadDictionaryOfStringToVariantValue().TryGetValue("image-data", out var picture)
            ? $"{text} {picture.GetItem(0).GetInt32()}x{picture.GetItem(1).GetInt32()}"
            : text;
    }
}

/// <summary>A test that needs a message bus; skipped, with the reason, if dbus-daemon isn't installed.</summary>
public sealed class DesktopFactAttribute : Xunit.FactAttribute
{
    public DesktopFactAttribute() => Skip = File.Exists("/usr/bin/dbus-daemon") ? null : "dbus-daemon is not installed.";
}
