/*
 * Checks WebRequest against a small HTTP server that runs inside the test. The constructor starts
 * the listener and leaves Serve waiting for calls, Answer picks the reply by the page's name, and
 * Dispose closes the listener, which also ends Serve. Await sends a request from a routine and
 * steps the world until it is over. Most replies repeat the method, page, two headers and body
 * that arrived, so a test can read what was really sent.
 */
using System.Net;
using System.Text;
using WebRequest = Rokkaku.Platform.Web.WebRequest;

namespace Rokkaku.Platform.Tests.Web;

public sealed class WebRequestTests : IDisposable
{
    /// <summary>
    /// The first port depends on the process, so that test runs side by side seldom try the same
    /// ones. It lies between 20000 and 39999: process 45000 starts at 25000.
    /// </summary>
    private static int nextPort = 20000 + Environment.ProcessId % 20000;

    private readonly World world = World.Current = new World(1);
    private readonly HttpListener server;
    private readonly string address;

    public WebRequestTests()
    {
        while (true)
        {
            // Each test has its own port: a connection that is still open from an earlier test would only get "Not Found" from this server.
            address = $"http://127.0.0.1:{nextPort++}/";
            // A listener that couldn't start can't be used again.
            server = new HttpListener { Prefixes = { address } };
            try
            {
                server.Start();
                break;
            }
            catch (HttpListenerException)
            {
                // Another program uses this port, so the next one is tried.
            }
        }
        // Not awaited, as it goes on for as long as the server listens.
        _ = Serve();
    }

    [Fact]
    public void ItSendsItsOwnHeadersAndGivesTheReplyAsItIs()
    {
        // A request with a body is sent as POST, one without as GET.
        using var post = new WebRequest(address + "echo", Encoding.UTF8.GetBytes("からだ"));
        post.SetHeader("X-Request-Id", "7");
        post.SetHeader("Cookie", "ssid=own");
        Await(post);
        Assert.Equal((200, false, "POST /echo 7 ssid=own からだ"), (post.Status, post.HasFailed, post.ReplyText));
        // The server sends two cookie headers, which come back joined by a comma, and the case of
        // the name doesn't matter.
        Assert.Equal("ssid=1, webview_ssid=2", post.GetReplyHeader("set-cookie"));
        Assert.Equal((null, "gzip"), (post.Error, post.GetReplyHeader("Content-Encoding")));
        using var get = new WebRequest(address + "echo");
        Await(get);
        // The cookies of the first reply must not be sent back.
        Assert.Equal("GET /echo   ", get.ReplyText);
    }

    [Fact]
    public void ARedirectNeverTakesTheCallersHeadersAlong()
    {
        using WebRequest open = new(address + "move"), secret = new(address + "move");
        secret.SetHeader("Cookie", "ssid=own");
        Await(open);
        Await(secret);
        Assert.Equal(("GET /echo   ", false), (open.ReplyText, open.HasFailed));
        // A request with headers of its own stops at the redirect and reports the 302 as a
        // failure, while the plain one is led on to /echo.
        Assert.Equal((302, true), (secret.Status, secret.HasFailed));
    }

    [Fact]
    public void FailuresAreToldApart()
    {
        using WebRequest refused = new(address + "refuse"), late = new(address + "wait") { Timeout = 0.2f },
            nobody = new("http://127.0.0.1:1/"), lost = new("file:///nowhere/at/all"), strange = new("ftp://127.0.0.1/");
        foreach (var request in (WebRequest[])[refused, late, nobody, lost, strange]) Await(request);
        // A server that answers with 503 gives a status but no error text. When no answer comes at
        // all, it is the other way round.
        Assert.Equal((503, null, true), (refused.Status, refused.Error, refused.HasFailed));
        Assert.All((WebRequest[])[late, nobody, lost, strange], request => Assert.True(request is { Status: 0, Error.Length: > 0, HasFailed: true }));
    }

