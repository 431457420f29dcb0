using System.Globalization;
using System.Text;

namespace Rokkaku.Game.Server;

/// <summary>Pages of the server: news, help, and the notice that the service has ended.</summary>
public sealed partial class WebApiManager
{
    public enum TwitterLink { Login, Del, Transfer }

    public static WebViewNews StartWebViewNews(int news_id)
    {
        var request = Request<WebViewNews>();
        request.Id = news_id;
        request.Post();
        return request;
    }

    public static WebViewHelp StartWebViewHelp(int help_id)
    {
        var request = Request<WebViewHelp>();
        request.Id = help_id;
        request.Post();
        return request;
    }

    public static WebViewServiceEnd StartWebViewServiceEnd() => Send<WebViewServiceEnd>();

    public static WebViewTwitter StartWebViewTwitter(TwitterLink twl)
    {
        var request = Request<WebViewTwitter>();
        request.Link = twl;
        request.Post();
        return request;
    }

    /// <summary>A page has no envelope: whatever text came is the page.</summary>
    public sealed class PageResponse : ResponseBase
    {
        public string html { get; private set; } = "";

        public string? cookie { get; private set; }

        public DateTime datetime { get; private set; }

        internal override bool HasEnvelope => false;

        internal override void Read(byte[] json)
        {
            (html, cookie, datetime, status_code) = (Encoding.UTF8.GetString(json), WebViewCookie, DateTime.Now, 200);
        }
    }

    public abstract class WebViewPage : ApiBase<PageResponse>
    {
        /// <summary>
        /// The header fields for a view that loads further pages by itself, name and value in turn. They hold the install id, the only
        /// secret of a login: they are for pages of the game server alone.
        /// </summary>
        public string[] GetHeaderFields()
        {
            var header = Instance.requestHeader;
            return [.. Enumerable.Range((int)RequestHeader.Key.X_Platform, 12).Cast<RequestHeader.Key>()
                .SelectMany(key => (string[])[RequestHeader.GetHeaderKey(key), header.GetHeaderValue(key)])];
        }
    }

    /// <summary>A list, and a page for each number from 0 on.</summary>
    public abstract class NumberedPage(string folder) : WebViewPage
    {
        internal int Id { get; set; }

        public override void Post() =>
            Post(Id < 0 ? $"webview/{folder}/list.html" : $"webview/{folder}/detail/{Id.ToString(CultureInfo.InvariantCulture)}.html");
    }

    public sealed class WebViewNews() : NumberedPage("news");

    public sealed class WebViewHelp() : NumberedPage("help");

    public sealed class WebViewServiceEnd : WebViewPage
    {
        public override void Post() => Post("webview/service/serviceend.html");
    }

    public sealed class WebViewTwitter : WebViewPage
    {
        private static readonly string[] urls = ["webview/twitter/login.html", "webview/twitter/del.html", "webview/twitter/transfer.html"];

        internal TwitterLink Link { get; set; }

        public override void Post() => Post(urls[(int)Link]);
    }
}
