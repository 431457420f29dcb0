using Rokkaku.GameServer.Requests;

namespace Rokkaku.GameServer.Economy;

/// <summary>
/// Corrects end times that were stored while the clock was ahead, as can happen on a player's own computer. For example, a three-hour expedition
/// then has at most three hours left.
/// </summary>
internal static class EndTimeCorrection
{
    public static DateTime LimitEnd(DateTime told, TimeSpan length, DateTime now) => told > now + length ? now + length : told;

    /// <summary>Stores the corrected end times of expeditions and of the party.</summary>
    public static void CorrectExpeditionsAndParty(Call call)
    {
        foreach (var away in call.Player.Explores.All
            .Where(away => ExploreEndpoints.EndOf(call, away) < DateText.ParseOrDefault(away.end_time)).ToArray())
            call.Player.Explores.FindToChange(row => row == away)!.end_time = DateText.FormatDate(ExploreEndpoints.EndOf(call, away));
        if (CommonReplyValues.IsPartyOpen(call)) call.Player.Party.ed_date = DateText.FormatDate(CommonReplyValues.GetPartyEndTime(call));
    }
}
