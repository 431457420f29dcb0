using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.Battle;

/// <summary>The record of one battle: what the board counted and what the battle was worth.</summary>
public class BattleResultData
{
    public ulong Score;
    public ulong FeverMaxDamage;
    public ulong FeverSumDamage;
    public ulong NormalMaxDamage;
    public ulong NormalSumDamage;
    public int CoinPrev;
    public int CoinGain;
    public int RushCoin;
    public float CoinBoostRate;
    public int PointPrev;
    public int PointGain;
    public ulong[]? CharaIds;
    public ulong[]? CharaExpPrev;
    public ulong[]? CharaExpGain;
    public int[]? CharaPopList;
    public bool IsVictory;
    public bool IsRetire;
    public bool EnteredRush;
    public int MaxCombo;
    public int TotalCobmo;
    public int SkillUseCount;
    public int MainSkillCount;
    public int SubSkillCount;
    public List<ChainInfo> ChainInfo = [];
    public List<ShapeBonusInfo> ShapeInfo = [];
    public List<CreateBlockList> SizePopCount = [];
    public List<FeverCreateBlockList> SizePopPerFeverCount = [];
    public int MainPopCount;
    public int SubPopCount;
    public int CharaPopCount;
    public int TotalPopCount;
    public int BombPopCount;
    public OrderedDictionary<int, int> PiecePopList = [];
    public OrderedDictionary<int, int> PieceCategoryPopList = [];
    public int FeverCount;
    public float RemainingEnemyHPRate;
    public bool WasParty;

    /// <summary>The contest's places were counted before it came: its score has none.</summary>
    public bool IsTooLate;

    /// <summary>
    /// What the villain has left behind, and what the score was worth: the server has given it already.
    /// Empty once the player has seen it.
    /// </summary>
    public List<BattlePrize> Prizes = [];

    /// <summary>The coins, diamonds and points of all that it pays besides: the purse shows them once the book has handed them over.</summary>
    public HeldBack? PrizeMoney;

    /// <summary>The wish of the step has come true, now or before.</summary>
    public bool IsWishFulfilled;

    /// <summary>How far the wish had come on this floor of a tower, also where the tower has begun anew since.</summary>
    public int? FloorProgress;

    /// <summary>Where the story goes on, as a card and its step; none when the server hasn't said so.</summary>
    public int[]? NextStep;

    public string GetDataString() => string.Concat(CharaIds ?? []);
}

/// <param name="Reward">What it is.</param>
/// <param name="DropBonus">It is more by so many hundredths, thanks to somebody who brings luck.</param>
public sealed record BattlePrize(RewardInfo Reward, int DropBonus = 0);
