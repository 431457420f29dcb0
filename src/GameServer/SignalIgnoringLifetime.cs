using Microsoft.Extensions.Hosting;

namespace Rokkaku.GameServer;

/// <summary>
/// Leaves the signals that end a program, like that of Ctrl+C, to the program that has started the server. The default lifetime would catch
/// them, too.
/// </summary>
internal sealed class SignalIgnoringLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
