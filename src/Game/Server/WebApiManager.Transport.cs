/*
 * Carries a request to the game server and brings the answer back, as a routine that callers
 * follow through the call object. CoPost encrypts the body once, then loops: it sends, has the
 * reply opened on a worker thread and hands it to the call through Receive. A reply that can't be
 * had or read leads to an error message and another attempt under the same request id. A refusal
 * goes to CoLogin or CoRefused, which report through a callback whether to send again. The loop
 * ends on OK or when they decline, and then IsBusy is cleared.
 */
using System.IO.Compression;
using System.Text;
using Rokkaku.Game.Framework;
using Rokkaku.Platform.Objects;
using Rokkaku.Platform.Web;
using Rokkaku.Platform.Windowing;
using Rokkaku.Rules.Json;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

public sealed partial class WebApiManager
{
    /// <summary>
    /// Limits a single attempt, since each pass of the loop in CoPost makes its own WebRequest.
    /// </summary>
    public const int WEBREQUEST_TIMEOUT_SECONDS = 90;
    public const float CONNECTING_ICON_INTERVAL = 1;
    private const int LongestDetail = 200;

    /// <summary>
    /// The first two bytes mark gzip, the third the deflate method. The pattern needs at least
    /// three bytes, so shorter data counts as not packed.
    /// </summary>
    public static bool IsGzip(byte[] data) => data is [0x1F, 0x8B, 0x08, ..];

    /// <summary>Sends a request; its fields must not change until it is done.</summary>
    public static ApiCall<TResponse> Post<TResponse>(ApiRequest<TResponse> request)
        where TResponse : ApiResponse, new()
    {
        var call = new ApiCall<TResponse>(request);
        Instance.Post(request.Path, call);
        return call;
    }

    internal void Post(string url, ApiCall webApi)
    {
        // Set before the routine starts, so the call is already busy when Post returns, even if
        // CoPost still has to wait for isReady.
        webApi.IsBusy = true;
        StartRoutine(CoPost(url, webApi));
    }

    private IEnumerator<Wait?> CoPost(string url, ApiCall webApi)
    {
        yield return Wait.Until(() => isReady);
        // Written after the wait but outside the loop: all attempts send the same bytes, while a
        // field changed between Post and this line would still get in.
        var body = Encoding.UTF8.GetBytes(cipher!.Encrypt(JsonFields.WriteText(webApi.Body)));
        string? requestId = null;
        while (true)
        {
            using var request = new WebRequest(BaseURL + url, body) { Timeout = WEBREQUEST_TIMEOUT_SECONDS };
            requestHeader.Build(request, requestId);
            // Kept for the next pass, so that a resend after a connection problem bears the id of
            // the failed attempt.
            requestId = requestHeader.GetHeaderValue(RequestHeader.Key.X_RequestId);
            var icon = new Patience(this);
            yield return request.Send();
            // A failed request becomes a failed task, so Receive deals with both kinds of failure
            // in one place.
            var reply = request.HasFailed ? Task.FromException<byte[]>(new IOException(Describe(request))) : Task.Run(() => Open(request.Body, url));
            while (!reply.IsCompleted) yield return null;
            // While the player reads a message, nothing is on its way.
            icon.End();
            if (Receive(webApi, request, reply, url) is { } problem)
            {
                webreqErrorCount++;
                World.Log($"{url}: {problem}");
                yield return StartRoutine(CoConnectionError(problem));
                continue;
            }
            if (webApi.StatusCode == WebApiStatus.OK) break;
            // A login that is refused so would log in for ever.
            var isLoginOver = webApi is not ApiAuth and { StatusCode: WebApiStatus.PlayerException, ErrorCode: 4 };
            var again = false;
            // The callback sets the flag while the routine runs, so it must be read after this
            // yield.
            yield return StartRoutine(isLoginOver ? CoLogin(webApi, yes => again = yes) : CoRefused(webApi, url, yes => again = yes));
            if (!again) break;
            // After a refusal the next attempt is a new request, so the old id is dropped.
            requestId = null;
        }
        webApi.IsBusy = false;
    }

    /// <summary>Inflates and deciphers a reply, away from the game's own thread.</summary>
    private byte[] Open(byte[] data, string url)
    {
        if (IsGzip(data))
        {
            using var packed = new GZipStream(new MemoryStream(data), CompressionMode.Decompress);
            using var plain = new MemoryStream();
            packed.CopyTo(plain, 65536);
            data = plain.ToArray();
        }
        // Pages ending in .html come as they are; other replies are Base64 text around the
        // ciphertext. The comparison heeds case.
        return url.EndsWith(".html", StringComparison.Ordinal) ? data : cipher!.Decrypt(Convert.FromBase64String(Encoding.ASCII.GetString(data)).AsSpan());
    }

    /// <summary>Hands the reply over; tells what was wrong with it, if anything.</summary>
    private static string? Receive(ApiCall webApi, WebRequest request, Task<byte[]> reply, string url)
    {
        try
        {
            // The task is complete by now, so this doesn't block. GetResult rethrows the task's
            // own exception instead of an AggregateException, which lets the filter below match by
            // type.
            var text = reply.GetAwaiter().GetResult();
            // Done once the body could be opened but before the call reads it, so new cookies stay
            // even if reading fails.
            KeepCookies(request.GetHeader("Set-Cookie"));
            webApi.Receive(text, url);
            return null;
        }
        catch (Exception failure) when (failure is IOException or InvalidDataException or FormatException or JsonProblemException or System.Security.Cryptography.CryptographicException)
        {
            return failure.Message;
        }
    }

