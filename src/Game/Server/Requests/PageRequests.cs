using System.Globalization;
using System.Text;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Game.Server;

/// <summary>A page has no envelope: whatever text came is the page.</summary>
public sealed class PageResponse : ApiResponse
{
    public string html { get; private set; } = "";

    public string? cookie { get; private set; }

    public DateTime datetime { get; private set; }

    internal void Take(byte[] text) =>
        (html, cookie, datetime, status_code) = (Encoding.UTF8.GetString(text), WebApiManager.Session.WebViewCookie, DateTime.Now, 200);
}

/// <summary>Asks for a page of the server: news, help, or the notice that the service has ended.</summary>
public abstract class WebViewPage(string path) : ApiRequest<PageResponse>
{
    public override string Path => $"webview/{path}.html";

    /// <summary>The list below 0, and a page for each number from there on.</summary>
    protected static string Numbered(string folder, int id) =>
        id < 0 ? $"{folder}/list" : $"{folder}/detail/{id.ToString(CultureInfo.InvariantCulture)}";
}

public sealed class WebViewNews(int news_id) : WebViewPage(Numbered("news", news_id));

public sealed class WebViewHelp(int help_id) : WebViewPage(Numbered("help", help_id));

public sealed class WebViewServiceEnd() : WebViewPage("service/serviceend");

public sealed class WebViewTwitter(TwitterLink twl) : WebViewPage($"twitter/{twl.ToString().ToLowerInvariant()}");

public enum TwitterLink { Login, Del, Transfer }
