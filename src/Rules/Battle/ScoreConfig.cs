/*
 * Holds the factors as whole numbers and converts them to fractions on each read through the
 * members prefixed with f. BattleDatabase fills the instance from JSON or a server reply, and
 * BattleRewardCalculator reads the coin arrays directly.
 */
namespace Rokkaku.Rules.Battle;

/// <summary>
/// The numbers for damage, coins and the rush. They are hundredths, except for <see cref="BaseDamageAdd"/> and all coins.
/// </summary>
public class ScoreConfig
{
    public int StandardMatchCoefficient;
    public int FollowUpSizeCoefficient;
    public int FollowUpPieceCoefficient;
    public ulong BaseDamageAdd;
    public int FeverDamageMultiplier;
    public int RushDamageMultiplier;
    public int LeaderCharaMultiplier;
    public int SubCharaMultiplier;
    public int OtherCharaMultiplier;
    /// <summary>
    /// The arrays that MergeScoreConfig replaces must stay fields, because it passes them by ref.
    /// </summary>
    public int[] MatchPieceNumMultiplier = [];
    public int[] SizeScoreTable = [];
    public int[] SameSizeMultiplier = [];
    /// <summary>
    /// Indexed by a chain's num; RushCoinsOf pays 0 for an index outside the array.
    /// </summary>
    public int[] ChainCoin = [];
    public ShapeBonus[] ShapeCoinBonus = [];
    public ComboBonusData[] ComboBonusTable = [];
    public int[] OverKillTime = [];

    /// <summary>
    /// The float divisor keeps the fraction: 150 gives 1.5, where integer division would give 1.
    /// </summary>
    public float fStandardMatchCoefficient => StandardMatchCoefficient / 100f;

    public float fFollowUpSizeCoefficient => FollowUpSizeCoefficient / 100f;

    public float fFollowUpPieceCoefficient => FollowUpPieceCoefficient / 100f;

    public float fFeverDamageMultiplier => FeverDamageMultiplier / 100f;

    public float fRushDamageMultiplier => RushDamageMultiplier / 100f;

    public float fLeaderCharaMultiplier => LeaderCharaMultiplier / 100f;

    public float fSubCharaMultiplier => SubCharaMultiplier / 100f;

    public float fOtherCharaMultiplier => OtherCharaMultiplier / 100f;

    /// <summary>
    /// The index must lie within the array; while the table is empty, every index throws.
    /// </summary>
    public float fMatchPieceNumMultiplier(int index) => MatchPieceNumMultiplier[index] / 100f;

    public float fSizeScoreTable(int index) => SizeScoreTable[index] / 100f;

    public float fSameSizeMultiplier(int index) => SameSizeMultiplier[index] / 100f;
}
