using Microsoft.Extensions.Hosting;

namespace Rokkaku.GameServer;

/// <summary>
/// Lets only the program that started the server stop it. The default lifetime would catch the signals that end the program, and the game would go
/// on without a server.
/// </summary>
internal sealed class SignalIgnoringLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
