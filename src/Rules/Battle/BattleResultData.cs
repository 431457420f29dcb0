using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Battle;

/// <summary>The record of one battle: what was counted on the board, and what the battle paid.</summary>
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

    /// <summary>Whether the score came too late for the ranking of a score attack.</summary>
    public bool IsAfterContestEnd;

    /// <summary>
    /// The rewards that the battle dropped, and in a score attack also those that are paid each time a battle reaches their score. The server has
    /// given them to the player already. The list is emptied when they are shown.
    /// </summary>
    public List<BattlePrize> Prizes = [];

    /// <summary>
    /// The coins, diamonds and points that the battle paid besides <see cref="CoinGain"/> and <see cref="PointGain"/>.
    /// They are left out of the amounts on the screen until these rewards have been shown or the player is back on the page Mansion.
    /// </summary>
    public UnshownAmounts? UnshownPrizeMoney;

    /// <summary>A line that asks the player to look into the present box; empty if the battle has put no reward there.</summary>
    public string PresentBoxNote = "";

    /// <summary>The new level of the house if furniture won in the battle has raised it. Null otherwise, and once the player has been told.</summary>
    public int? RaisedHouseLevel;

    /// <summary>
    /// Whether the mission of this battle is complete by now; in a score attack, whether the score has reached another prize.
    /// Always false for bingo cards and chains.
    /// </summary>
    public bool IsMissionCleared;

    /// <summary>The progress of the mission on a tower's floor, kept here because a tower that starts again resets it. Null in other modes.</summary>
    public int? FloorProgress;

    /// <summary>
    /// Where the story continues: the ids of the card and of its mission, or zeros if no card follows. Null if the server hasn't sent them.
    /// </summary>
    public int[]? NextCardAndMissionIds;

    public string GetDataString() => string.Concat(CharaIds ?? []);
}

/// <param name="Reward">The reward, with the bonus included.</param>
/// <param name="DropBonus">The percentage that a certain unit in the team added to the amount; 0 without such a unit.</param>
public sealed record BattlePrize(RewardInfo Reward, int DropBonus = 0);
