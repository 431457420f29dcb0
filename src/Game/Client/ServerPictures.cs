using Rokkaku.Platform.Drawing;
using Rokkaku.Platform.Web;
using SkiaSharp;

namespace Rokkaku.Game.Client;

/// <summary>Downloads pictures by their address, and keeps them until <see cref="ReleaseAll"/>.</summary>
public static class ServerPictures
{
    private const int MaxTries = 3;
    private const float RetryDelay = 1.5f;
    private const int MaxSidePixels = 8192;

    private static Dictionary<string, Sprite> PicturesByAddress =>
        World.Current.GetOrCreateService(static _ => new Dictionary<string, Sprite>());

    /// <param name="address">A path on the game server, or a whole address.</param>
    /// <param name="done">Called with the picture, or with null if none could be loaded.</param>
    public static IEnumerator<Wait?> CoFetch(string? address, Action<Sprite?> done)
    {
        if (string.IsNullOrEmpty(address))
        {
            done(null);
            yield break;
        }
        var url = WebApiManager.IsWebAddress(address) ? address : WebApiManager.BaseURL + address;
        for (var i = 0; i < MaxTries && !PicturesByAddress.ContainsKey(url); i++)
        {
            if (i > 0) yield return Wait.Seconds(RetryDelay * i);
            using var request = new WebRequest(url) { Timeout = ApiTransport.WEBREQUEST_TIMEOUT_SECONDS }.Send();
            yield return request;
            if (!request.HasFailed && DecodePicture(url, request.ReplyBody) is { } sprite) PicturesByAddress[url] = sprite;
        }
        done(PicturesByAddress.GetValueOrDefault(url));
    }

    /// <summary>
    /// Drops all pictures, as the server may have new ones at the same addresses. Call it only while none of the old ones is on the screen.
    /// </summary>
    public static void ReleaseAll()
    {
        foreach (var picture in PicturesByAddress.Values) picture.Release();
        PicturesByAddress.Clear();
    }

    /// <summary>Returns the picture, or null if the data is no picture or one that is too large for some graphics cards.</summary>
    internal static Sprite? DecodePicture(string name, byte[] png)
    {
        if (SKBitmap.DecodeBounds(png) is { Width: > 0 and <= MaxSidePixels, Height: <= MaxSidePixels } size)
            return new Sprite(name, size.Width, size.Height, () => SKBitmap.Decode(png));
        World.Current.Log($"{name}: This is no picture.");
        return null;
    }
}
