using System.Net;

namespace Rokkaku.Platform.Web;

/// <summary>The system's proxy, but bypassed for addresses such as "localhost", which would lead the proxy to its own computer.</summary>
internal sealed class LoopbackBypassProxy(IWebProxy usual) : IWebProxy
{
    public ICredentials? Credentials { get => usual.Credentials; set => usual.Credentials = value; }

    public Uri? GetProxy(Uri destination) => usual.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || usual.IsBypassed(host);
}
