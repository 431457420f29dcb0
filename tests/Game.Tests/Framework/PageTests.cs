/*
 * Checks the parts behind the web pages and downloads as plain functions, with no world: the
 * parser that turns HTML into blocks, the two link parsers of WebView, and the progress over
 * several bundles.
 */
using Rokkaku.Game.Framework.Pages;
using Rokkaku.Game.Framework.Ui;
using Rokkaku.Game.Title;

namespace Rokkaku.Game.Tests.Framework;

public class PageTests
{
    [Fact]
    public void APageBecomesPieces()
    {
        // Links become rich text in the colour of links. An item with a picture also carries the
        // picture and its link as separate values, and the script leaves no block.
        var blocks = HtmlPageParser.Parse("""
            <h1>おしらせ</h1><p>きょうは<br>はれ。 <a href="detail/1.html">つづき</a></p>
            <ul><li><b>一つ</b>め</li><li><img src="b.png"> <a href="2.html">二つめ</a></li></ul><img src="../pictures/a.png"><hr><script>no()</script>
            """);
        Assert.Equal(
            [
                new(HtmlBlockKind.Title, "おしらせ"),
                new(HtmlBlockKind.Text, "きょうは\nはれ。 <link=detail/1.html><color=#37618F>つづき</color></link>"),
                new(HtmlBlockKind.Item, "<b>一つ</b>め"),
                new(HtmlBlockKind.Item, "<link=2.html><color=#37618F>二つめ</color></link>", "b.png", "2.html"),
                new(HtmlBlockKind.Picture, "../pictures/a.png"),
                new HtmlBlock(HtmlBlockKind.Line, ""),
            ],
            blocks);
    }

    /// <summary>
    /// The scheme may have lost its colon, which is put back; later double slashes stay as they
    /// are. Other schemes give null.
    /// </summary>
    [Theory]
    [InlineData("ext://https//example.com/a//b", "https://example.com/a//b")]
    [InlineData("ext://https://example.com", "https://example.com")]
    [InlineData("ext://file///etc/passwd", null)]
    public void OnlyWebAddressesLeadOutside(string link, string? address) => Assert.Equal(address, WebView.ParseExternalLink(link));

    /// <summary>
    /// The query is cut off before the name is checked, so dots and slashes in it do no harm to a
    /// valid number.
    /// </summary>
    [Theory]
    [InlineData("help://12.html", "webview/help/detail/12.html")]
    [InlineData("help://../../api.html", null)]
    [InlineData("help://12.html?t=../x", "webview/help/detail/12.html")]
    public void HelpLinksAreNumbers(string link, string? page) => Assert.Equal(page, WebView.ParseHelpLink(link));

    /// <summary>
    /// The sizes add up to 500. Half of the second bundle gives (100 + 150) / 500 = 0.5, and the
    /// empty third one adds nothing. If all are empty, the result is NaN, which callers have to
    /// expect.
    /// </summary>
    [Fact]
    public void BundlesCountByTheirSize()
    {
        var progress = new DownloadProgressCalculator([100, 300, 0, 100]);
        Assert.Equal(0.1f, progress.ComputeOverallProgress(0, 0.5f), 0.0001f);
        Assert.Equal(0.5f, progress.ComputeOverallProgress(1, 0.5f), 0.0001f);
        Assert.Equal(0.9f, progress.ComputeOverallProgress(3, 0.5f), 0.0001f);
        Assert.True(float.IsNaN(new DownloadProgressCalculator([0, 0]).ComputeOverallProgress(1, 1)));
    }
}
