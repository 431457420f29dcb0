using Rokkaku.GameServer.Requests;

namespace Rokkaku.GameServer.Economy;

/// <summary>
/// The clock of a player's own computer may have been ahead, and what was begun then seems to end long after its time. Nobody waits longer
/// than a thing takes.
/// </summary>
internal static class ClockSkew
{
    public static DateTime EndOf(DateTime told, TimeSpan length, DateTime now) => told > now + length ? now + length : told;

    /// <summary>Writes down when things really end, so that they do.</summary>
    public static void PutRight(Call call)
    {
        foreach (var away in call.Player.Explores.All.Where(away => ExploreAnswers.EndOf(call, away) < DateText.Parse(away.end_time)).ToArray())
            call.Player.Explores.Edit(row => row == away)!.end_time = DateText.Write(ExploreAnswers.EndOf(call, away));
        if (Counters.IsPartyOpen(call)) call.Player.Party.ed_date = DateText.Write(Counters.EndOfParty(call));
    }
}
