namespace Rokkaku.GameServer.Transport;

/// <summary>What the server reads of a request's headers. None of them proves who asks but the session cookie.</summary>
public sealed record RequestHeaders(string Install, string RequestId, string MasterLastUpdated, string? Session, string BaseAddress)
{
    private const int LongestValue = 128;

    public static RequestHeaders Of(HttpRequest request) => new(
        Value(request, "X-Uuid"),
        Value(request, "X-Request-Id"),
        Value(request, "X-Master-Last-Updated"),
        FindCookie(request.Headers.Cookie.ToString(), "ssid"),
        $"{request.Scheme}://{request.Host}/");

    /// <summary>
    /// The client sends back the text that set the cookie, attributes and further cookies included, so both the
    /// semicolon and the comma part what it holds.
    /// </summary>
    public static string? FindCookie(string text, string name)
    {
        foreach (var part in text.Split(';', ','))
        {
            var pair = part.Trim();
            if (pair.Length > name.Length + 1 && pair.StartsWith(name, StringComparison.Ordinal) && pair[name.Length] == '=')
                return pair.Length <= LongestValue ? pair[(name.Length + 1)..] : null;
        }

        return null;
    }

    private static string Value(HttpRequest request, string name)
    {
        var value = request.Headers[name].ToString();
        return value.Length <= LongestValue ? value : "";
    }
}
