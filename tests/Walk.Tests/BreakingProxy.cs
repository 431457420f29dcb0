/*
 * Accepts connections on a local port and carries each to the server, so that a client behind it
 * sees its replies cut off. ServeAsync starts one CarryAsync for each connection and doesn't wait
 * for it.
 */
using System.Net;
using System.Net.Sockets;

namespace Rokkaku.Walk.Tests;

/// <summary>A proxy that breaks the connection after the first bytes of each reply.</summary>
internal sealed class BreakingProxy : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free one, so Address is known only after Start.
    /// </summary>
    private readonly TcpListener door = new(IPAddress.Loopback, 0);
    private readonly Uri server;

    public BreakingProxy(string server)
    {
        this.server = new Uri(server);
        door.Start();
        _ = ServeAsync();
    }

    public string Address => $"http://{door.LocalEndpoint}/";

    public void Dispose() => door.Dispose();

    private async Task ServeAsync()
    {
        while (true) _ = CarryAsync(await door.AcceptTcpClientAsync());
    }

    private async Task CarryAsync(TcpClient game)
    {
        using var near = game.GetStream();
        using var far = new TcpClient(server.Host, server.Port);
        _ = near.CopyToAsync(far.GetStream());
        // Leaving the method closes both connections. The 20 bytes end just after a status line
        // such as "HTTP/1.1 200 OK", within the headers.
        var beginning = new byte[20];
        await far.GetStream().ReadExactlyAsync(beginning);
        await near.WriteAsync(beginning);
    }
}
