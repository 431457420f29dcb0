/*
 * Translates between BattleResultData and the fields of the request. Fill overwrites the fields
 * from a record before sending, and ToResultData builds a new record from them on the other side.
 * The team isn't among the shared fields, so the caller of ToResultData has to supply it. A number
 * that missions count must be handled in both methods, or the two sides count differently.
 */
using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.Wire.Requests;

/// <summary>Converts the record of a battle into a request and back, so that client and server count missions with the same numbers.</summary>
public abstract partial class BattleResultRequest
{
    /// <summary>
    /// Yes-or-no values travel as 1 or 0, and the lists are copied into new arrays.
    /// ApiPuzzleResultScoreAttack overrides this method to add its hash once these fields are set.
    /// </summary>
    public virtual void Fill(BattleResultData record)
    {
        (win_flag, rush_time, reduce_hp) = (record.IsVictory ? 1 : 0, record.EnteredRush ? 1 : 0, (int)(record.RemainingEnemyHPRate * 100));
        (score, get_coin) = (record.Score, record.CoinGain);
        (fever_max_damage, fever_sum_damage) = (record.FeverMaxDamage, record.FeverSumDamage);
        (normal_max_damage, normal_sum_damage) = (record.NormalMaxDamage, record.NormalSumDamage);
        (leader_skill_count, sub_skill_count, fever_mode_count) = (record.MainSkillCount, record.SubSkillCount, record.FeverCount);
        (delete_block, delete_bomb, combo, delete_count) = (record.TotalPopCount, record.BombPopCount, record.MaxCombo, record.TotalCobmo);
        (delete_piece_leader, delete_piece_sub) = (record.MainPopCount, record.SubPopCount);
        // Counts the character pieces that belong to neither leader nor partner. Of 50 pieces, 20
        // of the leader and 10 of the partner leave 20; ToResultData adds the three numbers up to
        // 50 again.
        delete_piece_other = record.CharaPopCount - record.MainPopCount - record.SubPopCount;
        (chain_info, shape_bonus_info) = ([.. record.ChainInfo], [.. record.ShapeInfo]);
        (create_block_list, fever_create_block_list) = ([.. record.SizePopCount], [.. record.SizePopPerFeverCount]);
        // Turns each key and its count into one row; the loops at the end of ToResultData turn the
        // rows back into entries.
        delete_piece_type_id_list = [.. record.PiecePopList.Select(
            p => new DeletePieceTypeIdList { piece_type_id = p.Key, count = p.Value })];
        delete_piece_category_list = [.. record.PieceCategoryPopList.Select(
            p => new DeletePieceCategoryList { piece_category = p.Key, count = p.Value })];
    }

    /// <summary>
    /// Puts units into the record as passed, without a copy. SkillUseCount isn't sent but summed: 3
    /// leader skills and 2 partner skills give 5. The lists must not be null, since spreading or
    /// looping over null throws.
    /// </summary>
    public BattleResultData ToResultData(ulong[] units)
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
            ChainInfo = [.. chain_info],
            ShapeInfo = [.. shape_bonus_info],
            SizePopCount = [.. create_block_list],
            SizePopPerFeverCount = [.. fever_create_block_list],
        };
        // Assigning by key lets a repeated id pass without an exception, and the last row wins:
        // counts of 5 and then 2 for one id leave 2.
        foreach (var piece in delete_piece_type_id_list) record.PiecePopList[piece.piece_type_id] = piece.count;
        foreach (var piece in delete_piece_category_list) record.PieceCategoryPopList[piece.piece_category] = piece.count;
        return record;
    }
}
