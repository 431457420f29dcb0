using Rokkaku.GameServer.Players;
using Rokkaku.GameServer.Transport;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Requests.Base;

/// <summary>Begins a player's day.</summary>
internal static class DateRequest
{
    public static DateReply Answer(Call call, Nothing body)
    {
        var days = call.Player.LoginDays;
        var today = LoginDays.DayOf(call.Now);
        if (days.last_day != today)
        {
            days.last_day = today;
            days.count++;
        }

        return new DateReply { u_player = call.Player.Player, u_login = new U_Login { login_cnt = days.count } };
    }
}
