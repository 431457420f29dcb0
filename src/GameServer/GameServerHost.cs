using System.Net;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.Hosting;

namespace Rokkaku.GameServer;

/// <summary>A running game server.</summary>
public sealed class GameServerHost : IDisposable
{
    private readonly WebApplication app;
    private readonly GameWorld world;

    private GameServerHost(WebApplication app, GameWorld world)
    {
        this.app = app;
        this.world = world;
        Address = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";
    }

    /// <summary>The base address of all requests; ends in a slash.</summary>
    public string Address { get; }

    public static GameServerHost Start(GameServerOptions options)
    {
        var world = new GameWorld(options);
        try
        {
            var app = Build(options);
            app.Run(new Transport.Reception(world).AnswerAsync);
            app.StartAsync().GetAwaiter().GetResult();
            return new GameServerHost(app, world);
        }
        catch
        {
            world.Dispose();
            throw;
        }
    }

    /// <summary>Lets requests under way end, then closes the data.</summary>
    public void Stop()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(5));
        app.StopAsync(patience.Token).GetAwaiter().GetResult();
        ((IDisposable)app).Dispose();
        world.Dispose();
    }

    public void Dispose() => Stop();

    private static WebApplication Build(GameServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, NoLifetime>();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = null;
            if (options.CertificateFile is { } file)
                kestrel.ListenAnyIP(options.Port, listen => listen.UseHttps(X509Certificate2.CreateFromPemFile(file)));
            else
                kestrel.Listen(IPAddress.Loopback, options.Port);
        });
        if (options.CertificateFile is not null)
            builder.WebHost.UseKestrelHttpsConfiguration();
        return builder.Build();
    }
}
