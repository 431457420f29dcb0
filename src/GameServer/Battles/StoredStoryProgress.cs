namespace Rokkaku.GameServer.Battles;

/// <summary>Tells which cards and steps a player has beaten, and which are open.</summary>
internal sealed class StoredStoryProgress(PlayerRows rows, StoryCardDatabase cards)
{
    /// <summary>Whether a card is on offer and, if it follows another card, that card's last enemy is beaten.</summary>
    public bool IsOpen(StoryCardInfo card, DateTime now) =>
        card.IsOpenAt(UnixTime.SecondsOf(now))
        && (card.PrevId < 1 || cards.GetCardById(card.PrevId) is { } before && IsBeaten(before, before.LastMissionId));

    /// <summary>Whether a step can be fought: each one up to the step after the last beaten one.</summary>
    public bool IsStepOpen(StoryCardInfo card, int missionId)
    {
        var step = card.GetMissionMass(missionId);
        return step >= 0 && step <= FindLastBeatenIndex(card) + 1;
    }

    public int FindLastBeatenIndex(StoryCardInfo card) =>
        Array.FindLastIndex(card.MissionIds ?? [], step => IsBeaten(card, step.MissionId));

    public bool AreAllStepsBeaten(StoryCardInfo card) =>
        Array.TrueForAll(card.MissionIds ?? [], step => IsBeaten(card, step.MissionId));

    /// <summary>Returns which climb of a tower the player is on: 1 is the first. Once a tower with LoopLimit 0 is finished, this is 2.</summary>
    public int LoopOf(StoryCardInfo card) =>
        rows.TowerClears.All.Where(row => row.tower_card_id == card.Id).Select(row => row.loop_count).Append(0).Max() + 1;

    public bool IsBeaten(StoryCardInfo card, int missionId) => card.IsTowerCard
        ? rows.TowerClears.Find(row => row.tower_card_id == card.Id && card.LoopLimit < 1) is not null
            || rows.TowerCards.Find(row => row.tower_card_id == card.Id && row.tower_card_mission_id == missionId)?.clear_flag == true
        : rows.StoryCards.Find(row => row.story_card_id == card.Id && row.mission_id == missionId)?.clear_flag == true;
}
