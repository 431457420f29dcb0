using Rokkaku.Rules.Wire.Requests;

namespace Rokkaku.GameServer.Battles;

/// <summary>
/// Tells results that no battle can have. The bounds are wide: they stop numbers that were made up, not a player who
/// is good.
/// </summary>
internal static class ResultCheck
{
    /// <summary>Clocks differ, and a request needs a moment.</summary>
    private const double SecondsAllowed = 10;

    /// <summary>A battle can pause for as long as the player likes; nobody plays one for longer than this.</summary>
    private const double LongestPlay = 600;
    private const int MostPiecesASecond = 150;
    private const int MostCombosASecond = 30;
    private const ulong MostDamageAPiece = 1_000_000;

    /// <param name="result">What the client tells.</param>
    /// <param name="seconds">How long ago the battle began.</param>
    /// <param name="bonusScore">What a victory over this enemy adds to the score.</param>
    public static bool IsPossible(PuzzleResult result, double seconds, ulong bonusScore)
    {
        var time = Math.Clamp(seconds, 0, LongestPlay) + SecondsAllowed;
        var mostDamage = (ulong)(time * MostPiecesASecond) * MostDamageAPiece;
        return result.win_flag is 0 or 1 && result.rush_time is 0 or 1 && result.reduce_hp is >= 0 and <= 100
            && Counts(result).All(count => count >= 0 && count <= time * MostPiecesASecond)
            && (long)result.delete_piece_leader + result.delete_piece_sub + result.delete_piece_other <= result.delete_block
            && result.delete_count <= time * MostCombosASecond && result.combo <= result.delete_count
            && result.chain_info.Sum(chain => (long)chain.count) <= result.delete_block
            && result.shape_bonus_info.Sum(shape => (long)shape.count) <= result.delete_block
            && (result.rush_time == 1 || result.chain_info is [])
            && result.fever_max_damage <= result.fever_sum_damage && result.fever_sum_damage <= mostDamage
            && result.normal_max_damage <= result.normal_sum_damage && result.normal_sum_damage <= mostDamage
            && result.score <= result.fever_sum_damage + result.normal_sum_damage + (result.IsVictory ? bonusScore : 0);
    }

    private static IEnumerable<int> Counts(PuzzleResult result) =>
    [
        result.leader_skill_count, result.sub_skill_count, result.fever_mode_count, result.delete_block, result.delete_bomb,
        result.combo, result.delete_count, result.delete_piece_leader, result.delete_piece_sub, result.delete_piece_other,
        .. result.chain_info.SelectMany(row => new[] { row.num, row.count }),
        .. result.shape_bonus_info.Select(row => row.count),
        .. result.create_block_list.Select(row => row.count),
        .. result.fever_create_block_list.SelectMany(row => row.block_list ?? []).Select(row => row.count),
        .. result.delete_piece_type_id_list.Select(row => row.count),
        .. result.delete_piece_category_list.Select(row => row.count),
    ];
}
