/*
 * Turns the outcome of one finished battle into challenge progress. CountBattle first reports the
 * plain totals, then AddSubjectProgress reports to challenges tied to one subject, such as a card,
 * enemy or unit, and AddPieceProgress to those about popped pieces. All three share one Challenges
 * object and pass on whether the battle was won.
 */
using static Rokkaku.Rules.MasterData.Challenges.ChallengeTypeId;

namespace Rokkaku.GameServer.Battles;

/// <summary>Adds what happened in a battle to the player's challenges.</summary>
internal static class BattleChallengeUpdater
{
    /// <summary>
    /// The caller passes the coins in because they were worked out before the battle's prizes could
    /// raise the mansion level; calculating them again here could give another number.
    /// </summary>
    public static void CountBattle(FinishedBattle battle, int coins)
    {
        var (record, challenges, isVictory) = (battle.ResultData, new Challenges(battle.Call), battle.ResultRequest.IsVictory);
        (ChallengeTypeId Type, long Amount)[] counts =
        [
            (PlayCount, 1), (ClearCount, isVictory ? 1 : 0), (TotalScore, (long)record.Score), (TotalDelete, record.TotalPopCount),
            (TotalBomb, record.BombPopCount), (TotalFever, record.FeverCount), (TotalSkillUsed, record.SkillUseCount), (TotalCoins, coins),
            (GetRushCoin, record.RushCoin), (MaxCombo, record.MaxCombo), (DeleteCount, record.TotalCobmo),
            (ClearCountHard, isVictory && battle.Card.GroupId == (int)StoryCardGroupId.Hard ? 1 : 0),
            (PlayCountEvent, battle.Card.CardType >= StoryCardType.Event ? 1 : 0),
        ];
        foreach (var (type, amount) in counts) challenges.AddProgress(type, amount, isVictory: isVictory);
        AddSubjectProgress(battle, challenges);
        AddPieceProgress(battle, challenges);
    }

    /// <summary>
    /// Pairs each challenge type with a test for the id it is about; the amount is a flat 1. The
    /// team tests look only at leader and partner, and a battle where both have the wanted
    /// attribute still passes 1, not 2.
    /// </summary>
    private static void AddSubjectProgress(FinishedBattle battle, Challenges challenges)
    {
        ulong[] pair = [battle.LeaderUnitId, battle.SubUnitId];
        var units = battle.Master.CharacterDatabase;
        (ChallengeTypeId Type, Func<int, bool> IsSubject)[] counts =
        [
            (PlayCountStoryCard, id => id == battle.Card.Id),
            (PlayCountMission, id => id == battle.CardStep.MissionId),
            (PlayCountEnemy, id => (ulong)id == battle.Battle.enemy_id),
            (PlayCountTeamChara, id => pair.Any(unit => unit / CharacterId.CARRY == (ulong)id)),
            (PlayCountTeamUnit, id => pair.Contains((ulong)id)),
            (PlayCountTeamAttr, id => pair.Any(unit => units.GetUnitData(unit)?.AttrId.Contains(id) == true)),
        ];
        foreach (var (type, isSubject) in counts) challenges.AddProgress(type, 1, isSubject, battle.ResultRequest.IsVictory);
    }

    private static void AddPieceProgress(FinishedBattle battle, Challenges challenges)
    {
        var (record, isVictory) = (battle.ResultData, battle.ResultRequest.IsVictory);
        // One call per piece type, so that a challenge about one type is matched only with that
        // type's count.
        foreach (var (type, count) in record.PiecePopList) challenges.AddProgress(DeletePieceType, count, id => id == type, isVictory);
        foreach (var (category, count) in record.PieceCategoryPopList)
            challenges.AddProgress(DeletePieceCategory, count, id => id == category, isVictory);
        challenges.AddProgress(DeleteCharaPiece, record.CharaPopCount, isVictory: isVictory);
    }
}
