namespace Rokkaku.GameServer.Battles;

/// <summary>Which steps of a card are open to a player.</summary>
internal sealed class CardProgress(PlayerRows rows, StoryCardDatabase cards)
{
    /// <summary>A card opens when the last enemy of the one before it is beaten.</summary>
    public bool IsOpen(StoryCardInfo card, DateTime now) =>
        card.IsOffered(UnixTime.SecondsOf(now))
        && (card.PrevId < 1 || cards.GetCardById(card.PrevId) is { } before && IsBeaten(before, before.LastMissionId));

    /// <summary>The steps that may be fought: those up to the first one whose enemy stands.</summary>
    public bool IsStepOpen(StoryCardInfo card, int missionId)
    {
        var step = card.GetMissionMass(missionId);
        return step >= 0 && step <= LastBeaten(card) + 1;
    }

    public int LastBeaten(StoryCardInfo card) =>
        Array.FindLastIndex(card.MissionIds ?? [], step => IsBeaten(card, step.MissionId));

    public bool IsWholeBeaten(StoryCardInfo card) =>
        Array.TrueForAll(card.MissionIds ?? [], step => IsBeaten(card, step.MissionId));

    /// <summary>The loop of a tower that the player is in.</summary>
    public int LoopOf(StoryCardInfo card) =>
        rows.TowerClears.All.Where(row => row.tower_card_id == card.Id).Select(row => row.loop_count).Append(0).Max() + 1;

    public bool IsBeaten(StoryCardInfo card, int missionId) => card.IsTowerCard
        ? rows.TowerClears.Find(row => row.tower_card_id == card.Id && card.LoopLimit < 1) is not null
            || rows.TowerCards.Find(row => row.tower_card_id == card.Id && row.tower_card_mission_id == missionId)?.clear_flag == true
        : rows.StoryCards.Find(row => row.story_card_id == card.Id && row.mission_id == missionId)?.clear_flag == true;
}
