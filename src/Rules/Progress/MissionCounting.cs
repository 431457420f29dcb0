/*
 * CountBattle works out what a battle adds to a mission's counter, which is the first entry of
 * progress.param. It asks HasNeededVictory and AcceptsPair first, and only if both agree does
 * GainOf read the gain from the battle's record. The class keeps no state; the progress passed in
 * is changed in place. What Param3 and Param4 mean depends on the mission's type, so a new type
 * may need an arm in both AcceptsPair and GainOf.
 */
using Rokkaku.Rules.Battle;
using static Rokkaku.Rules.MasterData.StoryCards.MissionTypeId;

namespace Rokkaku.Rules.Progress;

/// <summary>Counts what a battle adds to the progress of a mission. Client and server share it, so that both get the same result.</summary>
public static class MissionCounting
{
    /// <summary>
    /// PlayCountAttr, ScoreAttr, DeleteAttr and PlayCountTeamAttr have their attribute at this
    /// index; the types that AcceptsPair tests by range have it at the next one.
    /// </summary>
    private const int SubjectParamIndex = 2;
    private const int AttributeParamIndex = 3;

    /// <summary>Adds a battle to the counter of a mission. If a single battle has to complete the mission, the counter starts from 0.</summary>
    /// <param name="result">The record of the battle, if there is one. While the battle is running, it holds the numbers so far.</param>
    /// <param name="sub">The leader's partner.</param>
    /// <param name="ingame">Whether a victory that the mission needs may still come, as in a running battle.</param>
    public static void CountBattle(
        MissionInfo mission, MissionInfo.Progress progress, BattleResultData? result, UnitInfo? leader, UnitInfo? sub,
        bool ingame = false)
    {
        // A reference, so that each change to counter lands in progress.param itself, which needs
        // at least one entry.
        ref var counter = ref progress.param[0];
        counter = mission.MissionRange == MissionRangeId.OneShot ? 0 : counter;
        // Stored after the reset and before the gain: from 40 with a gain of 5, prev is 40 and the
        // counter 45, but for a OneShot mission they are 0 and 5. Without a gain, both stay equal.
        progress.prev = counter;
        if (HasNeededVictory(mission, result, ingame) && AcceptsPair(mission, leader, sub)) counter += GainOf(mission, result);
    }

    /// <summary>
    /// A running battle may count before it is won, so that its numbers so far show. Missions that
    /// count plays still wait for the victory, as their gain doesn't grow during the battle.
    /// </summary>
    private static bool HasNeededVictory(MissionInfo mission, BattleResultData? result, bool ingame) =>
        !mission.NeedVictory || result?.IsVictory == true || (ingame && !CountsPlays(mission.MissionType));

    private static bool CountsPlays(MissionTypeId type) =>
        type is PlayCount or PlayCountChar or PlayCountAttr or PlayCountTeamChara or PlayCountTeamUnit or PlayCountTeamAttr;

    /// <summary>
    /// A missing unit takes part with the id 0. The arms with ranges compare the numbers of
    /// MissionTypeId, so they depend on its order. From FeverDamageSingle on, a Param4 of 0 asks
    /// for no attribute. Types without an arm accept any pair.
    /// </summary>
    private static bool AcceptsPair(MissionInfo mission, UnitInfo? leader, UnitInfo? sub)
    {
        var (leaderId, subId) = (leader?.UnitId ?? 0, sub?.UnitId ?? 0);
        return mission.MissionType switch
        {
            PlayCountChar or ScoreChar or DeleteChar => mission.IsEqualChara(leaderId),
            PlayCountAttr or ScoreAttr or DeleteAttr => mission.CheckAttr(leader, SubjectParamIndex),
            PlayCountTeamChara => mission.IsEqualChara(leaderId, subId),
            PlayCountTeamUnit => mission.IsEqualUnit(leaderId, subId),
            PlayCountTeamAttr => PairHas(SubjectParamIndex),
            >= DeleteBombAttr and <= DeleteCharaPieceAttr => PairHas(AttributeParamIndex),
            >= FeverDamageSingle => mission.Param4 == 0 || PairHas(AttributeParamIndex),
            _ => true,
        };

        // One fitting unit is enough, be it the leader or the partner.
        bool PairHas(int param) => mission.CheckAttr(leader, param) || mission.CheckAttr(sub, param);
    }

