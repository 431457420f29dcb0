/*
 * Feeds the server's regular reports into the session. Most values replace the old ones, while
 * likes add up and ranking results join a queue. The renewal reminder lives in the preferences and
 * in a session copy: ApiDate can raise it but not clear it, and buying a subscription clears both.
 */
using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.Game.Client;

/// <summary>Handles the replies to ServerPoller's requests, and to ApiProductPurchase, whose reply has some of the same numbers.</summary>
internal static class PollRequestHooks
{
    private static Session Session => WebApiManager.Session;

    [OnReply]
    internal static void ApplyReply(ApiDate request, ApiDate.Response reply)
    {
        Session.LoginDaysCount = reply.u_login?.login_cnt ?? Session.LoginDaysCount;
        // Replaces the bonus table, subscriptions included, and forgets the new subscriptions, so
        // GetPaidRewardCount uses the server's counts again.
        Session.Bonuses.LoadLoginBonus(reply.m_login_bonus, true, false);
        // Adds up the likes, as the server reports each one only once, and the game may not have shown the earlier ones yet.
        Session.LikeCount += reply.like;
        (Session.AddApproachCount, Session.AddExploreCountNum, Session.SpentThisMonth) =
            (reply.add_approach_count, reply.add_explore_count_num, reply.this_month_charge);
        if (reply.passport_update_flag) LoginBonuses.SavePassportUpdateFlag();
        // Read back from the preferences, so a reminder from an earlier run still counts when this
        // reply has none.
        Session.PassportUpdateFlag = LoginBonuses.LoadPassportUpdateFlag();
        if (reply.u_approach_count is { } counts) Session.UpdateTodaysGifts(counts, true);
    }

    [OnReply]
    internal static void ApplyReply(ApiProductPurchase request, ApiProductPurchase.Response reply)
    {
        (Session.AddApproachCount, Session.AddExploreCountNum, Session.SpentThisMonth) =
            (reply.add_approach_count, reply.add_explore_count_num, reply.this_month_charge);
        // The numbers above apply to each purchase. The rest is only for products with a
        // login_bonus_id above 0, which serves as the subscription's id.
        if (ResourceManager.ProductDatabase.GetProduct(request.product_id) is not { login_bonus_id: > 0 and var subscription }) return;
        Session.Bonuses.StartSubscription(subscription);
        Session.PassportUpdateFlag = false;
    }

    [OnReply]
    internal static void ApplyReply(ApiInterval request, ApiInterval.Response reply)
    {
        var closed = new DateTime(2000, 1, 1);
        // If ParseOrDefault falls back to closed, the limit becomes MinValue, which the next line
        // takes as no open campaign.
        Session.PhotoLimitDate = DateText.ParseOrDefault(reply.photo_ed_date, closed) is var limit && limit == closed ? DateTime.MinValue : limit;
        Session.IsPhotoOpen = Session.PhotoLimitDate != DateTime.MinValue;
        Session.GuestPlayer = reply.u_visit_player;
        // Type 1 goes to both lists, type 2 only to the home and type 3 only to the shop. A null
        // m_banner empties both.
        Session.HomeBanners = [.. (reply.m_banner ?? []).Where(b => b.banner_type is 1 or 2)];
        Session.ShopBanners = [.. (reply.m_banner ?? []).Where(b => b.banner_type is 1 or 3)];
        foreach (var result in reply.score_attack_ranking_info ?? []) Session.RankingResults.Enqueue(result);
        Session.ForceNewsIdTable = reply.force_news_ids;
    }
}
