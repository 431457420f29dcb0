namespace Rokkaku.Rules.Progress;

/// <summary>The player's data that the calculation of battles and progress needs.</summary>
public interface IPlayerStateAccess
{
    ulong LeaderCharaID { get; }

    ulong SubCharaID { get; }

    /// <summary>The first six guests of the party on the roof, 0 for a free place. Empty if there is no party now.</summary>
    IReadOnlyList<ulong> PartyGuestIds { get; }

    ulong[] GetPlayerUnitAll();

    int GetMansionLevel();

    int GetCurrentStoryCardId();

    int GetCurrentStoryCardMissionId();

    MissionProgress? GetMissionProgress(int card_id, int mission_id);

    void SetMissionProgress(MissionProgress progress);

    void ResetMissionProgress();

    StoryCardScoreInfo? GetStoryCardScoreInfo(int card_id, int mission_id);

    /// <summary>Returns the highest count of victories that the player has reached on a chain card.</summary>
    int GetPlayerChainCardMaxClearCount(int card_id);

    int GetPlayerChainCardClearCount(int card_id);

    bool HasClimbedWholeTower(int card_id);

    /// <summary>Returns the number of the climb after the last completed one on a tower, counted from 1.</summary>
    int GetPlayerTowerCardLoopCount(int card_id);
}
