using Rokkaku.Rules.Ciphers;

namespace Rokkaku.Bench;

/// <summary>The client of one player, which sends one request after the other.</summary>
internal sealed class ServerClient(string address, string install, CryptManager crypt)
{
    private static long lastRequest;

    private readonly HttpClient http = new(new SocketsHttpHandler { UseCookies = false });
    private readonly Dictionary<string, string> enciphered = [];
    private string? cookie;

    public string Address => address;

    public async Task Login()
    {
        using var reply = await Request(address + "api/base/auth.json", "{}");
        cookie = reply.Headers.GetValues("Set-Cookie").Single();
    }

    public Task<byte[]> Post(string path, string body) => Send(address + path, body);

    public async Task<byte[]> Send(string url, string body)
    {
        using var reply = await Request(url, body);
        return await reply.Content.ReadAsByteArrayAsync();
    }

    private Task<HttpResponseMessage> Request(string url, string body)
    {
        if (!enciphered.TryGetValue(body, out var text)) enciphered[body] = text = crypt.Encrypt(body);
        var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new StringContent(text) };
        request.Headers.Add("X-Uuid", install);
        request.Headers.Add("X-Request-Id", Interlocked.Increment(ref lastRequest).ToString());
        if (cookie is not null) request.Headers.Add("Cookie", cookie);
        return http.SendAsync(request);
    }
}
