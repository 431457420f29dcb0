using Rokkaku.Rules.Wire;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Tells a client that has just started that it may go on.</summary>
internal static class StartRequest
{
    public static ApiResponse Answer(Call call, Nothing body) => new();
}
