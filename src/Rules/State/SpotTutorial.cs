namespace Rokkaku.Rules.State;

/// <summary>What the player has been shown once: help for screens and the steps of the beginner's guide.</summary>
public class SpotTutorial
{
    /// <summary>Bit n is set once the help with id n was seen.</summary>
    public ulong flags;

    /// <summary>Raised with all flags by changes that the server has to hear of.</summary>
    public event Action<ulong>? Changed;

    public bool Check(Id id) => (flags & Bit(id)) != 0;

    public bool CheckTutorialGuide(Id guide_id) => Check(guide_id);

    public void Set(Id id) => flags |= Bit(id);

    public void Clear(Id id) => flags &= ~Bit(id);

    public void SetFlag(Id id)
    {
        Set(id);
        Changed?.Invoke(flags);
    }

    public void ClearFlag(Id id)
    {
        Clear(id);
        Changed?.Invoke(flags);
    }

    public void SetTutorialGuide(Id guide_id) => SetFlag(guide_id);

    public void ClearTutorialGuide(Id guide_id) => ClearFlag(guide_id);

    private static ulong Bit(Id id) => 1ul << (int)id;

    public enum Id
    {
        CharacterDetail,
        MansionRoom,
        RoomDeco,
        RoomCharaSellect,
        Shop,
        Challenge,
        MissionSelect,
        MissionCardSellect,
        BattlePreparation,
        FollowList,
        StrongEnemy,
        ScoreAttack,
        PremiumRoom,
        PremiumShop,
        PremiumRoomDeco,
        BingoCard,
        LimitRelease,
        BattleLoseA,
        BattleLoseB,
        APRItem,
        Explore,
        ExploreReady,
        BeginnersGuide,
        BeginnersGuidePresentBox,
        BeginnersGuideUnits,
        BeginnersGuideTutorialCard,
        BeginnersGuideLimitRelease,
        BeginnersGuideChallenge,
        BeginnersGuideChallengeReward,
        BeginnersGuideFurnitureShop,
        BeginnersGuideMansionLevel,
        BeginnersGuideScoreAttack,
        ChainBattle,
        FreeBattle,
        ExtraMansion,
        StrongEnemyCampaign,
        DeckSelect,
        StickerSelect,
        EventChain,
        TowerBattle,
    }
}
