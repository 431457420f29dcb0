using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Https;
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
            // A proxy on this machine may speak TLS for the server; nobody else is believed.
            app.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedProto });
            app.Run(new Transport.RequestHandler(world).AnswerAsync);
            app.StartAsync().GetAwaiter().GetResult();
            return new GameServerHost(app, world);
        }
        catch
        {
            world.Dispose();
            throw;
        }
    }

    /// <summary>Ends once all content is read. Who serves others waits for it: players hear only that something went wrong.</summary>
    /// <exception cref="FormatException">Says which file is wrong, and where.</exception>
    public void ReadContent()
    {
        var files = world.Master.Files;
        // These are read only for players who ask.
        _ = (files.Rows<M_Banner>("m_banner"), files.Rows<M_LoginBonus>("m_login_bonus"), files.Rows<M_Photo>("m_photo"));
        if (files.Missing.FirstOrDefault() is { } table) throw new FileNotFoundException($"{table} is missing. A table without rows is [].");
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
            if (options.CertificateFile is { } file) kestrel.ListenAnyIP(options.Port, listen => listen.UseHttps(ReadCertificate(file)));
            else kestrel.Listen(IPAddress.Loopback, options.Port);
        });
        if (options.CertificateFile is not null) builder.WebHost.UseKestrelHttpsConfiguration();
        return builder.Build();
    }

    /// <summary>Those that vouch for the certificate are sent along: players' computers know only the last of them.</summary>
    private static HttpsConnectionAdapterOptions ReadCertificate(string file)
    {
        try
        {
            var chain = new X509Certificate2Collection();
            chain.ImportFromPemFile(file);
            var own = X509Certificate2.CreateFromPemFile(file);
            if (own.NotAfter < DateTime.Now) throw new IOException($"{file} holds a certificate that ran out at {own.NotAfter.ToUniversalTime():u}.");
            // Windows speaks TLS only with keys from its own store.
            if (OperatingSystem.IsWindows()) own = X509CertificateLoader.LoadPkcs12(own.Export(X509ContentType.Pkcs12), null);
            return new() { ServerCertificate = own, ServerCertificateChain = chain };
        }
        catch (Exception failure) when (failure is CryptographicException or ArgumentException)
        {
            throw new IOException($"{file} has to hold a certificate and its key: {failure.Message}", failure);
        }
    }
}
