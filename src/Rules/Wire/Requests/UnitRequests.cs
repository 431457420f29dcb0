namespace Rokkaku.Rules.Wire.Requests;

/// <summary>A request about one of the player's units.</summary>
public abstract class UnitRequest<TResponse> : ApiRequest<TResponse>
    where TResponse : ApiResponse, new()
{
    public ulong unit_id;
}

/// <summary>The reply after a unit was raised: the unit, and what the player has left after paying.</summary>
public class RaisedUnitResponse : ResponseWithChallengeCounts
{
    public U_Player? u_player;
    public U_Unit[]? u_unit;
}

/// <summary>Raises the level cap of a unit that has reached it.</summary>
[ApiPath("api/unit/level.json")]
public sealed class ApiUnitLevel : UnitRequest<RaisedUnitResponse>;

[ApiPath("api/unit/levelticket.json")]
public sealed class ApiUnitLevelTicket : UnitRequest<RaisedUnitResponse>
{
    public int use_num;
}

/// <summary>Turns skill tickets into experience for a unit's skill: common tickets, and those that only this unit can use.</summary>
[ApiPath("api/unit/skillticket.json")]
public sealed class ApiUnitSkillTicket : UnitRequest<ApiUnitSkillTicket.Response>
{
    public int use_num, use_unit_skill_ticket_num;

    public sealed class Response : RaisedUnitResponse
    {
        public U_UnitSkillTicket[]? u_unit_skill_ticket;
    }
}

/// <summary>Raises the rank of a unit, which costs some of its orbs.</summary>
[ApiPath("api/unit/rank.json")]
public sealed class ApiUnitRank : UnitRequest<ResponseWithRewards>;

/// <summary>Trades in a unit's orbs for rewards, one for each orb.</summary>
[ApiPath("api/unit/orbexchange.json")]
public sealed class ApiUnitOrbExchange : UnitRequest<ResponseWithRewards>
{
    public int exchange_num;
}

[ApiPath("api/unit/favorite.json")]
public sealed class ApiUnitFavorite : UnitRequest<ApiUnitFavorite.Response>
{
    public sealed class Response : ApiResponse
    {
        public U_UnitFavorite? u_unit_favorite;
    }
}
