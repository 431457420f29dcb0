using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Tells a client that has just started that it may go on.</summary>
internal static class StartRequest
{
    public static Envelope Answer(Call call, Nothing body) => new();
}
