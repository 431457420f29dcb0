/*
 * Answers lookups on a player's units, cards, missions and scores by passing each one to the table
 * that holds the rows, so a result follows the state at the time of the call. CurrentStorycard is
 * the pair behind three members: SetCurrentStoryCard writes the card's id at index 0 and the
 * mission's id at index 1, and two getters read them back. Mission progress can also be written
 * from here, straight into missionProgressTable.
 */
using Rokkaku.Rules.MasterData;
using Rokkaku.Rules.Progress;
using Rokkaku.Rules.Wire;

namespace Rokkaku.Rules.State;

/// <summary>What the rules read of the rows.</summary>
public partial class PlayerState : IPlayerRecords
{
    private const int PartyGuestPlaces = 6;

    /// <summary>The party on the roof, as the last reply told of it.</summary>
    public PartyInfo CurrentParty { get; set; } = new();

    public ulong LeaderCharaID => player.LeaderCharaID;

    public ulong SubCharaID => player.SubCharaID;

    /// <summary>
    /// Empty unless the party is open and a row of invitations is held. The slice takes the first
    /// six ids and throws if there are fewer.
    /// </summary>
    public IReadOnlyList<ulong> PartyGuests =>
        CurrentParty.IsOpen && player.PartyInviteUnit is { } invited ? invited.unit_ids[..PartyGuestPlaces] : [];

    public ulong[] GetPlayerUnitAll() => player.Units.GetAll();

    public int GetMansionLevel() => mansionStatus.Level;

    public int GetCurrentStoryCardId() => CurrentStorycard[0];

    public int GetCurrentStoryCardMissionId() => CurrentStorycard[1];

    /// <summary>Chooses a card, at the mission that the player has come to.</summary>
    public void SetCurrentStoryCard(StoryCardInfo card) => CurrentStorycard = [card.Id, Progress.Cards.GetCurrentMissionId(card)];

    public MissionProgress? GetMissionProgress(int card_id, int mission_id) =>
        missionProgressTable.FindData(card_id, mission_id);

    public void SetMissionProgress(MissionProgress progress) => missionProgressTable.SetData(progress);

    public void ResetMissionProgress() => missionProgressTable.ResetData();

    public StoryCardScoreInfo? GetStoryCardScoreInfo(int card_id, int mission_id) =>
        storycardScoreTable.FindData(card_id, mission_id);

    public int GetPlayerChainCardMaxClearCount(int card_id) =>
        player.ChainCard.Find(card_id)?.max_chain_clear_count ?? 0;

    /// <summary>
    /// Find returns an array of rows here, not one entry as for ChainCard, so no match gives 0.
    /// </summary>
    public int GetPlayerChainCardClearCount(int card_id) => player.ChainCardClear.Find(card_id).Length;

    public bool HasPlayerTowerCardClear(int card_id) => player.TowerCardClear.Find(card_id).Length > 0;

    public int GetPlayerTowerCardLoopCount(int card_id) => player.TowerCardClear.GetLoopCount(card_id);
}
