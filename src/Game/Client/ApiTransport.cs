using System.IO.Compression;
using System.Text;
using Rokkaku.Platform.Web;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.Game.Client;

/// <summary>Encrypts and sends requests, and decodes their replies.</summary>
internal sealed class ApiTransport
{
    public const int WEBREQUEST_TIMEOUT_SECONDS = 90;

    private CryptManager? cipher;
    private readonly RequestHeader header = new();

    public string BaseUrl { get; set; } = "";

    public RequestHeader Header => header;

    private CryptManager Cipher => cipher ??= ClientCiphers.CipherKeys.CreateTransportCipher();

    public static bool IsGzip(byte[] data) => data is [0x1F, 0x8B, 0x08, ..];

    public EncryptedRequest Encrypt(ApiRequest request) =>
        new(this, request.Path, Encoding.UTF8.GetBytes(Cipher.Encrypt(RecordSerializer.WriteText<object>(request))));

    /// <summary>Returns the part of a header that begins with a certain cookie, or null if the header lacks this cookie.</summary>
    internal static string? SkipToCookie(string? header, string name)
    {
        for (var at = header?.IndexOf(name, StringComparison.Ordinal) ?? -1; at >= 0; at = header!.IndexOf(name, at + 1, StringComparison.Ordinal))
            if (at == 0 || header![at - 1] is ' ' or ',' or ';') return header![at..];
        return null;
    }

    /// <summary>Unzips and decrypts a reply. Pages aren't encrypted. Runs on a background thread.</summary>
    private byte[] Decode(byte[] data, string url)
    {
        if (IsGzip(data))
        {
            using var packed = new GZipStream(new MemoryStream(data), CompressionMode.Decompress);
            using var plain = new MemoryStream();
            packed.CopyTo(plain, 65536);
            data = plain.ToArray();
        }
        return url.EndsWith(".html", StringComparison.Ordinal)
            ? data
            : Cipher.Decrypt(Convert.FromBase64String(Encoding.ASCII.GetString(data)).AsSpan());
    }

    private static void KeepCookies(Session session, string? text)
    {
        session.Cookie = SkipToCookie(text, "ssid=") ?? session.Cookie;
        session.WebViewCookie = SkipToCookie(text, "webview_ssid=") ?? session.WebViewCookie;
    }

    /// <summary>A request with its encrypted text. It can be sent several times with the same id, so the server recognizes repetitions.</summary>
    internal sealed class EncryptedRequest(ApiTransport transport, string url, byte[] body)
    {
        private string? requestId;

        /// <summary>Why the last attempt brought no usable reply; null otherwise. A refusal by the server is a usable reply.</summary>
        public string? LastFailureReason { get; private set; }

        /// <summary>Makes the next attempt a new request for the server, not a repetition. Call it before sending a refused request again.</summary>
        public void UseNewId() => requestId = null;

        public IEnumerator<Wait?> CoSend(ApiCall call)
        {
            // This text stays if something below throws, so that the attempt counts as failed.
            LastFailureReason = "The reply can't be taken in.";
            using var request = new WebRequest(transport.BaseUrl + url, body) { Timeout = WEBREQUEST_TIMEOUT_SECONDS };
            transport.header.Build(request, requestId);
            requestId = transport.header.GetHeaderValue(RequestHeader.Key.X_RequestId);
            yield return request.Send();
            var reply = request.HasFailed
                ? Task.FromException<byte[]>(new IOException(DescribeFailure(request)))
                : Task.Run(() => transport.Decode(request.ReplyBody, url));
            while (!reply.IsCompleted) yield return null;
            LastFailureReason = Receive(call, request, reply);
        }

        /// <summary>If a reply has come, passes it to the call. Returns what went wrong, or null.</summary>
        private string? Receive(ApiCall call, WebRequest request, Task<byte[]> reply)
        {
            try
            {
                var text = reply.GetAwaiter().GetResult();
                KeepCookies(call.Session, request.GetReplyHeader("Set-Cookie"));
                call.Receive(text);
                return null;
            }
            catch (Exception failure) when (failure is IOException or InvalidDataException or FormatException
                or JsonProblemException or System.Security.Cryptography.CryptographicException)
            {
                return failure.Message;
            }
        }

        private static string DescribeFailure(WebRequest request) =>
            request.Error is { } error ? request.Status == 0 ? error : $"{error}\n({request.Status})" : $"{request.Status}";
    }
}
