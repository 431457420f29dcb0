using Rokkaku.GameServer.Rankings;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Tells a player who stays what has come up meanwhile.</summary>
internal static class IntervalRequest
{
    public static IntervalReply Answer(Call call, Nothing body) => new()
    {
        explore_count = call.Player.Explores.All.Count(row => DateText.Parse(row.end_time) <= call.Now),
        u_visit_player = new U_VisitPlayer(),
        m_banner = [.. call.World.Master.Files.Rows<M_Banner>("m_banner")
            .Where(banner => DateText.IsBetween(call.Now, banner.op_date, banner.ed_date))
            .Select(banner => Complete(banner, call))],
        score_attack_ranking_info = ScoreRanking.Settle(call),
    };

    /// <summary>The pictures lie on this server, under whatever address the client knows it.</summary>
    private static M_Banner Complete(M_Banner banner, Call call)
    {
        if (!Uri.IsWellFormedUriString(banner.banner_url, UriKind.Absolute))
            banner.banner_url = call.Headers.BaseAddress + banner.banner_url?.TrimStart('/');
        return banner;
    }
}
