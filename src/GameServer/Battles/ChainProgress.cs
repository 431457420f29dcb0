using Rokkaku.Rules.Battle;

namespace Rokkaku.GameServer.Battles;

/// <summary>
/// The progress in chain battles, where victories add links. In a normal chain, a unit that has won a link as leader or partner can't be either
/// again until the player resets the chain. In an event chain, only the number of victories counts.
/// </summary>
internal static class ChainProgress
{
    public static bool CanPairFight(PlayerRows rows, StoryCardInfo card, ulong leader, ulong sub)
    {
        var clears = rows.ChainClears.All.Where(row => row.chain_card_id == card.Id).ToArray();
        return clears.Length < card.BattleCount && !clears.Any(row => row.leader_unit_id == leader || row.leader_unit_id == sub
            || row.sub_unit_id == leader || row.sub_unit_id == sub);
    }

    public static void RecordBattle(FinishedBattle battle, ApiPuzzleResultChain.Response reply)
    {
        if (!battle.ResultRequest.IsVictory) return;
        var card = battle.Card;
        var best = battle.Player.ChainCards.FindToChange(row => row.chain_card_id == card.Id, () => new U_ChainCard { chain_card_id = card.Id });
        var count = battle.Battle.mode == BattleMode.EventChain ? Math.Min(best.max_chain_clear_count + 1, card.BattleCount) : AddClear(battle);
        if (count <= best.max_chain_clear_count) return;
        MissionUpdater.GiveRewards(battle, card.reward
            .Where(tier => best.max_chain_clear_count < tier.WinCount && tier.WinCount <= count).Select(tier => tier.RewardId));
        best.max_chain_clear_count = count;
    }

    private static int AddClear(FinishedBattle battle)
    {
        var count = battle.Player.ChainClears.All.Count(row => row.chain_card_id == battle.Card.Id) + 1;
        var (leader, sub) = (battle.GetUnitRowOrEmpty(battle.LeaderUnitId), battle.GetUnitRowOrEmpty(battle.SubUnitId));
        battle.Player.ChainClears.Add(new U_ChainCardClear
        {
            chain_card_id = battle.Card.Id,
            chain_count = count,
            leader_unit_id = leader.unit_id,
            leader_unit_level = leader.unit_level,
            leader_skill_level = leader.skill_level,
            sub_unit_id = sub.unit_id,
            sub_unit_level = sub.unit_level,
            sub_skill_level = sub.skill_level,
        });
        return count;
    }
}
