namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>A story card of any type. <see cref="Progress"/> holds a player's progress on such a card.</summary>
public partial class StoryCardInfo
{
    public int StoryCardId;
    public int BingCardId;
    public int ChainCardId;
    public int TowerCardId;
    public int GroupId;
    public int PrevId;
    public string Text = "";
    public StoryCardType CardType;
    public int CardMode;
    public int CardLevel;
    public int BannerNameId;
    public int BackgroundNameId;
    public long StartTime;
    public long EndTime;

    /// <summary>The number of days from one opening of the card to the next; 0 if it opens only once.</summary>
    public int EveryDays;
    public MissionIndex[]? MissionIds;
    public int RewardId1;
    public int RewardId2;
    public int RewardId3;
    public int RewardId4;
    public int RewardId5;
    public int RewardId6;
    public int RewardId7;
    public int RewardId8;
    public int RewardId9;
    public int RewardId10;
    public int RewardId11;
    public int RewardId12;
    public BingIds[] BingIds = [];
    public BingMassIds[] BingMassIds = [];
    public string UrlScheme = "";
    public int UseStamina;
    public int BattleCount;
    public ulong EnemyId;
    public int EnemyLevel;
    public int EnemyExp;
    public int EnemyCoin;
    public ChainCardReward[] reward = [];
    public int event_point_id;
    public int UsePointCount;
    public int UsePointTiming;
    public int LoopHpInc;
    public int LoopLimit;
    public int ChallengeSearchKey;

    public int Id => this switch
    {
        { BingCardId: > 0 } => BingCardId,
        { ChainCardId: > 0 } => ChainCardId,
        { TowerCardId: > 0 } => TowerCardId,
        _ => StoryCardId,
    };

    /// <summary>The ids of the rewards: twelve for a bingo card's lines, up to three for others. Chains use <see cref="ChainCardReward"/>.</summary>
    public int[] RewardId { get; private set; } = [];

    /// <summary>When the card first opens, in seconds of Japanese time. Only set for cards of <c>m_story_card</c>.</summary>
    public long StartTimeLocal { get; private set; }

    public long EndTimeLocal { get; private set; }

    /// <summary>On a bingo card, the missions of its squares.</summary>
    public MissionInfo[] BingoMissions { get; internal set; } = [];

    public int ChainBattleCount => BattleCount;

    public ChainCardReward[] ChainCardReward => reward;

    public int LastMissionId => MissionIds is { Length: > 0 } ? MissionIds[^1].MissionId : 0;

    public string BannerName => $"ui_story_card_banner_{(CardType >= StoryCardType.Event ? "event_" : "")}{BannerNameId:000}";

    /// <summary>The name of the banner that is used if there is no picture called <see cref="BannerName"/>.</summary>
    public string DefaultBannerName => $"ui_story_card_banner_{BannerNameId:000}";

    public string BackgroundName => $"ui_story_card_illust_{BackgroundNameId:000}";

    public string towerFloorBgName => $"ui_tower_battle_{BackgroundNameId}_floor_bg";

    public string towerRoofBgName => $"ui_tower_battle_{BackgroundNameId}_roof_bg";

    public int GetMissionCount() => MissionIds?.Length ?? 0;

    /// <summary>Returns the index of the step that has this mission; -1 if the card has no such step.</summary>
    public int GetMissionMass(int mission_id) =>
        Array.FindIndex(MissionIds ?? [], step => step.MissionId == mission_id);

    /// <summary>Whether a card of <c>m_story_card</c> is open at a given Japanese time, in seconds. False for all other cards.</summary>
    public bool IsActiveAt(long now) => StartTimeLocal + GetPeriodOffsetSeconds(now) <= now && now <= EndTimeLocal + GetPeriodOffsetSeconds(now);

    /// <summary>Whether the card is open at a given Japanese time, in seconds. Unlike <see cref="IsActiveAt"/>, works for any type of card.</summary>
    public bool IsOpenAt(long now) =>
        PeriodAt(now) is var (start, end) && start <= now && now <= end;

    /// <summary>Returns the card's latest period, or the first one if none has begun yet. Start and end are seconds of Japanese time.</summary>
    public (long Start, long End) PeriodAt(long now) =>
        (StartTime + UnixTime.JapanOffset + GetPeriodOffsetSeconds(now), EndTime + UnixTime.JapanOffset + GetPeriodOffsetSeconds(now));

    private long GetPeriodOffsetSeconds(long now)
    {
        const int secondsPerDay = 86400;
        return EveryDays < 1 ? 0 : Math.Max(0, (now - StartTime - UnixTime.JapanOffset) / (EveryDays * secondsPerDay)) * EveryDays * secondsPerDay;
    }

    internal void ConvertRewardId() => RewardId = BingCardId > 0
        ?
        [
            RewardId1, RewardId2, RewardId3, RewardId4, RewardId5, RewardId6,
            RewardId7, RewardId8, RewardId9, RewardId10, RewardId11, RewardId12,
        ]
        : [RewardId1, RewardId2, RewardId3];

    internal void ConvertLocalTime()
    {
        StartTimeLocal = StartTime + UnixTime.JapanOffset;
        EndTimeLocal = EndTime + UnixTime.JapanOffset;
    }
}
