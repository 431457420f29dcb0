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
    private readonly ServerContext context;

    private GameServerHost(WebApplication app, ServerContext context)
    {
        this.app = app;
        this.context = context;
        Address = app.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";
    }

    /// <summary>The address at which the server listens; ends in a slash.</summary>
    public string Address { get; }

    public static GameServerHost Start(GameServerOptions options)
    {
        var context = new ServerContext(options);
        try
        {
            var app = Build(options);
            // Only a proxy on this machine is trusted when it says that a client uses TLS.
            app.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedProto });
            app.Run(new Transport.RequestPipeline(context).AnswerAsync);
            app.StartAsync().GetAwaiter().GetResult();
            return new GameServerHost(app, context);
        }
        catch
        {
            context.Dispose();
            throw;
        }
    }

    /// <summary>
    /// Waits until the server has read its tables and settings. A program that serves other computers calls this at its start: their players only
    /// see a general error if a file is wrong.
    /// </summary>
    /// <exception cref="FormatException">A file is wrong. The message says which, and where.</exception>
    /// <exception cref="FileNotFoundException">A table is missing. The message says which.</exception>
    public void WaitForMasterData()
    {
        var files = context.Master.Files;
        // Also parses these tables, which are otherwise only parsed when a player needs them.
        _ = (files.Rows<M_Banner>("m_banner"), files.Rows<M_LoginBonus>("m_login_bonus"), files.Rows<M_Photo>("m_photo"));
        if (files.MissingFilePaths.FirstOrDefault() is { } table) throw new FileNotFoundException($"{table} is missing. A table without rows is [].");
    }

    /// <summary>Waits at most a few seconds for running requests, then closes the data.</summary>
    public void Stop()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(5));
        app.StopAsync(patience.Token).GetAwaiter().GetResult();
        ((IDisposable)app).Dispose();
        context.Dispose();
    }

    public void Dispose() => Stop();

    private static WebApplication Build(GameServerOptions options)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, SignalIgnoringLifetime>();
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

    /// <summary>Reads the certificate with its whole chain, because players' computers know only the chain's root.</summary>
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
