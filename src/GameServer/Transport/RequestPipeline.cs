using System.Buffers;
using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Rokkaku.GameServer.Files;
using Rokkaku.GameServer.Store;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Transport;

/// <summary>
/// Answers all HTTP requests: sends files and pages, and handles the requests of the game. It decrypts these, identifies the player, calls the method
/// that answers, stores the changes and sends the reply. The HTTP status stays 200 for refusals, because the client takes other codes for a lost
/// connection and repeats most requests without end.
/// </summary>
public sealed class RequestPipeline(ServerContext context)
{
    private const int LongestBody = 256 * 1024;
    private const string PageExtension = ".html";

    private readonly Dictionary<string, Route> routes = Route.All.ToDictionary(route => route.Path);
    private readonly ThreadLocal<CryptManager> crypt = new(context.CipherKeys.CreateTransportCipher);

    public async Task AnswerAsync(HttpContext http)
    {
        var path = http.Request.Path.Value!.TrimStart('/');
        try
        {
            if (!HttpMethods.IsPost(http.Request.Method)) await context.StaticFiles.AnswerAsync(http, path);
            else if (path.EndsWith(PageExtension, StringComparison.Ordinal))
                await SendReplyAsync(http, new ReplyBytes([], context.StaticFiles.Pages.ReadPage(path)), PageFiles.ContentTypeOf(path)!);
            else await SendReplyAsync(http, await AnswerApiRequestAsync(path, http), "application/json");
        }
        catch (Exception failure) when (failure is not BadHttpRequestException)
        {
            // For example, a bundle, page or picture can't be read. Players only see that it doesn't load.
            context.Options.Log($"{path}: {failure.Message}");
            throw;
        }
    }

    private async Task<ReplyBytes> AnswerApiRequestAsync(string path, HttpContext http)
    {
        try
        {
            var headers = RequestHeaders.Of(http.Request);
            var body = Decipher(await ReadRawBodyAsync(http.Request));
            if (!routes.TryGetValue(path, out var route)) throw RefusalException.Malformed();
            return route.Access == RequiredAccess.Open
                ? await AnswerWithoutLoginAsync(route, headers, body, http)
                : await AnswerPlayerAsync(route, headers, body);
        }
        catch (RefusalException refusal)
        {
            return EncryptReply(refusal.ToReply(context.JapanNow));
        }
        catch (SqliteException failure) when (!Database.IsFileDamaged(failure))
        {
            // The client treats this reply like a lost connection: usually it tells the player, and sends the same request with the same id again.
            context.Options.Log($"{path}: {failure.Message}");
            http.Response.StatusCode = Database.IsDiskFull(failure)
                ? StatusCodes.Status507InsufficientStorage : StatusCodes.Status503ServiceUnavailable;
            return EncryptReply(new RefusalException(WebApiStatus.InternalServerError, 0).ToReply(context.JapanNow));
        }
        catch (Exception failure) when (failure is not BadHttpRequestException)
        {
            context.Options.Log($"{path}: {failure}");
            var refusal = new RefusalException(WebApiStatus.InternalServerError, 0, failure is SqliteException
                ? $"{Database.DamageMessage}\nタイトルに もどります。"
                : "うまく いきませんでした。\nタイトルに もどって、もういちど ためします。");
            return EncryptReply(refusal.ToReply(context.JapanNow));
        }
    }

    private async Task<ReplyBytes> AnswerWithoutLoginAsync(Route route, RequestHeaders headers, byte[] body, HttpContext http)
    {
        var call = new Call(context, headers);
        var reply = await route.AnswerAsync(call, body);
        foreach (var cookie in call.ReplyCookies) http.Response.Headers.Append("Set-Cookie", cookie);
        return EncryptReply(CompleteReply(reply, call, dayChanged: false), call.PreparedReplyStart);
    }

    private async Task<ReplyBytes> AnswerPlayerAsync(Route route, RequestHeaders headers, byte[] body)
    {
        var login = context.Accounts.FindLoginByToken(headers.Session) ?? throw MakeUnknownLoginRefusal(headers);
        return route.Access == RequiredAccess.Read
            ? await AnswerReadOnlyAsync(route, headers, login, body)
            : await AnswerChangingAsync(route, headers, login, body);
    }

