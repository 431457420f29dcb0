/*
 * Posts requests to the server, encrypting the body and decrypting the reply with the transport
 * cipher. Ask and the Post overloads lead to Send, which adds the headers, and Open, which reads
 * the reply and keeps the login cookie. Register creates a player and then calls Login, which
 * fetches the master tables before it authenticates.
 */
using System.Text.Json.Nodes;
using Rokkaku.Rules.Ciphers;
using Rokkaku.Rules.Json;

namespace Rokkaku.GameServer.Tests.Support;

/// <summary>Sends requests to the server as the client does.</summary>
internal sealed class TestClient(Func<string> address, CipherSettings ciphers, string install) : IDisposable
{
    private const string NoTables = "2000-01-01 00:00:00";
    /// <summary>
    /// Shared by all clients and raised atomically, so parallel clients don't send the same number.
    /// A test can pass its own id instead, for example to repeat a request.
    /// </summary>
    private static long lastId;

    /// <summary>
    /// The handler must not manage cookies, because Send sets the header from the Cookie property.
    /// </summary>
    private readonly HttpClient http = new(new SocketsHttpHandler { UseCookies = false });
    private readonly CryptManager crypt = ciphers.CreateTransportCipher();

    public string? Cookie { get; set; }

    public string MasterLastUpdated { get; private set; } = NoTables;

    public JsonObject Post(ApiRequest request) => Post(request.Path, RecordSerializer.WriteText<object>(request));

    /// <summary>Sends a request, and returns the reply in the class that the client uses.</summary>
    public T Ask<T>(ApiRequest<T> request)
        where T : ApiResponse, new()
    {
        var reply = request.NewResponse();
        RecordSerializer.ReadInto(reply, System.Text.Encoding.UTF8.GetBytes(Post(request).ToJsonString()));
        return reply;
    }

    public JsonObject Post(string path, string body = "{}", string? requestId = null) =>
        Open(Send(path, crypt.Encrypt(body), requestId));

    /// <summary>Sends any text without encrypting it.</summary>
    public HttpResponseMessage Send(string path, string body, string? requestId = null)
    {
        // The address is asked for at each request, so a client can follow a server that comes
        // back on another port.
        using var request = new HttpRequestMessage(HttpMethod.Post, address() + path) { Content = new StringContent(body) };
        request.Headers.Add("X-Uuid", install);
        request.Headers.Add("X-Request-Id", requestId ?? Interlocked.Increment(ref lastId).ToString());
        request.Headers.Add("X-Master-Last-Updated", MasterLastUpdated);
        if (Cookie is not null) request.Headers.TryAddWithoutValidation("Cookie", Cookie);
        return http.SendAsync(request).GetAwaiter().GetResult();
    }

    public JsonObject Open(HttpResponseMessage reply)
    {
        // A refusal also arrives with HTTP status 200. Its own code is status_code in the body.
        Assert.Equal(200, (int)reply.StatusCode);
        // A reply without the header leaves the current cookie in place.
        if (reply.Headers.TryGetValues("Set-Cookie", out var cookies)) Cookie = string.Join(", ", cookies);
        return JsonNode.Parse(crypt.Decrypt(reply.Content.ReadAsStringAsync().GetAwaiter().GetResult()))!.AsObject();
    }

    /// <summary>Checks that a request is refused with a message, and that the player keeps everything.</summary>
    public void AssertRefuses(string path, string body)
    {
        // Compares the whole player reply as text before and after, so any changed value fails the
        // check. The client must be logged in.
        var before = Post("api/base/player.json").ToJsonString();
        var reply = Post(path, body);
        Assert.InRange(Status(reply), 430, 480);
        Assert.NotEmpty((string)reply["dialog_message"]!["body"]!);
        Assert.Equal(before, Post("api/base/player.json").ToJsonString());
    }

    public void AssertRefuses(ApiRequest request) => AssertRefuses(request.Path, RecordSerializer.WriteText<object>(request));

    /// <summary>Fetches all master tables. The server accepts payments only from clients that have the latest ones.</summary>
    public JsonObject AskTables()
    {
        // Goes back to the early date first, as a later one would tell the server that the client
        // already has tables.
        MasterLastUpdated = NoTables;
        var all = Post("api/base/master.json");
        MasterLastUpdated = (string)all["master_last_updated"]!;
        return all;
    }

    public TestClient Login()
    {
        AskTables();
        Assert.Equal(200, Status(Post("api/base/auth.json")));
        return this;
    }

    public TestClient Register(string name = "たろう")
    {
        Assert.Equal(200, Status(Post("api/base/regist.json", new JsonObject { ["player_name"] = name }.ToJsonString())));
        return Login();
    }

    public static int Status(JsonObject reply) => (int)reply["status_code"]!;

    public static (int Status, int Error) Outcome(JsonObject reply) => (Status(reply), (int)reply["error_code"]!);

    public void Dispose()
    {
        http.Dispose();
        crypt.Dispose();
    }

}
