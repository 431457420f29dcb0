/*
 * Gives the progress calculation a view of PlayerState without handing it the whole object.
 * PlayerState creates this object before its player and mansionStatus exist, so the members look
 * them up at each call and nothing is read on construction. The same instance is passed on when
 * the master data is replaced. Party guests and best scores also depend on the present time, so
 * their results can change without a new reply.
 */
using Rokkaku.Rules.Progress;

namespace Rokkaku.Rules.State;

/// <summary>The access to the player's rows for the code that calculates battles and progress.</summary>
internal sealed class PlayerStateAccess(PlayerState state) : IPlayerStateAccess
{
    private const int PartyGuestIdCount = 6;

    public ulong LeaderCharaID => state.player.LeaderCharaID;

    public ulong SubCharaID => state.player.SubCharaID;

    /// <summary>
    /// In the very second in which the party ends, the list is already empty, as the end must lie
    /// ahead.
    /// </summary>
    public IReadOnlyList<ulong> PartyGuestIds =>
        UnixTime.SecondsOf(state.CurrentParty.EndTime) > state.JapanNowSeconds && state.player.PartyInviteUnit is { } invited
            ? invited.unit_ids[..PartyGuestIdCount]
            : [];

    public ulong[] GetPlayerUnitAll() => state.player.Units.GetAll();

    public int GetMansionLevel() => state.mansionStatus.Level;

    public int GetCurrentStoryCardId() => state.CurrentStorycard[0];

    public int GetCurrentStoryCardMissionId() => state.CurrentStorycard[1];

    public MissionProgress? GetMissionProgress(int card_id, int mission_id) =>
        state.missionProgressTable.FindData(card_id, mission_id);

    public void SetMissionProgress(MissionProgress progress) => state.missionProgressTable.SetData(progress);

    public void ResetMissionProgress() => state.missionProgressTable.ResetData();

    /// <summary>
    /// A best score counts only in the period in which it was made. If its start is 1000 and the
    /// card's present period starts at 5000, the result is null, though the row stays in the table.
    /// </summary>
    public StoryCardScoreInfo? GetStoryCardScoreInfo(int card_id, int mission_id) =>
        state.storycardScoreTable.FindData(card_id, mission_id) is { } best
        && state.Master.StoryCardDatabase.GetCardById(card_id)?.PeriodAt(state.JapanNowSeconds).Start == best.start ? best : null;

    public int GetPlayerChainCardMaxClearCount(int card_id) =>
        state.player.ChainCard.Find(card_id)?.max_chain_clear_count ?? 0;

    public int GetPlayerChainCardClearCount(int card_id) => state.player.ChainCardClear.Find(card_id).Length;

    public bool HasClimbedWholeTower(int card_id) => state.player.TowerCardClear.Find(card_id).Length > 0;

    public int GetPlayerTowerCardLoopCount(int card_id) => state.player.TowerCardClear.GetNextLoop(card_id);
}
