/*
 * Builds the table that ties each request path to an access level and a handler. Most entries name
 * a static Answer method, while those for battles and for taking challenge rewards call a factory
 * that fixes a BattleMode or ChallengeCategory when the table is built. So the path decides the
 * mode, and the handler gets it without reading it from the request body. The table ends with the
 * routes of Route.All, which are added to those written out here.
 */
using Rokkaku.Rules.Wire;
using Rokkaku.GameServer.Battles;
using Rokkaku.GameServer.Requests.Base;
using Rokkaku.GameServer.Requests.Chain;
using Rokkaku.GameServer.Requests.Challenge;
using Rokkaku.GameServer.Requests.Puzzle;
using Rokkaku.GameServer.Requests.ScoreAttack;
using Rokkaku.GameServer.Requests.Tutorial;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.GameServer.Requests;

/// <summary>All paths that the server answers.</summary>
public static class Routes
{
    /// <summary>
    /// All serves its date route under this same constant, so a change here moves the route
    /// together with all code that names the constant.
    /// </summary>
    public const string Date = "api/base/date.json";

    /// <summary>
    /// This is a property with a body, so each read builds the routes and their handlers anew; a
    /// caller that looks up paths often should keep the result. Start, result and retire of one
    /// kind of battle are separate entries that carry the same BattleMode value, and a result entry
    /// also names its reply type and the Advance method for that mode. For example, bingstart,
    /// bingresult and bingretire all pass BattleMode.Bingo.
    /// </summary>
    public static IEnumerable<Route> All =>
    [
        Route.Of<Nothing, ApiResponse>("api/base/start.json", Access.Open, StartRequest.Answer),
        Route.Of<RegistRequest, ApiResponse>("api/base/regist.json", Access.Open, RegistRequest.AnswerAsync),
        Route.Of<Nothing, AuthReply>("api/base/auth.json", Access.Open, AuthRequest.AnswerAsync),
        Route.Of<Nothing, MasterTablesReply>("api/base/master.json", Access.Open, MasterRequest.Answer),
        Route.Of<Nothing, PlayerReply>("api/base/player.json", Access.Read, PlayerRequest.Answer),
        Route.Of<Nothing, DateReply>(Date, Access.Change, DateRequest.Answer),
        Route.Of<Nothing, IntervalReply>("api/base/interval.json", Access.Change, IntervalRequest.Answer),

        Route.Of<TutorialProgressRequest, ApiResponse>("api/tutorial/progress.json", Access.Change, TutorialProgressRequest.Answer),
        Route.Of<TutorialSpotRequest, ApiResponse>("api/tutorial/spot.json", Access.Change, TutorialSpotRequest.Answer),

        Route.Of("api/puzzle/start.json", Access.Change, BattleStart.Of(BattleMode.Standard)),
        Route.Of("api/puzzle/scoreattackstart.json", Access.Change, BattleStart.Of(BattleMode.ScoreAttack)),
        Route.Of("api/puzzle/bingstart.json", Access.Change, BattleStart.Of(BattleMode.Bingo)),
        Route.Of("api/puzzle/chainstart.json", Access.Change, BattleStart.Of(BattleMode.Chain)),
        Route.Of("api/puzzle/eventchainstart.json", Access.Change, BattleStart.Of(BattleMode.EventChain)),
        Route.Of("api/puzzle/towerstart.json", Access.Change, BattleStart.Of(BattleMode.Tower)),
        Route.Of("api/puzzle/result.json", Access.Change, BattleEnd.Of<StandardResultReply>(BattleMode.Standard, StandardProgress.Advance)),
        Route.Of("api/puzzle/scoreattackresult.json", Access.Change, BattleEnd.Of<ScoreAttackResultReply>(BattleMode.ScoreAttack, ScoreAttackProgress.Advance)),
        Route.Of("api/puzzle/bingresult.json", Access.Change, BattleEnd.Of<BingoResultReply>(BattleMode.Bingo, BingoProgress.Advance)),
        Route.Of("api/puzzle/chainresult.json", Access.Change, BattleEnd.Of<ChainResultReply>(BattleMode.Chain, ChainProgress.Advance)),
        Route.Of("api/puzzle/towerresult.json", Access.Change, BattleEnd.Of<TowerResultReply>(BattleMode.Tower, TowerProgress.Advance)),
        Retire("api/puzzle/retire.json", BattleMode.Standard),
        Retire("api/puzzle/scoreattackretire.json", BattleMode.ScoreAttack),
        Retire("api/puzzle/bingretire.json", BattleMode.Bingo),
        Retire("api/puzzle/chainretire.json", BattleMode.Chain),
        Retire("api/puzzle/towerretire.json", BattleMode.Tower),
        Route.Of<UnitRankingRequest, UnitRankingReply>("api/puzzle/unitranking.json", Access.Read, UnitRankingRequest.Answer),
        Route.Of<Nothing, RankingReply>("api/scoreattack/ranking.json", Access.Read, RankingRequest.Answer),
        Route.Of<ChainSetRequest, ChainSetReply>("api/chain/set.json", Access.Change, ChainSetRequest.Answer),
        Route.Of<ChainResetRequest, ChainResetReply>("api/chain/reset.json", Access.Change, ChainResetRequest.Answer),

        Route.Of<ChallengeListRequest, ChallengeListReply>("api/challenge/list.json", Access.Read, ChallengeListRequest.Answer),
        Route.Of<ChallengeListRequest, ChallengeListReply>("api/challenge/towerlist.json", Access.Read, ChallengeListRequest.AnswerTower),
        Route.Of("api/challenge/get.json", Access.Change, ChallengeGetRequest.Of(ChallengeCategory.Permanent)),
        Route.Of("api/challenge/dailyget.json", Access.Change, ChallengeGetRequest.Of(ChallengeCategory.Daily)),
        Route.Of("api/challenge/weeklyget.json", Access.Change, ChallengeGetRequest.Of(ChallengeCategory.Weekly)),
        Route.Of("api/challenge/eventget.json", Access.Change, ChallengeGetRequest.Of(ChallengeCategory.Event)),
        .. Route.All,
    ];

    /// <summary>
    /// A retire request has no body to read, so the lambda drops its second argument and hands
    /// BattleEnd.Retire the mode captured from the table. A call to api/puzzle/towerretire.json
    /// therefore always retires with BattleMode.Tower, and another mode needs a path of its own.
    /// </summary>
    private static Route Retire(string path, BattleMode mode) =>
        Route.Of<Nothing, RetireReply>(path, Access.Change, (call, _) => BattleEnd.Retire(call, mode));
}
