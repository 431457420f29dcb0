namespace Rokkaku.GameServer.Battles;

/// <summary>Detects results that no battle can have.</summary>
/// <param name="Seconds">The seconds since the battle began. Can be negative if the clock was set back meanwhile.</param>
/// <param name="Power">The attack power of the team.</param>
/// <param name="Health">The damage that a victory needs; 0 for score attacks and bingo cards.</param>
/// <param name="BonusScore">The points that a victory over this enemy adds to the score.</param>
/// <param name="ClockSeconds">The battle's time limit in seconds, without the boost that extends it.</param>
/// <param name="DamageFactor">The highest factor by which the enemy's rules multiply damage.</param>
internal sealed record ResultChecker(double Seconds, ulong Power, ulong Health, ulong BonusScore, double ClockSeconds, float DamageFactor)
{
    /// <summary>
    /// The longest playing time in seconds that counts. The time since the start may be longer, because a battle can be paused. Good players can make
    /// a battle last for up to 13 minutes, as the clock usually stops during a fever.
    /// </summary>
    private const double MaxCountedPlaySeconds = 900;

    /// <summary>The fewest seconds for a victory, including the battle's opening and the villain's fall.</summary>
    private const double MinVictorySeconds = 5;
    private const int FullBoardPieceCount = 36;
    private const int MaxPiecesASecond = 30;

    /// <summary>The most pieces that are accepted for one rush, whose clock runs for at most 14 seconds.</summary>
    private const int MaxPiecesARush = 600;

    /// <summary>
    /// The highest accepted damage for each popped piece, in multiples of the team's power, before <see cref="MaxPowerMultipleGrowthPerPiece"/> and
    /// the enemy's rules raise it.
    /// </summary>
    private const double MaxPowerMultiplePerPiece = 20;

    /// <summary>
    /// What each popped piece adds to <see cref="MaxPowerMultiplePerPiece"/>. Some skills raise the damage more and more during a fever, and good
    /// players can keep a fever going for minutes.
    /// </summary>
    private const double MaxPowerMultipleGrowthPerPiece = 0.05;

    private double PlaySeconds => Seconds < 0 ? MaxCountedPlaySeconds : Math.Min(Seconds, MaxCountedPlaySeconds);

    public bool IsPossible(BattleResultRequest result) =>
        result.win_flag is 0 or 1 && result.rush_time is 0 or 1 && result.reduce_hp is >= 0 and <= 100
        && ListCounts(result).All(count => count >= 0 && count <= FullBoardPieceCount + (PlaySeconds * MaxPiecesASecond))
        && ArePieceCountsPossible(result) && IsDamagePossible(result) && (!result.IsVictory || IsVictoryPossible(result));

    /// <summary>
    /// Whether the counts of groups and pieces are possible for the number of popped pieces. There can be many groups, as some pieces match several
    /// times before they pop.
    /// </summary>
    private static bool ArePieceCountsPossible(BattleResultRequest result)
    {
        var most = FullBoardPieceCount + (result.delete_block * 3L / 2);
        return (long)result.delete_piece_leader + result.delete_piece_sub + result.delete_piece_other <= result.delete_block
            && result.delete_count <= most && result.combo <= result.delete_count
            && AreRushCountsPossible(result, Math.Min(most, result.rush_time * MaxPiecesARush));
    }

    /// <summary>
    /// Whether the groups in the result have at most <paramref name="most"/> pieces in total, and so do the squares that pieces have formed. Clients
    /// list groups and squares only during a rush, where they pay coins.
    /// </summary>
    private static bool AreRushCountsPossible(BattleResultRequest result, long most) =>
        result.chain_info.Sum(chain => (long)chain.count * chain.num) <= most
        && result.shape_bonus_info.Sum(shape => (long)shape.count * shape.shape_Id * shape.shape_Id) <= most;

    private bool IsDamagePossible(BattleResultRequest result)
    {
        var pieces = FullBoardPieceCount + result.delete_block;
        var most = pieces * (MaxPowerMultiplePerPiece + (pieces * MaxPowerMultipleGrowthPerPiece)) * DamageFactor * Power;
        var (fever, normal) = (result.fever_sum_damage, result.normal_sum_damage);
        return (double)fever + normal <= most
            && result.fever_max_damage <= fever && result.normal_max_damage <= normal
            && result.score <= fever + normal + (result.IsVictory ? BonusScore : 0)
            && (Health == 0 || (ulong)result.reduce_hp * Health <= ((fever + normal) * 100) + Health);
    }

    /// <summary>
    /// Whether the battle's time and damage are enough for a victory. A score attack or bingo battle ends when its clock has run out. Even so,
    /// half of the time limit is enough here, because some villains take seconds from the clock.
    /// </summary>
    private bool IsVictoryPossible(BattleResultRequest result) =>
        PlaySeconds >= Math.Max(MinVictorySeconds, Health == 0 ? ClockSeconds / 2 : 0)
        && result.fever_sum_damage + result.normal_sum_damage >= Health;

    private static IEnumerable<int> ListCounts(BattleResultRequest result) =>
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
