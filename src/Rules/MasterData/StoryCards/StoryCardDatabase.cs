using Rokkaku.Rules.Battle;

namespace Rokkaku.Rules.MasterData.StoryCards;

/// <summary>
/// The story cards and their missions. Bingo, chain and tower cards follow the ordinary ones in the same table. The four kinds are set up in
/// this order.
/// </summary>
public sealed partial class StoryCardDatabase(MasterDatabase master)
{
    private readonly MasterTable<int, StoryCardInfo> storycardTable = new(card => card.Id);
    private readonly MasterTable<int, MissionInfo> missionTable = new(mission => mission.MissionId);
    private readonly MasterTable<int, ScoreAttackInfo> scoreattackTable = new(row => row.ScoreAttackId);
    private readonly MasterTable<int, BonusUnitInfo> bonusunitTable = new(row => row.StoryCardId);

    public int GetCardCount() => storycardTable.Rows.Length;

    public StoryCardInfo[] GetCardAll() => storycardTable.Rows;

    public StoryCardInfo GetCard(int n) => storycardTable.Rows[n];

    public StoryCardInfo? GetCardById(int card_id) => storycardTable.Find(card_id);

    public StoryCardInfo[] GetCardAllByGroupId(int group_id, StoryCardInfo? self = null) =>
        Array.FindAll(storycardTable.Rows, card => card.GroupId == group_id && card != self);

    public StoryCardInfo[] GetCardAllByGroupId(StoryCardGroupId group_id, StoryCardInfo? self = null) =>
        GetCardAllByGroupId((int)group_id, self);

    public StoryCardInfo[] GetCardAllByType(StoryCardType card_type, StoryCardInfo? self = null) =>
        Array.FindAll(storycardTable.Rows, card => card.CardType == card_type && card != self);

    public MissionInfo? GetMission(int mission_id) => missionTable.Find(mission_id);

    /// <summary>Returns the mission of a step, counted from 0; null if the card has no such step.</summary>
    public MissionInfo? GetMission(StoryCardInfo card, int idx) =>
        GetMissionIndex(card, idx) is { } step ? GetMission(step.MissionId) : null;

    public MissionInfo? GetMission(int card_id, int idx) => GetCardById(card_id) is { } card ? GetMission(card, idx) : null;

    public MissionIndex? GetMissionIndex(StoryCardInfo card, int idx) => card.MissionIds?.ElementAtOrDefault(idx);

    public MissionIndex? GetMissionIndexById(int card_id, int idx) =>
        GetCardById(card_id) is { } card ? GetMissionIndex(card, idx) : null;

    public int GetMissionCount(StoryCardInfo card) => card.GetMissionCount();

    public MissionInfo? GetLastMission(StoryCardInfo card) => GetMission(card.LastMissionId);

    /// <summary>Returns the scores of a mission that earn a reward, the highest one last.</summary>
    public ScoreAttackInfo[] GetScoreAttackAll(int mission_id) =>
        Array.FindAll(scoreattackTable.Rows, row => row.MissionId == mission_id);

    public BonusUnitInfo? GetBonusUnit(int card_id) => bonusunitTable.Find(card_id);

    /// <summary>Returns a mission. If no row has the id, an empty mission is added to the table.</summary>
    public MissionInfo AddMission(int mission_id)
    {
        if (GetMission(mission_id) is not { } mission)
        {
            mission = new MissionInfo { MissionId = mission_id };
            missionTable.Add(mission);
        }

        return mission;
    }

    public bool IsEnemyBoss(StoryCardInfo card, MissionIndex missionIndex) =>
        missionIndex.MissionId == card.LastMissionId
        || master.CharacterDatabase.Enemies.GetEnemyData(missionIndex.EnemyId)?.EnemyDifficultyType == EEnemyDifficulty.Special;
}
