/*
 * Compares the stored login day with today, so that only the first call of a day raises the login
 * count and the login challenge. LoginBonuses.Visit runs on later calls too and is told which case
 * it is.
 */
using Rokkaku.GameServer.Economy;
using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Begins a player's day.</summary>
internal static class DateRequest
{
    public static DateReply Answer(Call call, Nothing body)
    {
        var days = call.Player.LoginDays;
        var today = LoginDays.DayOf(call.Now);
        // Must be worked out before last_day is overwritten, because the bonuses below need it
        // too.
        var isNewDay = days.last_day != today;
        if (isNewDay)
        {
            days.last_day = today;
            days.count++;
            new Challenges(call).Count(ChallengeTypeId.LoginCount, 1);
        }

        return new DateReply
        {
            u_login = new U_Login { login_cnt = days.count },
            m_login_bonus = LoginBonuses.Visit(call, isNewDay),
        };
    }
}