    /// <summary>A connection can break off without a word, for example while the computer sleeps.</summary>
    [Theory]
    [InlineData("drip", 4, 200)]
    [InlineData("stall", 0.5f, 0)]
    public void ALongDownloadOnlyFailsWhenNothingMoreComes(string page, float timeout, int status)
    {
        // With a timeout per part, each part starts the time anew: the drip takes 15 * 0.3 = 4.5
        // seconds in all, more than its 4, but no pause comes near that. The stall pauses for 3
        // seconds against 0.5 and fails with status 0, though its first bytes have come.
        using var request = new WebRequest(address + page) { Timeout = timeout, IsTimeoutPerPart = true };
        Await(request);
        Assert.Equal((status, status == 0), (request.Status, request.HasFailed));
    }

    [Fact]
    public void FilesAreFetchedLikePages()
    {
        var file = Path.GetTempFileName();
        File.WriteAllText(file, "なかみ");
        using var request = new WebRequest(new Uri(file).AbsoluteUri);
        Await(request);
        File.Delete(file);
        // A file has no HTTP status, so a successful read counts as 200.
        Assert.Equal(("なかみ", 200, 1f), (request.ReplyText, request.Status, request.Progress));
    }

    public void Dispose() => server.Close();

    /// <summary>Sends a request in a routine, as the game does.</summary>
    private void Await(WebRequest request)
    {
        var isOver = false;
        IEnumerator<Wait?> Flow()
        {
            yield return request.Send();
            isOver = true;
        }
        new Node("Caller").Add<Caller>().StartRoutine(Flow());
        // The reply needs real time, not only the world's, so each step is followed by a short
        // sleep. The 2000 rounds give at least ten seconds before the test fails, enough for the
        // slow download.
        for (var i = 0; i < 2000 && !isOver; i++)
        {
            world.Step(0.01f);
            Thread.Sleep(5);
        }
        Assert.True(isOver);
    }

    private async Task Serve()
    {
        while (server.IsListening)
        {
            HttpListenerContext call;
            try
            {
                // Closing the server makes this wait fail, which is the normal way out of the
                // loop.
                call = await server.GetContextAsync();
            }
            catch (Exception closed) when (closed is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            // Not awaited, so that a slow page holds up no other call.
            _ = Answer(call);
        }
    }

    private static async Task Answer(HttpListenerContext call)
    {
        var (request, reply) = (call.Request, call.Response);
        if (request.RawUrl == "/wait") await Task.Delay(3000);
        if (request.RawUrl is "/drip" or "/stall")
        {
            await SendInParts(reply, request.RawUrl == "/drip" ? 300 : 3000);
            return;
        }
        if (request.RawUrl == "/refuse") reply.StatusCode = 503;
        if (request.RawUrl == "/move") reply.Redirect("/echo");
        using var body = new StreamReader(request.InputStream);
        // The request must not unpack a reply by itself.
        reply.Headers["Content-Encoding"] = "gzip";
        reply.Headers.Add("Set-Cookie", "ssid=1");
        reply.Headers.Add("Set-Cookie", "webview_ssid=2");
        var text =
            $"{request.HttpMethod} {request.RawUrl} {request.Headers["X-Request-Id"]} {request.Headers["Cookie"]} {await body.ReadToEndAsync()}";
        reply.Close(Encoding.UTF8.GetBytes(text), false);
    }

    private static async Task SendInParts(HttpListenerResponse reply, int pauseMilliseconds)
    {
        for (var part = 0; part < 15; part++)
        {
            await reply.OutputStream.WriteAsync(new byte[10]);
            // Without the flush, the small parts could be held back and sent together, and the
            // pauses would not reach the request.
            await reply.OutputStream.FlushAsync();
            await Task.Delay(pauseMilliseconds);
        }
        reply.Close();
    }

    /// <summary>
    /// Routines are started on a component, so this one exists only to carry them.
    /// </summary>
    private sealed class Caller : Component;
}