    /// <summary>
    /// An error text with status 0 stands alone; with status 502 it is followed by a line break and
    /// (502). Without a text, 502 alone is left.
    /// </summary>
    private static string Describe(WebRequest request) =>
        request.Error is { } error ? request.Status == 0 ? error : $"{error}\n({request.Status})" : $"{request.Status}";

    private static void KeepCookies(string? header)
    {
        if (FindCookie(header, "ssid=") is { } session) Cookie = session;
        if (FindCookie(header, "webview_ssid=") is { } page) WebViewCookie = page;
    }

    /// <summary>The header from a cookie's name on. A name counts only where a cookie begins.</summary>
    internal static string? FindCookie(string? header, string name)
    {
        // In "webview_ssid=a; ssid=b", a search for "ssid=" first hits position 8, after an
        // underscore, and goes on; position 16 follows a space and counts. The result runs to the
        // end of the header, not to the end of the cookie.
        for (var at = header?.IndexOf(name, StringComparison.Ordinal) ?? -1; at >= 0; at = header!.IndexOf(name, at + 1, StringComparison.Ordinal))
            if (at == 0 || header![at - 1] is ' ' or ',' or ';') return header![at..];
        return null;
    }

    private static IEnumerator<Wait?> CoConnectionError(string detail)
    {
        if (detail.Length > LongestDetail) detail = detail[..LongestDetail] + "...";
        return AppClient.CoTell(AppText.BuiltIn("ConnectionError", detail));
    }

    /// <summary>The session has run out: logs in again, then the request is sent once more.</summary>
    private IEnumerator<Wait?> CoLogin(ApiCall webApi, Action<bool> again)
    {
        var auth = new ApiAuth();
        auth.Post();
        yield return Wait.Until(() => auth.IsDone);
        var isLost = auth is { StatusCode: WebApiStatus.PlayerException, ErrorCode: 38 or 3 };
        // Passes on the reply of the request that was refused, not that of the login.
        if (!AppClient.IsRestart && !IsAtTitle && isLost) yield return RunFlowError(webApi.Reply);
        again(!AppClient.IsRestart && auth.StatusCode == WebApiStatus.OK);
    }

    private IEnumerator<Wait?> CoRefused(ApiCall webApi, string url, Action<bool> again)
    {
        webapiErrorCount++;
        var reaction = webApi.React(url);
        // The player reads the message before CoFlowError may leave for the title.
        if (reaction.HasFlag(WebApiReact.PopupDialog)) yield return StartRoutine(AppClient.CoTell(MessageOf(webApi)));
        yield return StartRoutine(CoFlowError(webApi));
        again(reaction.HasFlag(WebApiReact.Retry));
    }

    /// <summary>
    /// A message with a header but no body gives an empty text; the codes are shown when both are
    /// missing or empty.
    /// </summary>
    private static string MessageOf(ApiCall webApi) =>
        webApi.DialogMessage is { } message && (message.header is { Length: > 0 } || message.body is { Length: > 0 })
            ? message.body ?? "" : $"({webApi.StatusCode}-{webApi.ErrorCode})\n";

    private IEnumerator<Wait?> CoFlowError(ApiCall webApi)
    {
        var reply = webApi.Reply;
        var (status, error) = (reply.status_code, reply.error_code);
        if (status == 430 && error == 2 && reply.url_store is { } store) Window.OpenAddress(store);
        // Must come before the restart below, so that whatever the hook starts already uses the
        // new address.
        if (status == 430 && error == 1 && IsWebAddress(reply.base_url_apple_review)) BaseURL = reply.base_url_apple_review!;
        if (status == 503 && error == 3) ServiceOver = ServiceHideBtns = true;
        // Unlisted pairs don't restart: (434, 12) does, (434, 13) doesn't. Some depend on the
        // situation, as (503, 3) restarts only away from the title.
        var restarts = (status, error) switch
        {
            (430, 2) or (431, 1) or (434, 11 or 12 or 14) or (453, 1) or (500, _) or (503, 1 or 2 or 4) => true,
            (430, 1) => webApi is not ApiStart,
            (432, 1) or (503, 3) => !IsAtTitle,
            _ => false,
        };
        if (!restarts || OnFlowError is null) yield break;
        yield return RunFlowError(reply);
        // Holds the caller back until the loaded data is gone, so CoRefused can't report a retry
        // before that.
        if (status == 453) yield return Wait.Until(() => !AppClient.IsDataReady);
    }

    private static bool IsAtTitle => World.Current.SceneName == "TitleScene";

    private Wait? RunFlowError(ApiResponse reply) =>
        OnFlowError is { } hook ? StartRoutine(hook((WebApiStatus)reply.status_code, reply.error_code)) : null;

    /// <summary>Only a whole http or https address may be opened or taken up.</summary>
    internal static bool IsWebAddress(string? address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Shows the connecting icon once a request takes long, and gives back only what it showed.</summary>
    private sealed class Patience
    {
        /// <summary>
        /// Null if the icon was disabled when this attempt began.
        /// </summary>
        private readonly Routine? waiting;
        private bool isShown;

        public Patience(WebApiManager manager)
        {
            if (!DisableConnectingIcon) waiting = manager.StartRoutine(CoShow());
        }

        public void End()
        {
            // Stopped first, so an attempt that ends within the interval can't bring up the icon
            // afterwards.
            waiting?.Stop();
            if (isShown) UIManager.ConnectingIcon?.SetActive(false);
        }

        private IEnumerator<Wait?> CoShow()
        {
            yield return Wait.Seconds(CONNECTING_ICON_INTERVAL);
            isShown = UIManager.ConnectingIcon is not null;
            UIManager.ConnectingIcon?.SetActive(true);
        }
    }
}