    /// <summary>
    /// The three types named here add 1 even without a record. The others, team plays included, add
    /// 0 then, as the second overload needs a record.
    /// </summary>
    private static long GainOf(MissionInfo mission, BattleResultData? result) => mission.MissionType switch
    {
        PlayCount or PlayCountChar or PlayCountAttr => 1,
        _ => result is null ? 0 : GainOf(mission.MissionType, (int)mission.Param3, result),
    };

    /// <summary>
    /// The subject is the least size for blocks, the key for piece types and categories, where a
    /// missing key gives 0, and a number from 0 to 3 for members. CreateBlockSingle takes the best
    /// fever instead of the sum: 3 and 5 fitting blocks give 5, and no fever at all gives 0.
    /// </summary>
    private static long GainOf(MissionTypeId type, int subject, BattleResultData result) => type switch
    {
        PlayCountTeamChara or PlayCountTeamUnit or PlayCountTeamAttr => 1,
        Score or ScoreChar or ScoreAttr => (long)result.Score,
        DeleteBlock or DeleteChar or DeleteAttr => result.CharaPopCount,
        DeleteBomb or DeleteBombAttr => result.BombPopCount,
        UsedSkillCount or UsedSkillCountAttr => result.SkillUseCount,
        FeverMode or FeverModeAttr => result.FeverCount,
        CreateBlock or CreateBlockAttr => CountBlocksOfAtLeast(subject, result.SizePopCount),
        RushTime or RushTimeAttr => result.EnteredRush ? 1 : 0,
        Combo or ComboAttr => result.MaxCombo,
        DeletePieceType or DeletePieceTypeAttr => result.PiecePopList.GetValueOrDefault(subject),
        DeletePieceCategory or DeletePieceCategoryAttr => result.PieceCategoryPopList.GetValueOrDefault(subject),
        GetRushCoin or GetRushCoinAttr => result.RushCoin,
        DeleteCount or DeleteCountAttr => result.TotalCobmo,
        DeleteCharaPiece or DeleteCharaPieceAttr => CountPiecesOfMember(subject, result),
        FeverDamageSingle => (long)result.FeverMaxDamage,
        FeverDamageTotal => (long)result.FeverSumDamage,
        NormalDamageSingle => (long)result.NormalMaxDamage,
        NormalDamageTotal => (long)result.NormalSumDamage,
        CreateBlockSingle => result.SizePopPerFeverCount
            .Select(fever => CountBlocksOfAtLeast(subject, fever.block_list ?? [])).DefaultIfEmpty().Max(),
        _ => 0,
    };

    /// <summary>
    /// Adds up the counts of the sizes that are large enough: for size 10, two blocks of 10 and one
    /// of 12 give 3, while blocks of 8 don't count.
    /// </summary>
    private static long CountBlocksOfAtLeast(int size, IEnumerable<CreateBlockList> blocks) =>
        blocks.Where(block => block.size >= size).Sum(block => (long)block.count);

    /// <summary>
    /// The number 2 means everybody but the main and sub character, found by subtraction: of 100
    /// pieces with 40 and 25 for those two, 35 remain. Numbers beyond 3 or below 0 count nothing.
    /// </summary>
    private static long CountPiecesOfMember(int whose, BattleResultData result) => whose switch
    {
        0 => result.MainPopCount,
        1 => result.SubPopCount,
        2 => result.CharaPopCount - result.MainPopCount - result.SubPopCount,
        3 => result.CharaPopCount,
        _ => 0,
    };
}
