/*
 * Raises a character's level cap, level, skill and rank, trades its orbs and sets the favourite.
 * Each handler starts with FindUnit, which gives it the player's row, the master data and a
 * RequestCheck. The handlers that spend something then check the request, take the price and only
 * after that change the row or give the reward.
 */
namespace Rokkaku.GameServer.Requests;

/// <summary>Answers the requests that raise characters, exchange their orbs or choose the favourite.</summary>
internal static class UnitEndpoints
{
    [Answer]
    internal static RaisedUnitResponse Answer(Call call, ApiUnitLevel request)
    {
        var (deal, characters, row, unit) = FindUnit(call, request.unit_id);
        var next = characters.Levels.GetCharacterNextMaxLevel(row.max_release_level);
        // The unit must stand at its cap, and the next cap must be higher yet within what its rank
        // allows. With a cap of 40, a next cap of 50 and a rank limit of 50, level 40 passes and
        // 39 doesn't. The price is looked up by the old cap, so the cap is raised only afterwards;
        // a missing row costs 0.
        deal.Require(
            row.unit_level >= row.max_release_level && next > row.max_release_level && next <= unit.GetHighestLevelAtRank(row.second_rank),
            "レベルの さかいめは、まだ こえられません。")
            .TakePrice(RewardTypeId.Coin, (int)(characters.Levels.GetCharacterExpDataByLevel(row.max_release_level)?.Coin ?? 0));
        row.max_release_level = next;
        return new();
    }

    [Answer]
    internal static RaisedUnitResponse Answer(Call call, ApiUnitLevelTicket request)
    {
        var (deal, _, row, _) = FindUnit(call, request.unit_id);
        deal.Require(request.use_num > 0 && row.unit_level < row.max_release_level, "いまは つかえません。")
            .TakePrice(RewardTypeId.LevelTicket, request.use_num);
        // The check for use_num > 0 must come first, since a negative number would turn into a
        // huge one when cast to ulong.
        UnitRows.AddExp(call, row, (ulong)request.use_num * (ulong)call.Server.Master.Data.GlobalSettings.LevelTicketExp);
        return new();
    }

    [Answer]
    internal static ApiUnitSkillTicket.Response Answer(Call call, ApiUnitSkillTicket request)
    {
        var (deal, characters, row, unit) = FindUnit(call, request.unit_id);
        var (settings, common, own) = (call.Server.Master.Data.GlobalSettings, request.use_num, request.use_unit_skill_ticket_num);
        // Either kind of ticket may be 0, but not both, and neither may be negative: 0 and 2 pass,
        // -1 and 3 don't.
        deal.Require(common >= 0 && own >= 0 && (common > 0 || own > 0) && !UnitRows.IsSkillFull(characters, unit, row), "いまは つかえません。")
            .TakePrice(RewardTypeId.SkillTicket, common)
            .TakePrice(RewardTypeId.UnitSkillTicket, own, request.unit_id);
        // The casts to long make the products 64 bits wide, so large ticket counts don't overflow
        // an int.
        UnitRows.AddSkillExp(characters, row, ((long)common * settings.SkillTicketExp) + ((long)own * settings.LimitedSkillTicketExp));
        return new();
    }

    [Answer]
    internal static ResponseWithRewards Answer(Call call, ApiUnitRank request)
    {
        var (deal, characters, row, unit) = FindUnit(call, request.unit_id);
        deal.Require(row.second_rank < characters.Levels.GetSecondrankMaxParam(request.unit_id), "これ以上は ひらめきません。");
        // Looks up the rank to be reached, so going from 1 to 2 takes the orbs of row 2. The same
        // row picks the reward after the rank has gone up.
        var rank = deal.RequireFound(characters.Levels.GetSecondrankType(unit.Rarity, row.second_rank + 1));
        deal.TakePrice(RewardTypeId.Orb, rank.UseOrb, request.unit_id);
        row.second_rank++;
        Rewards.Give(call, call.Server.Master.Data.RewardDatabase.GetUnitRankReward(request.unit_id, rank));
        return new();
    }

    [Answer]
    internal static ResponseWithRewards Answer(Call call, ApiUnitOrbExchange request)
    {
        var (deal, _, _, unit) = FindUnit(call, request.unit_id);
        var reward = deal.RequireFound(call.Server.Master.Data.RewardDatabase.GetReward(
            call.Server.Master.Data.GlobalSettings.GetSurplusOrbRewardId(unit.Rarity)));
        // The reward is given once for each orb, so its room is checked for the whole number
        // before the orbs are taken.
        deal.Require(request.exchange_num > 0, "その かずは 引きかえられません。")
            .RequireCanHold(reward, request.exchange_num)
            .TakePrice(RewardTypeId.Orb, request.exchange_num, request.unit_id);
        Rewards.Give(call, reward, request.exchange_num);
        return new();
    }

    [Answer]
    internal static ApiUnitFavorite.Response Answer(Call call, ApiUnitFavorite request)
    {
        // The result isn't needed, but the call refuses a unit that the player doesn't have.
        FindUnit(call, request.unit_id);
        call.Player.FavouriteUnit.unit_id = request.unit_id;
        return new() { u_unit_favorite = call.Player.FavouriteUnit };
    }

    /// <summary>
    /// The row is fetched with FindToChange because callers write to it. Both the row and the
    /// master data must exist, and callers go on with the same check, so their refusals carry
    /// UnitException too.
    /// </summary>
    private static (RequestCheck Deal, CharacterDatabase Characters, U_Unit Row, UnitInfo Unit) FindUnit(Call call, ulong unit)
    {
        var (deal, characters) = (new RequestCheck(call, WebApiStatus.UnitException), call.Server.Master.Data.CharacterDatabase);
        return (deal, characters, deal.RequireFound(call.Player.Units.FindToChange(row => row.unit_id == unit)),
            deal.RequireFound(characters.GetUnitData(unit)));
    }
}
