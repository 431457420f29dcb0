/*
 * Keeps one value per header in an array that lives as long as the object. The constructor fills
 * in the fixed values, and Build refreshes those that depend on the session, the server info and
 * the options before it copies the values to a request. GetFields and GetHeaderValue read the same
 * array, so after Build they show the headers of the latest request.
 */
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using Rokkaku.Platform.Web;

namespace Rokkaku.Game.Client;

/// <summary>The headers of every ApiRequest.</summary>
public sealed class RequestHeader
{
    /// <summary>
    /// Paired with Key by position: a new header needs its name here and its key there at the same
    /// index, or values go out under wrong names.
    /// </summary>
    private static readonly string[] headerNames =
    [
        "Content-Type", "Accept-Encoding", "X-Platform", "X-Platform-Version", "X-Model", "X-Sim", "X-Uuid", "X-Platform-User-Id",
        "X-Ad-Id", "X-Request-Id", "X-App-Version", "X-Encryption", "X-Public-Id", "X-Master-Last-Updated", "X-Master-Op-Date", "Cookie",
    ];

    private readonly string?[] values = new string?[headerNames.Length];
    private long lastRequestId;

    public RequestHeader()
    {
        // These headers stay the same while the program runs. The game has no platform user id and no advertising id.
        Set(Key.ContentType, "application/json");
        Set(Key.AcceptEncoding, "gzip");
        Set(Key.X_Platform, "1");
        Set(Key.X_PlatformVersion, Environment.OSVersion.Version.ToString());
        Set(Key.X_Model, RuntimeInformation.ProcessArchitecture.ToString());
        Set(Key.X_Sim, "0");
        Set(Key.X_PlatformUserId, "0");
        Set(Key.X_AdId, "");
        Set(Key.X_AppVersion, ShortenPatchNumber(Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0"));
        Set(Key.X_Encryption, "1");
    }

    public enum Key
    {
        ContentType, AcceptEncoding, X_Platform, X_PlatformVersion, X_Model, X_Sim, X_Uuid, X_PlatformUserId,
        X_AdId, X_RequestId, X_AppVersion, X_Encryption, X_PublicId, X_MasterLastUpdated, X_MasterOpDate, Cookie,
    }

    public string GetHeaderValue(Key key) => values[(int)key] ?? "";

    /// <summary>
    /// Alternates names and values, 24 strings from X-Platform (2) to X-Master-Last-Updated (13).
    /// The count 12 is fixed, so a key inserted in that span shifts the end.
    /// </summary>
    public string[] GetFields() => [.. Enumerable.Range((int)Key.X_Platform, 12).SelectMany(key => (string[])[headerNames[key], GetHeaderValue((Key)key)])];

    public void Build(WebRequest request, string? request_id)
    {
        SetHeader(request_id);
        // Only null is left out: an empty value, such as that of X-Ad-Id, is still passed on.
        for (var i = 0; i < headerNames.Length; i++)
            if (values[i] is { } value) request.SetHeader(headerNames[i], value);
    }

    internal static string ShortenPatchNumber(string version)
    {
        var parts = version.Split('.');
        if (parts.Length > 2 && parts[2].Length > 2) parts[2] = parts[2][..2];
        return string.Join('.', parts.Take(3));
    }

    private void SetHeader(string? request_id)
    {
        var (session, server) = (WebApiManager.Session, WebApiManager.ServerInfo);
        Set(Key.X_Uuid, AppClient.AppOptions.Uuid is { Length: > 0 } uuid ? uuid : "0");
        // A caller's id is used as it is and doesn't touch lastRequestId.
        Set(Key.X_RequestId, string.IsNullOrEmpty(request_id) ? NextRequestId() : request_id);
        Set(Key.X_PublicId, session.PublicId.ToString(CultureInfo.InvariantCulture));
        Set(Key.X_MasterLastUpdated, server.MasterLastUpdated);
        Set(Key.X_MasterOpDate, server.MasterOpDate);
        Set(Key.Cookie, session.Cookie);
    }

    // Returns the current time in milliseconds, but at least the last id plus 1: the server recognizes a repeated request by its id.
    private string NextRequestId()
    {
        // With a last id of 5000 and a clock at 5000 or set back to 4000, the next id is 5001.
        lastRequestId = Math.Max((long)(DateTime.Now - DateTime.UnixEpoch).TotalMilliseconds, lastRequestId + 1);
        return lastRequestId.ToString(CultureInfo.InvariantCulture);
    }

    private void Set(Key key, string? value) => values[(int)key] = value;
}
