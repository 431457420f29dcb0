using Rokkaku.GameServer.Friends;
using Rokkaku.GameServer.Rankings;

namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the request that a client sends at login and on each new day, and the one that it repeats every 15 minutes.</summary>
internal static class DayEndpoints
{
    [Answer]
    internal static ApiDate.Response Answer(Call call, ApiDate request)
    {
        // A new version may have made levels of the house easier to reach, or added rooms to them. This grants the player such levels and rooms.
        MansionGrowth.AddExp(call, 0);
        var days = call.Player.LoginDays;
        var today = LoginDays.ToDayText(call.JapanNow);
        var isNewDay = days.last_day != today;
        var hasEnded = PlayMoneyShop.HasSubscriptionEndedSince(call, DateText.ParseOrDefault(days.last_day, call.JapanNow));
        if (isNewDay)
        {
            UnitRows.ReplaceWrongRankSticker(call);
            LoginBonuses.StartComebackBonuses(call, days.last_day);
            days.last_day = today;
            days.count++;
            new Challenges(call).AddProgress(ChallengeTypeId.LoginCount, 1);
            BotPlayer.GiveDailyLikes(call);
            BotPlayer.EnterContests(call);
        }

        var extras = PlayMoneyShop.GetSubscriptionLimitIncreases(call);
        return new()
        {
            like = Likes.AddNewLikes(call),
            u_approach_count = [.. TalkAndGiftEndpoints.GetTodaysGiftRows(call).All],
            add_approach_count = extras.Gifts,
            add_explore_count_num = extras.Expeditions,
            passport_update_flag = hasEnded,
            u_login = new U_Login { login_cnt = days.count },
            m_login_bonus = LoginBonuses.PayAndListBonuses(call, isNewDay),
        };
    }

    [Answer]
    internal static ApiInterval.Response Answer(Call call, ApiInterval request)
    {
        EndTimeCorrection.CorrectExpeditionsAndParty(call);
        ResidentVisits.StartVisits(call);
        return new()
        {
            explore_count = ExploreEndpoints.CountReturnedExpeditions(call),
            photo_ed_date = VisitAndPhotoEndpoints.FindOpenPhotoCampaigns(call).Select(photo => photo.ed_date).Max() ?? "2000-01-01 00:00:00",
            u_visit_player = VisitingPlayers.GetOrPickVisitor(call),
            m_banner = [.. call.Server.Master.Files.Rows<M_Banner>("m_banner")
                .Where(banner => DateText.IsBetween(call.JapanNow, banner.op_date, banner.ed_date))
                .Select(banner => CompleteBannerAddress(banner, call))],
            score_attack_ranking_info = ScoreRanking.PayEndedContests(call),
            force_news_ids = [.. call.Server.Master.ServerSettings.force_news.Select(static news => new ForceNewsIds(news))],
        };
    }

    /// <summary>Completes the address of a banner on this server, with the host name under which the client knows the server.</summary>
    private static M_Banner CompleteBannerAddress(M_Banner banner, Call call)
    {
        if (!Uri.IsWellFormedUriString(banner.banner_url, UriKind.Absolute))
            banner.banner_url = call.Headers.BaseAddress + banner.banner_url?.TrimStart('/');
        return banner;
    }
}
