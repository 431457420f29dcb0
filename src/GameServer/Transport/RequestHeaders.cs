namespace Rokkaku.GameServer.Transport;

/// <summary>The headers that the server reads from a request. After the login, only the session cookie proves who sends it.</summary>
public sealed record RequestHeaders(string Install, string RequestId, string MasterLastUpdated, string? Session, string BaseAddress)
{
    private const int LongestValue = 128;

    public static RequestHeaders Of(HttpRequest request) => new(
        ReadValue(request, "X-Uuid"),
        ReadValue(request, "X-Request-Id"),
        ReadValue(request, "X-Master-Last-Updated"),
        FindCookie(request.Headers.Cookie.ToString(), "ssid"),
        $"{request.Scheme}://{request.Host}/");

    /// <summary>
    /// Finds the value of a cookie. The client sends back the server's Set-Cookie header, with the attributes of the cookie and with any cookies
    /// after it. So the parts of the text can be separated by semicolons or by commas.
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

    private static string ReadValue(HttpRequest request, string name)
    {
        var value = request.Headers[name].ToString();
        return value.Length <= LongestValue ? value : "";
    }
}
