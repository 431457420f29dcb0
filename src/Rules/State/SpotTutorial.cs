namespace Rokkaku.Rules.State;

/// <summary>Remembers which help texts needn't appear by themselves any more, and which steps of the beginner's guide are done.</summary>
public class SpotTutorial
{
    /// <summary>
    /// Each <see cref="Id"/> has one bit. It is set once this help text needn't appear by itself any more, or once this step of the beginner's guide
    /// is done. The bit of <see cref="Id.BeginnersGuide"/> is set as long as the guide lasts.
    /// </summary>
    public ulong flags;

    /// <summary>Raised with all flags when one was set or cleared and the server has to be told.</summary>
    public event Action<ulong>? ServerUpdateNeeded;

    public bool Check(Id id) => (flags & Bit(id)) != 0;

    public bool CheckTutorialGuide(Id guide_id) => Check(guide_id);

    public void Set(Id id) => flags |= Bit(id);

    public void Clear(Id id) => flags &= ~Bit(id);

    public void SetFlag(Id id)
    {
        Set(id);
        ServerUpdateNeeded?.Invoke(flags);
    }

    public void ClearFlag(Id id)
    {
        Clear(id);
        ServerUpdateNeeded?.Invoke(flags);
    }

    public void SetTutorialGuide(Id guide_id) => SetFlag(guide_id);

    public void ClearTutorialGuide(Id guide_id) => ClearFlag(guide_id);

    private static ulong Bit(Id id) => 1ul << (int)id;

    public enum Id
    {
        CharacterDetail = 0,
        MansionRoom = 1,
        RoomDeco = 2,
        RoomCharaSellect = 3,
        Shop = 4,
        Challenge = 5,
        MissionSelect = 6,
        MissionCardSellect = 7,
        BattlePreparation = 8,
        FollowList = 9,
        StrongEnemy = 10,
        ScoreAttack = 11,
        PremiumRoom = 12,
        PremiumShop = 13,
        PremiumRoomDeco = 14,
        BingoCard = 15,
        LimitRelease = 16,
        BattleLoseA = 17,
        BattleLoseB = 18,
        APRItem = 19,
        Explore = 20,
        ExploreReady = 21,
        BeginnersGuide = 22,
        BeginnersGuidePresentBox = 23,
        BeginnersGuideUnits = 24,
        BeginnersGuideTutorialCard = 25,
        BeginnersGuideLimitRelease = 26,
        BeginnersGuideChallenge = 27,
        BeginnersGuideChallengeReward = 28,
        BeginnersGuideFurnitureShop = 29,
        BeginnersGuideMansionLevel = 30,
        BeginnersGuideScoreAttack = 31,
        ChainBattle = 32,
        FreeBattle = 33,
        ExtraMansion = 34,
        StrongEnemyCampaign = 35,
        DeckSelect = 36,
        StickerSelect = 37,
        EventChain = 38,
        TowerBattle = 39,
    }
}
