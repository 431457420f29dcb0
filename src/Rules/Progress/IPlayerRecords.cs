using Rokkaku.Rules.MasterData;

namespace Rokkaku.Rules.Progress;

/// <summary>What the rules ask of the rows that are held for one player.</summary>
public interface IPlayerRecords
{
    ulong LeaderCharaID { get; }

    ulong SubCharaID { get; }

    /// <summary>The units that friends have brought to the party on the roof; none while it is closed.</summary>
    IReadOnlyList<ulong> PartyGuests { get; }

    ulong[] GetPlayerUnitAll();

    int GetMansionLevel();

    int GetCurrentStoryCardId();

    int GetCurrentStoryCardMissionId();

    MissionProgress? GetMissionProgress(int card_id, int mission_id);

    void SetMissionProgress(MissionProgress progress);

    void ResetMissionProgress();

    StoryCardScoreInfo? GetStoryCardScoreInfo(int card_id, int mission_id);

    /// <summary>The longest chain that the player has won on the card.</summary>
    int GetPlayerChainCardMaxClearCount(int card_id);

    int GetPlayerChainCardClearCount(int card_id);

    bool HasPlayerTowerCardClear(int card_id);

    /// <summary>The loop of the tower that the player is in.</summary>
    int GetPlayerTowerCardLoopCount(int card_id);
}
