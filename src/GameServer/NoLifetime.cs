using Microsoft.Extensions.Hosting;

namespace Rokkaku.GameServer;

/// <summary>
/// The server ends with whoever started it. Left to itself it would take the signals that end the program, and the game would go on
/// without a server.
/// </summary>
internal sealed class NoLifetime : IHostLifetime
{
    public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
}
