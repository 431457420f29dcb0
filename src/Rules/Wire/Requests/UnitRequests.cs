namespace Rokkaku.Rules.Wire.Requests;

/// <summary>A request that raises a character.</summary>
public abstract class UnitRequest<TResponse> : ApiRequest<TResponse>
    where TResponse : ApiResponse, new()
{
    public ulong unit_id;
}

/// <summary>The raised character, and what is left of what was paid.</summary>
public class UnitResponse : ChallengeResponse
{
    public U_Player? u_player;
    public U_Unit[]? u_unit;
}

/// <summary>Opens the next levels of a character that stands at its last one.</summary>
[ApiPath("api/unit/level.json")]
public sealed class ApiUnitLevel : UnitRequest<UnitResponse>;

[ApiPath("api/unit/levelticket.json")]
public sealed class ApiUnitLevelTicket : UnitRequest<UnitResponse>
{
    public int use_num;
}

/// <summary>Spends tickets for everybody, and those that are for this character alone.</summary>
[ApiPath("api/unit/skillticket.json")]
public sealed class ApiUnitSkillTicket : UnitRequest<ApiUnitSkillTicket.Response>
{
    public int use_num, use_unit_skill_ticket_num;

    public sealed class Response : UnitResponse
    {
        public U_UnitSkillTicket[]? u_unit_skill_ticket;
    }
}

/// <summary>Raises a character's second rank.</summary>
[ApiPath("api/unit/rank.json")]
public sealed class ApiUnitRank : UnitRequest<RewardResponse>;

/// <summary>Gives orbs away for something else.</summary>
[ApiPath("api/unit/orbexchange.json")]
public sealed class ApiUnitOrbExchange : UnitRequest<RewardResponse>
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