    private async Task<ReplyBytes> AnswerReadOnlyAsync(Route route, RequestHeaders headers, LoginSession login, byte[] body)
    {
        RefuseIfLoginExpired(headers, login);
        var call = new Call(context, headers) { PlayerId = login.Player, TablesBefore = await context.Players.ReadAsync(login.Player) };
        var reply = await route.AnswerAsync(call, body);
        return EncryptReply(CompleteReply(reply, call, HasDayChanged(call)), call.PreparedReplyStart);
    }

    private async Task<ReplyBytes> AnswerChangingAsync(Route route, RequestHeaders headers, LoginSession login, byte[] body)
    {
        using var playerLock = await context.Players.LockAsync(login.Player);
        var request = SHA256.HashData([.. Encoding.UTF8.GetBytes($"{route.Path}\n{headers.RequestId}\n"), .. body]);
        // A repeated request gets the stored reply, even if the login has expired meanwhile.
        if (context.Players.FindStoredReply(login.Player, request) is { } answered) return ReplyBytes.Encrypt(crypt.Value!, answered);
        RefuseIfLoginExpired(headers, login);

        var call = new Call(context, headers) { PlayerId = login.Player, TablesBefore = context.Players.Load(login.Player) };
        var reply = CompleteReply(await route.AnswerAsync(call, body), call, HasDayChanged(call));
        var text = RecordSerializer.Write(reply);
        await context.Players.SaveAsync(login.Player, call.TablesBefore, call.Player, request, text, call.DatabaseChanges);
        return ReplyBytes.Encrypt(crypt.Value!, text);
    }

    private static ApiResponse CompleteReply(ApiResponse reply, Call call, bool dayChanged)
    {
        reply.date = DateText.FormatDate(call.JapanNow);
        reply.status_code = (int)WebApiStatus.OK;
        reply.reason_phrase = nameof(WebApiStatus.OK);
        reply.date_changed_flag = dayChanged;
        ReplyFiller.FillEmptyFields(reply, call);
        return reply;
    }

    private static bool HasDayChanged(Call call) => call.Player.LoginDays.last_day != LoginDays.ToDayText(call.JapanNow);

    private void RefuseIfLoginExpired(RequestHeaders headers, LoginSession login)
    {
        if (login.Expires <= context.UtcNow) throw MakeUnknownLoginRefusal(headers);
    }

    /// <summary>Returns the refusal for an unknown or expired login. It asks for a new login only if the install has an account.</summary>
    private RefusalException MakeUnknownLoginRefusal(RequestHeaders headers) =>
        context.Accounts.FindByInstall(headers.Install) is null ? RefusalException.NoAccount() : RefusalException.SessionExpired();

    private ReplyBytes EncryptReply(ApiResponse reply, ReusableReplyStart? start = null)
    {
        var text = RecordSerializer.Write(reply);
        return start is not null ? start.AppendAndEncrypt(crypt.Value!, text.AsSpan(1)) : ReplyBytes.Encrypt(crypt.Value!, text);
    }

    private byte[] Decipher(Span<byte> body)
    {
        try
        {
            return Base64.DecodeFromUtf8InPlace(body, out var length) == OperationStatus.Done
                ? crypt.Value!.Decrypt(body[..length])
                : throw RefusalException.Malformed();
        }
        catch (CryptographicException)
        {
            throw RefusalException.Malformed();
        }
    }

    /// <summary>
    /// Reads the body of a request. If the body is too long and its length wasn't announced, only the beginning is read, which is no valid request.
    /// </summary>
    private static async Task<byte[]> ReadRawBodyAsync(HttpRequest request)
    {
        if (request.ContentLength > LongestBody) throw RefusalException.Malformed();
        var length = (int)(request.ContentLength ?? LongestBody);
        try
        {
            // Allocates memory only for what has arrived, not for the announced length.
            var read = await request.BodyReader.ReadAtLeastAsync(length);
            var body = read.Buffer.Slice(0, Math.Min(read.Buffer.Length, length)).ToArray();
            request.BodyReader.AdvanceTo(read.Buffer.End);
            return body;
        }
        catch (Exception broken) when (broken is not BadHttpRequestException)
        {
            // For example, Kestrel throws an IOException if the size of a chunk doesn't fit into an int.
            throw RefusalException.Malformed();
        }
    }

    private static async Task SendReplyAsync(HttpContext http, ReplyBytes reply, string type)
    {
        http.Response.ContentType = type;
        http.Response.ContentLength = reply.Length;
        http.Response.BodyWriter.Write(reply.Start);
        http.Response.BodyWriter.Write(reply.End);
        await http.Response.BodyWriter.FlushAsync();
    }
}
