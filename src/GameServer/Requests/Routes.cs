using Rokkaku.GameServer.Requests.Base;
using Rokkaku.GameServer.Transport;

namespace Rokkaku.GameServer.Requests;

/// <summary>All paths that the server answers.</summary>
public static class Routes
{
    public const string Date = "api/base/date.json";

    public static IEnumerable<Route> All =>
    [
        Route.Of<Nothing, Envelope>("api/base/start.json", Access.Open, StartRequest.Answer),
        Route.Of<RegistRequest, Envelope>("api/base/regist.json", Access.Open, RegistRequest.AnswerAsync),
        Route.Of<Nothing, AuthReply>("api/base/auth.json", Access.Open, AuthRequest.AnswerAsync),
        Route.Of<Nothing, PlayerReply>("api/base/player.json", Access.Read, PlayerRequest.Answer),
        Route.Of<Nothing, DateReply>(Date, Access.Change, DateRequest.Answer),
    ];
}
