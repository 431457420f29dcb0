/*
 * Holds a player's state in plain collections, so that a test can arrange it directly and the
 * rules under test read it through IPlayerStateAccess. Progress that the rules save lands in
 * Missions, where the test can inspect it. Mission rows belong to a pair of card and mission,
 * while scores and counts are kept by card alone.
 */
using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.Tests.Progress;

internal sealed class FakeStateAccess : IPlayerStateAccess
{
    public List<MissionProgress> Missions { get; } = [];

    public ulong[] Units { get; set; } = [];

    public int CurrentCard { get; set; }

    public int CurrentMission { get; set; }

    public Dictionary<int, ulong> Scores { get; } = [];

    public int ChainSteps { get; set; }

    /// <summary>The longest chain on each card, or the loop in which the player climbs a tower.</summary>
    public Dictionary<int, int> Counts { get; } = [];

    public int MansionLevel { get; set; } = 1;

    public ulong LeaderCharaID { get; set; }

    public ulong SubCharaID { get; set; }

    public IReadOnlyList<ulong> PartyGuestIds { get; set; } = [];

    public ulong[] GetPlayerUnitAll() => Units;

    public int GetMansionLevel() => MansionLevel;

    public int GetCurrentStoryCardId() => CurrentCard;

    public int GetCurrentStoryCardMissionId() => CurrentMission;

    public MissionProgress? GetMissionProgress(int card_id, int mission_id) =>
        Missions.Find(row => row.CardId == card_id && row.MissionId == mission_id);

    public void SetMissionProgress(MissionProgress progress)
    {
        // The old row has to go first: GetMissionProgress returns the first match, so a second row
        // of the same pair would stay unseen behind it.
        Missions.RemoveAll(row => row.CardId == progress.CardId && row.MissionId == progress.MissionId);
        Missions.Add(progress);
    }

    public void ResetMissionProgress() => Missions.Clear();

    public StoryCardScoreInfo? GetStoryCardScoreInfo(int card_id, int mission_id) =>
        Scores.TryGetValue(card_id, out var score) ? new StoryCardScoreInfo { highest_score = score } : null;

    public int GetPlayerChainCardMaxClearCount(int card_id) => Counts.GetValueOrDefault(card_id);

    /// <summary>
    /// Gives the same number for every card, apart from Counts, so that a test can tell which of
    /// the two was read.
    /// </summary>
    public int GetPlayerChainCardClearCount(int card_id) => ChainSteps;

    public bool HasClimbedWholeTower(int card_id) => false;

    public int GetPlayerTowerCardLoopCount(int card_id) => Counts.GetValueOrDefault(card_id);

    /// <summary>
    /// Appends without looking for an older row of the pair. An enemy can be beaten while the
    /// mission itself stays uncleared.
    /// </summary>
    public void Beat(int card, int mission, bool cleared = false) =>
        Missions.Add(new MissionProgress { CardId = card, MissionId = mission, EnemyClear = true, MissionClear = cleared, Param = [0] });
}
