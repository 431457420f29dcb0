using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData;

/// <summary>The constants of the game. Battle times are in hundredths of a second; factors and charge rates are hundredths, too.</summary>
public class GlobalSettings
{
    public uint MansionLvMax;
    public uint UnitLvMax;
    public int StaminaRecoveryTime;
    public int GuestResetTime;
    public int Expand2FLevel;
    public int Expand3FLevel;
    public int BattleTime;
    public int BattleBoostTime;
    public int BattleOverKillCutOffTime;
    public int Boost1Price;
    public int Boost2Price;
    public int Boost3Price;
    public int Boost4Price;
    public int Boost1PriceDia;
    public int Boost2PriceDia;
    public int Boost3PriceDia;
    public int Boost4PriceDia;

    /// <summary>The prices of the four boosts in coins, then those in diamonds.</summary>
    public int[]? Price;
    public int ScoreBoost;
    public int CoinBoost;
    public int BasePoints;
    public int PointBonus;
    public int LevelTicketExp;
    public int SkillExp;
    public int SkillTicketExp;
    public int LimitedSkillTicketExp;
    public int StaminaRecoveryPrice;
    public int StaminaRecoveryAmount;
    public int StandardBombPieceId;
    public ulong TutorialEnemy1Id;
    public ulong TutorialEnemy2Id;
    public ulong TutorialEnemy3Id;
    public int SkillChargeMain;
    public int SkillChargeOther;
    public int FollowCountMax;
    public int FollowerCountMax;
    public int GashaSkillMaxRewardId;
    public int GashaSkillMaxRewardIdSilver;
    public int GashaSkillMaxRewardIdGold;
    public int GashaSkillMaxRewardIdPR;

    /// <summary>For each rarity, the id of the reward for another copy of a unit whose skill can't rise any more.</summary>
    public int[]? GashaSkillMaxRewardIds;
    public int LoseExpCoefficient;
    public int LeaderCharaExpMultiplier;
    public int SubCharaExpMultiplier;
    public int OtherCharaExpMultiplier;
    public int ApproachCount;
    public int ApproachReactionParam;
    public int ApproachMotionParam;
    public int ExploreCountNum;
    public int StickerCostBR;
    public int StickerCostSR;
    public int StickerCostGR;
    public int StickerCostPR;

    /// <summary>For each rarity, what a unit of rank 0 adds to the total cost that a deck's stickers may have.</summary>
    public int[]? StickerCost;
    public int DekoMaxParam;
    public int PartyAddTime;
    public int PartyStockTime;
    public int UsePartyPoint;
    public int UseInviteCard;
    public int PartyAddExp;
    public int PartyAddCoin;
    public int PartyStickerLimit;
    public int SurplusJewelRewardPR;
    public int SurplusJewelRewardGR;
    public int SurplusJewelRewardSR;
    public int SurplusJewelRewardBR;

    public float fBattleTime => BattleTime / 100f;

    /// <summary>Returns the time limit of a battle against an enemy in seconds, without any extra time.</summary>
    public float GetBattleSecondsAgainst(EnemyData enemy) => enemy.TimeLimit != 0 ? enemy.TimeLimit / 100f : fBattleTime;

    public float fBattleBoostTime => BattleBoostTime / 100f;

    public float fBattleOverKillCutOffTime => BattleOverKillCutOffTime / 100f;

    public float fScoreBoost => ScoreBoost / 100f;

    public float fCoinBoost => CoinBoost / 100f;

    public float fPointBonus => PointBonus / 100f;

    public float fSkillChargeMain => SkillChargeMain / 100f;

    public float fSkillChargeOther => SkillChargeOther / 100f;

    public bool IsTutorialEnemy(ulong id) => id == TutorialEnemy1Id || id == TutorialEnemy2Id || id == TutorialEnemy3Id;

    public int GetStickerCostAllowance(UnitRarityId rarity) => StickerCost?.ElementAtOrDefault((int)rarity) ?? 0;

    /// <summary>Returns the id of the reward for trading in an orb that a unit of this rarity no longer needs.</summary>
    public int GetSurplusOrbRewardId(UnitRarityId rarity) => rarity switch
    {
        UnitRarityId.PR => SurplusJewelRewardPR,
        UnitRarityId.GR => SurplusJewelRewardGR,
        UnitRarityId.SR => SurplusJewelRewardSR,
        UnitRarityId.BR => SurplusJewelRewardBR,
        _ => 0,
    };

    /// <summary>Fills in default values, and the arrays that the data lacks.</summary>
    internal void Complete()
    {
        ConvertPrice();
        StaminaRecoveryPrice = StaminaRecoveryPrice == 0 ? 1 : StaminaRecoveryPrice;
        StaminaRecoveryAmount = StaminaRecoveryAmount == 0 ? 5 : StaminaRecoveryAmount;
        StickerCost ??= MakeRarityTable(StickerCostBR, StickerCostSR, StickerCostGR, StickerCostPR);
        GashaSkillMaxRewardIds ??= MakeRarityTable(
            GashaSkillMaxRewardId, GashaSkillMaxRewardIdSilver, GashaSkillMaxRewardIdGold, GashaSkillMaxRewardIdPR);
    }

    public void ConvertPrice() => Price ??=
    [
        Boost1Price, Boost2Price, Boost3Price, Boost4Price,
        Boost1PriceDia, Boost2PriceDia, Boost3PriceDia, Boost4PriceDia,
    ];

    private static int[] MakeRarityTable(int br, int sr, int gr, int pr) => [0, 0, 0, br, sr, gr, pr];
}
