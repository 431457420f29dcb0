using System.Globalization;
using System.Text;

namespace Rokkaku.Game.Client;

/// <summary>The reply to a request for a page. It isn't wrapped in JSON as others are: the whole text is the page.</summary>
public sealed class WebPageResponse : ApiResponse
{
    public string html { get; private set; } = "";

    public string? cookie { get; private set; }

    /// <summary>When the page arrived, in local time.</summary>
    public DateTime datetime { get; private set; }

    internal void ReadPage(byte[] text) =>
        (html, cookie, datetime, status_code) = (Encoding.UTF8.GetString(text), WebApiManager.Session.WebViewCookie, DateTime.Now, 200);
}

/// <summary>Requests a web page of the server, such as news or help.</summary>
public abstract class WebPageRequest(string path) : ApiRequest<WebPageResponse>
{
    public override string Path => $"webview/{path}.html";

    /// <summary>Returns the path of the page with this number. A number below 0 means the list of pages.</summary>
    protected static string PathOfPage(string folder, int id) =>
        id < 0 ? $"{folder}/list" : $"{folder}/detail/{id.ToString(CultureInfo.InvariantCulture)}";
}

public sealed class WebViewNews(int news_id) : WebPageRequest(PathOfPage("news", news_id));

public sealed class WebViewHelp(int help_id) : WebPageRequest(PathOfPage("help", help_id));

public sealed class WebViewServiceEnd() : WebPageRequest("service/serviceend");

public sealed class WebViewTwitter(TwitterLink twl) : WebPageRequest($"twitter/{twl.ToString().ToLowerInvariant()}");

public enum TwitterLink { Login, Del, Transfer }
