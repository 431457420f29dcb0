/*
 * Takes the figures that a client sends at the end of a battle and converts them to the
 * BattleResultData that missions are counted from. The public fields hold the request as it
 * arrived, and ToRecord copies most of them under the record's names, adds up two totals and
 * replaces missing lists with empty ones. The units come from the caller, because the request has
 * no field for them.
 */
using Rokkaku.Rules.Battle;
using Rokkaku.Rules.Wire;

namespace Rokkaku.GameServer.Battles;

/// <summary>What a client tells of a battle that has ended.</summary>
public class ResultBody
{
    public int win_flag;
    public ulong score;
    public ulong fever_max_damage;
    public ulong fever_sum_damage;
    public ulong normal_max_damage;
    public ulong normal_sum_damage;
    public int leader_skill_count;
    public int sub_skill_count;
    public int fever_mode_count;
    public int delete_block;
    public int delete_bomb;
    public int get_coin;
    public int reduce_hp;
    /// <summary>
    /// A flag despite its name: ToRecord takes 1 as a rush that was entered, and any other value as
    /// none.
    /// </summary>
    public int rush_time;
    public int combo;
    /// <summary>
    /// Becomes the record's total of combos, whereas combo becomes its highest.
    /// </summary>
    public int delete_count;
    public int delete_piece_leader;
    public int delete_piece_sub;
    public int delete_piece_other;
    public string? ex_str;
    public ChainInfo[]? chain_info;
    public ShapeBonusInfo[]? shape_bonus_info;
    public CreateBlockList[]? create_block_list;
    public FeverCreateBlockList[]? fever_create_block_list;
    public DeletePieceTypeIdList[]? delete_piece_type_id_list;
    public DeletePieceCategoryList[]? delete_piece_category_list;

    /// <summary>
    /// Only exactly 1 is a victory; 0, 2 or a negative number counts as a defeat.
    /// </summary>
    internal bool IsVictory => win_flag == 1;

    /// <summary>The record as the client holds it, so that both count the same missions from the same numbers.</summary>
    internal BattleResultData ToRecord(ulong[] units)
    {
        var record = new BattleResultData
        {
            Score = score,
            FeverMaxDamage = fever_max_damage,
            FeverSumDamage = fever_sum_damage,
            NormalMaxDamage = normal_max_damage,
            NormalSumDamage = normal_sum_damage,
            CharaIds = units,
            IsVictory = IsVictory,
            EnteredRush = rush_time == 1,
            MaxCombo = combo,
            TotalCobmo = delete_count,
            MainSkillCount = leader_skill_count,
            SubSkillCount = sub_skill_count,
            SkillUseCount = leader_skill_count + sub_skill_count,
            FeverCount = fever_mode_count,
            TotalPopCount = delete_block,
            BombPopCount = delete_bomb,
            MainPopCount = delete_piece_leader,
            SubPopCount = delete_piece_sub,
            CharaPopCount = delete_piece_leader + delete_piece_sub + delete_piece_other,
            ChainInfo = [.. chain_info ?? []],
            ShapeInfo = [.. shape_bonus_info ?? []],
            SizePopCount = [.. create_block_list ?? []],
            SizePopPerFeverCount = [.. fever_create_block_list ?? []],
        };
        // Assigns instead of adding, so if an id is listed twice, as with counts 3 and then 5, the
        // later 5 stays.
        foreach (var piece in delete_piece_type_id_list ?? [])
            record.PiecePopList[piece.piece_type_id] = piece.count;
        foreach (var piece in delete_piece_category_list ?? [])
            record.PieceCategoryPopList[piece.piece_category] = piece.count;
        return record;
    }
}
