using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Rokkaku.Platform.Web;

/// <summary>
/// A request over HTTP, or to a "file://" address. Call <see cref="Send"/>, then yield the request in a routine to wait for its
/// reply. Cookies and compressed replies are left to the caller. A request with headers that the caller has set doesn't follow redirects, as another
/// server could get these headers, such as the session's cookie.
/// </summary>
public sealed class WebRequest(string address, byte[]? body = null) : Wait, IDisposable
{
    private static readonly HttpClient NoRedirectClient = CreateClient(false), RedirectClient = CreateClient(true);

    private readonly Dictionary<string, string> headers = [];
    private readonly Dictionary<string, string> replyHeaders = new(StringComparer.OrdinalIgnoreCase);
    private readonly CancellationTokenSource cancel = new();
    private Task? transfer;
    private string? problem;
    private float progress;

    /// <summary>Seconds until the request fails with a timeout; 0 for no limit.</summary>
    public float Timeout { get; set; }

    /// <summary>Whether the timeout starts again each time a part of the reply arrives. Long downloads need this.</summary>
    public bool IsTimeoutPerPart { get; set; }

    public bool IsDone => transfer is { IsCompleted: true };

    /// <summary>
    /// The fraction of the reply that has arrived, or 1 after a failure. For a "file://" address or a reply of unknown length, it is 0 until the end.
    /// </summary>
    public float Progress => IsDone ? 1 : Volatile.Read(ref progress);

    /// <summary>The HTTP status of the reply; 0 if no complete reply has come.</summary>
    public int Status { get; private set; }

    /// <summary>Why no complete reply came; null if one did, whatever its status, or may still come.</summary>
    public string? Error => problem ?? transfer?.Exception?.ToString();

    public bool HasFailed => Error is not null || Status >= 300;

    public byte[] ReplyBody { get; private set; } = [];

    public string ReplyText => Encoding.UTF8.GetString(ReplyBody);

    public void SetHeader(string name, string value) => headers[name] = value;

    /// <summary>Returns a header of the reply. Several with the same name are joined by commas.</summary>
    public string? GetReplyHeader(string name) => replyHeaders.GetValueOrDefault(name);

    public WebRequest Send()
    {
        StartTimeout();
        transfer = Task.Run(Transfer);
        return this;
    }

    public void Dispose()
    {
        if (!IsDone) cancel.Cancel();
    }

    protected internal override bool IsOver(Routine routine) => IsDone;

    private static HttpClient CreateClient(bool followsRedirects) => new(new SocketsHttpHandler
    {
        UseCookies = false,
        AllowAutoRedirect = followsRedirects,
        Proxy = new LoopbackBypassProxy(HttpClient.DefaultProxy),
        AutomaticDecompression = DecompressionMethods.None,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5),
    })
    { Timeout = System.Threading.Timeout.InfiniteTimeSpan };

    private void StartTimeout()
    {
        if (Timeout > 0) cancel.CancelAfter(TimeSpan.FromSeconds(Timeout));
    }

    private async Task Transfer()
    {
        try
        {
            if (address.StartsWith("file://", StringComparison.Ordinal))
            {
                ReplyBody = await File.ReadAllBytesAsync(new Uri(address).LocalPath, cancel.Token);
                Status = 200;
            }
            else await TransferOverHttp();
        }
        catch (OperationCanceledException)
        {
            problem = "Request timeout";
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or UriFormatException
            or NotSupportedException or InvalidOperationException or UnauthorizedAccessException)
        {
            // If no connection was made, the message of the outer exception also names the server.
            problem = (failure.InnerException is SocketException ? failure : failure.GetBaseException()).Message;
        }
    }

    private async Task TransferOverHttp()
    {
        using var request = new HttpRequestMessage(body is null ? HttpMethod.Get : HttpMethod.Post, address);
        if (body is not null) request.Content = new ByteArrayContent(body);
        foreach (var (name, value) in headers)
            if (!request.Headers.TryAddWithoutValidation(name, value)) request.Content?.Headers.TryAddWithoutValidation(name, value);
        var client = headers.Count > 0 ? NoRedirectClient : RedirectClient;
        using var reply = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, cancel.Token);
        foreach (var (name, values) in reply.Headers.Concat(reply.Content.Headers)) replyHeaders[name] = string.Join(", ", values);
        ReplyBody = await Read(reply.Content);
        Status = (int)reply.StatusCode;
    }

    private async Task<byte[]> Read(HttpContent content)
    {
        var length = content.Headers.ContentLength ?? 0;
        using var all = new MemoryStream((int)Math.Min(length, int.MaxValue / 2));
        using var stream = await content.ReadAsStreamAsync(cancel.Token);
        var part = new byte[65536];
        for (int count; (count = await stream.ReadAsync(part, cancel.Token)) > 0;)
        {
            if (IsTimeoutPerPart) StartTimeout();
            all.Write(part, 0, count);
            if (length > 0) Volatile.Write(ref progress, Math.Min(0.999f, all.Length / (float)length));
        }
        return all.ToArray();
    }
}
