namespace Rokkaku.GameServer.Economy;

/// <summary>Values that many replies contain, such as the number of waiting presents. <c>ReplyFiller</c> fills them in.</summary>
internal sealed class CommonReplyValues
{
    private static readonly DateTime NoPartyDate = new(2000, 1, 1);

    public string box_hash = "";
    public int box_count;
    public int challenge_count;
    public int goods_promotion_reward_count;

    public int this_month_charge;

    /// <summary>The experience that the house has gained with this request.</summary>
    public int mansion_exp;
    public ChallengeCountInfo? daily_challenge_info;
    public ChallengeCountInfo? weekly_challenge_info;
    public ChallengeCountInfo? event_challenge_info;
    public PartyInfo? party_info;

    public static CommonReplyValues CollectValues(Call call)
    {
        var all = call.Player.Presents.All;
        var challenges = new Challenges(call);
        return new CommonReplyValues
        {
            // The client takes any change of this hash as a sign of new presents. Expired presents count, too, so that the hash stays the same
            // when one expires.
            box_hash = $"{all.Count}-{all.Select(present => present.box_no).DefaultIfEmpty().Max()}-{all.Sum(present => (long)present.num)}",
            box_count = Presents.GetAllWaiting(call).Count(),
            challenge_count = challenges.CountUntakenRewards(),
            daily_challenge_info = challenges.CountTotalAndCleared(ChallengeCategory.Daily),
            weekly_challenge_info = challenges.CountTotalAndCleared(ChallengeCategory.Weekly),
            event_challenge_info = challenges.CountTotalAndCleared(ChallengeCategory.Event),
            party_info = CreatePartyInfo(call),
            mansion_exp = call.GainedMansionExp,
            this_month_charge = PlayMoneyShop.SpentThisMonth(call),
        };
    }

    public static bool IsPartyOpen(Call call) => call.Player.Party.EndTime > call.JapanNow;

    public static DateTime GetPartyEndTime(Call call)
    {
        var settings = call.Server.Master.Data.GlobalSettings;
        return EndTimeCorrection.LimitEnd(
            call.Player.Party.EndTime, TimeSpan.FromMinutes(settings.PartyAddTime + (settings.PartyStockTime * 60)), call.JapanNow);
    }

    private static PartyInfo CreatePartyInfo(Call call) => new()
    {
        ed_date = DateText.FormatDate(IsPartyOpen(call) ? GetPartyEndTime(call) : NoPartyDate),
        invite_stock = call.Player.Party.invite_stock,
    };
}
