namespace Rokkaku.GameServer.Battles;

/// <summary>
/// The progress in towers, which are climbed floor by floor. A tower with a LoopLimit can be climbed that many times, against ever stronger enemies.
/// </summary>
internal static class TowerProgress
{
    /// <summary>
    /// Whether a pair can fight in a tower. It must be the pair of the chosen tower deck, and this deck must not have beaten a floor since the player
    /// began or restarted the climb. If no tower deck is chosen, any pair can fight, but the game has the player choose one first.
    /// </summary>
    public static bool CanPairFight(PlayerRows rows, StoryCardInfo card, int loop, ulong leader, ulong sub)
    {
        var id = rows.TowerDeckSelection.deck_id;
        return rows.TowerDecks.Find(row => row.deck_id == id) is not { leader_unit_id: not 0 } deck
            || ((deck.leader_unit_id, deck.sub_unit_id) == (leader, sub)
                && rows.TowerClearUnits.Find(row => row.deck_id == id && row.tower_card_id == card.Id && row.loop_count == loop) is null);
    }

    public static void RecordBattle(FinishedBattle battle, ApiPuzzleResultTower.Response reply)
    {
        var row = GetOrAddFloorRow(battle);
        // A tower's missions stop paying after LoopLimit climbs. The client offers no further climbs, but the server would accept them.
        // A tower with LoopLimit 0 can be climbed only once, and pays then.
        var pays = battle.Card.LoopLimit < 1 || battle.Battle.loop_count <= battle.Card.LoopLimit;
        (row.progress, row.mission_clear_flag) = MissionUpdater.CalculateProgressAndPay(
            battle, row.tower_card_mission_id, row.progress, row.mission_clear_flag, pays);
        row.clear_flag |= battle.ResultRequest.IsVictory;
        reply.u_tower_card = [row];
        if (battle.ResultRequest.IsVictory) Climb(battle);
    }

    private static U_TowerCard GetOrAddFloorRow(FinishedBattle battle)
    {
        var row = battle.Player.TowerCards.FindToChange(
            row => row.tower_card_id == battle.Card.Id && row.tower_card_mission_id == battle.CardStep.MissionId,
            () => new U_TowerCard { tower_card_id = battle.Card.Id, tower_card_mission_id = battle.CardStep.MissionId });
        row.loop_count = battle.Battle.loop_count;
        return row;
    }

    private static void Climb(FinishedBattle battle)
    {
        var (rows, card) = (battle.Player, battle.Card);
        RememberDeck(battle);
        var next = card.GetMissionMass(battle.CardStep.MissionId) + 1;
        if (next >= card.GetMissionCount())
        {
            // The rewards for the whole tower are paid for the first climb only.
            if (rows.TowerClears.Find(row => row.tower_card_id == card.Id) is null) MissionUpdater.GiveRewards(battle, card.RewardId);
            rows.TowerClears.Add(new U_TowerCardClear { tower_card_id = card.Id, loop_count = battle.Battle.loop_count });
            if (card.LoopLimit > 0) rows.TowerCards.RemoveAll(row => row.tower_card_id == card.Id);
            next = 0;
        }

        rows.StoryCardSelection.mission_id = card.MissionIds![next].MissionId;
    }

    private static void RememberDeck(FinishedBattle battle)
    {
        var (leader, sub) = (battle.GetUnitRowOrEmpty(battle.LeaderUnitId), battle.GetUnitRowOrEmpty(battle.SubUnitId));
        var row = battle.Player.TowerClearUnits.FindToChange(
            row => row.tower_card_id == battle.Card.Id && row.tower_card_mission_id == battle.CardStep.MissionId,
            () => new U_TowerCardClearUnit { tower_card_id = battle.Card.Id, tower_card_mission_id = battle.CardStep.MissionId });
        row.loop_count = battle.Battle.loop_count;
        row.deck_id = battle.Player.TowerDeckSelection.deck_id;
        (row.leader_unit_id, row.leader_unit_level, row.leader_skill_level) = (leader.unit_id, leader.unit_level, leader.skill_level);
        (row.sub_unit_id, row.sub_unit_level, row.sub_skill_level) = (sub.unit_id, sub.unit_level, sub.skill_level);
    }
}
