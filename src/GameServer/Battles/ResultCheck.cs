namespace Rokkaku.GameServer.Battles;

/// <summary>
/// Tells results that no battle can have. Whoever plays well stays far below these bounds; numbers that were made up
/// gain nothing that a battle wouldn't bring.
/// </summary>
/// <param name="Seconds">How long ago the battle began; less than 0 when somebody has put the clock right meanwhile.</param>
/// <param name="Power">What the team hits with.</param>
/// <param name="Health">What a victory needs as damage; 0 where only the score counts.</param>
/// <param name="BonusScore">What a victory over this enemy adds to the score.</param>
/// <param name="Limit">The seconds on the clock of this battle.</param>
internal sealed record ResultCheck(double Seconds, ulong Power, ulong Health, ulong BonusScore, double Limit)
{
    /// <summary>A battle can pause for as long as the player likes; nobody plays one for longer than this.</summary>
    private const double LongestPlay = 600;

    /// <summary>The opening and the last bonus alone take longer.</summary>
    private const double ShortestVictory = 5;
    private const int WholeBoard = 36;
    private const int MostPiecesASecond = 15;

    /// <summary>A rush is over after some 14 seconds, and a hundred pieces are many in it.</summary>
    private const int MostPiecesARush = 300;

    /// <summary>Hits of the team's power, for a piece and for a second. The best that were seen are 1.5 and 5.</summary>
    private static readonly (ulong Piece, ulong Second) MostHitsForAVictory = (10, 30);

    /// <summary>A battle for the score lasts for minutes, and nobody keeps that up: the best of strong teams are 0.6 and 1.9.</summary>
    private static readonly (ulong Piece, ulong Second) MostHitsForAScore = (3, 6);

    private double Time => Seconds < 0 ? LongestPlay : Math.Min(Seconds, LongestPlay);

    private (ulong Piece, ulong Second) MostHits => Health == 0 ? MostHitsForAScore : MostHitsForAVictory;

    public bool IsPossible(PuzzleResult result) =>
        result.win_flag is 0 or 1 && result.rush_time is 0 or 1 && result.reduce_hp is >= 0 and <= 100
        && Counts(result).All(count => count >= 0 && count <= WholeBoard + (Time * MostPiecesASecond))
        && ArePiecesReal(result) && IsDamageReal(result) && (!result.IsVictory || IsWon(result));

    /// <summary>Whatever counts pieces counts those that are gone. Some special ones are worth a few more.</summary>
    private static bool ArePiecesReal(PuzzleResult result)
    {
        var most = WholeBoard + (result.delete_block * 3L / 2);
        return (long)result.delete_piece_leader + result.delete_piece_sub + result.delete_piece_other <= result.delete_block
            && result.delete_count <= most && result.combo <= result.delete_count
            && IsRushReal(result, Math.Min(most, result.rush_time * MostPiecesARush));
    }

    /// <summary>Combos and shapes are noted in a rush only, where they pay coins.</summary>
    private static bool IsRushReal(PuzzleResult result, long most) =>
        result.chain_info.Sum(chain => (long)chain.count * chain.num) <= most
        && result.shape_bonus_info.Sum(shape => (long)shape.count * shape.shape_Id * shape.shape_Id) <= most;

    private bool IsDamageReal(PuzzleResult result)
    {
        var hits = Math.Min((ulong)(WholeBoard + result.delete_block) * MostHits.Piece, (ulong)Time * MostHits.Second);
        var (fever, normal) = (result.fever_sum_damage, result.normal_sum_damage);
        return fever <= hits * Power && normal <= (hits * Power) - fever
            && result.fever_max_damage <= fever && result.normal_max_damage <= normal
            && result.score <= fever + normal + (result.IsVictory ? BonusScore : 0)
            && (Health == 0 || (ulong)result.reduce_hp * Health <= ((fever + normal) * 100) + Health);
    }

    /// <summary>Where only the score counts, the clock ends the battle. Some villains make it run faster.</summary>
    private bool IsWon(PuzzleResult result) =>
        Time >= Math.Max(ShortestVictory, Health == 0 ? Limit / 2 : 0) && result.fever_sum_damage + result.normal_sum_damage >= Health;

    private static IEnumerable<int> Counts(PuzzleResult result) =>
    [
        result.leader_skill_count, result.sub_skill_count, result.fever_mode_count, result.delete_block, result.delete_bomb,
        result.combo, result.delete_count, result.delete_piece_leader, result.delete_piece_sub, result.delete_piece_other,
        .. result.chain_info.SelectMany(row => new[] { row.num, row.count }),
        .. result.shape_bonus_info.SelectMany(row => new[] { row.shape_Id, row.count }),
        .. result.create_block_list.Select(row => row.count),
        .. result.fever_create_block_list.SelectMany(row => row.block_list ?? []).Select(row => row.count),
        .. result.delete_piece_type_id_list.Select(row => row.count),
        .. result.delete_piece_category_list.Select(row => row.count),
    ];
}
