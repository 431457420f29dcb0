namespace Rokkaku.Rules.Progress;

/// <summary>A player's progress on story cards and missions, calculated from the player's rows.</summary>
public sealed partial class PlayerStoryProgress(MasterDatabase master, IPlayerStateAccess stateAccess)
{
    private readonly Dictionary<int, StoryCardInfo.Progress> progressByCard = [];
    private readonly Dictionary<int, MissionInfo.Progress> progressByMission = [];

    private StoryCardDatabase CardDatabase => master.StoryCardDatabase;

    public StoryCardInfo.Progress GetProgress(StoryCardInfo card)
    {
        if (!progressByCard.TryGetValue(card.Id, out var progress)) progressByCard[card.Id] = progress = new StoryCardInfo.Progress();

        return progress;
    }

    public MissionInfo.Progress GetProgress(MissionInfo mission)
    {
        if (mission.ProgressOfCopy is { } own) return own;

        if (!progressByMission.TryGetValue(mission.MissionId, out var progress))
        {
            progressByMission[mission.MissionId] = progress = new MissionInfo.Progress();
        }

        return progress;
    }

    public StoryCardInfo? GetCurrentCard() => CardDatabase.GetCardById(stateAccess.GetCurrentStoryCardId());

    public MissionInfo? GetCurrentMission() => GetCurrentCard() is { } card ? GetCurrentMission(card) : null;

    public MissionInfo? GetCurrentMission(StoryCardInfo card) => CardDatabase.GetMission(card, GetProgress(card).mission_idx);

    public int GetCurrentMissionId(StoryCardInfo card) =>
        CardDatabase.GetMissionIndex(card, GetProgress(card).mission_idx)?.MissionId ?? 0;

    public bool IsCurrentEnemyBoss() =>
        GetCurrentCard() is { IsBingo: false, IsEventBingo: false } card
        && CardDatabase.GetMissionIndex(card, GetProgress(card).mission_idx) is { } step
        && CardDatabase.IsEnemyBoss(card, step);

    /// <summary>Calculates the progress on the cards and their missions again.</summary>
    public void SetupMissions()
    {
        foreach (var card in CardDatabase.GetCardAll()) LoadCardProgress(card);
    }

    /// <summary>Clears the progress on all cards and missions, also in the player's table of missions.</summary>
    public void ResetMissionProgress()
    {
        progressByCard.Clear();
        progressByMission.Clear();
        stateAccess.ResetMissionProgress();
    }

    /// <summary>Clears the progress on the missions of a tower.</summary>
    public void RestartTower(StoryCardInfo tower)
    {
        foreach (var mission in (tower.MissionIds ?? []).Select(step => GetProgress(CardDatabase.AddMission(step.MissionId))))
            (mission.enemy_clear, mission.mission_clear, mission.param) = (false, false, new long[5]);
    }

    private void LoadCardProgress(StoryCardInfo card)
    {
        var progress = GetProgress(card);
        var steps = card.MissionIds ?? [];
        var saved = Array.ConvertAll(steps, step => stateAccess.GetMissionProgress(card.Id, step.MissionId));
        var missions = Array.ConvertAll(steps, step => GetProgress(CardDatabase.AddMission(step.MissionId)));
        for (var step = 0; step < steps.Length; step++) LoadMissionProgress(missions[step], saved[step]);

        progress.mission_unlock_count = Math.Min(Array.FindLastIndex(saved, IsEnemyBeaten) + 2, steps.Length);
        progress.mission_clear_count = Array.FindAll(missions, mission => mission.mission_clear).Length;
        progress.card_clear = card.IsTowerBattle
            ? stateAccess.HasClimbedWholeTower(card.Id)
            : Array.TrueForAll(saved, IsEnemyBeaten);
        progress.mission_idx = GetCurrentStep(card, progress, missions);
        if (card.IsBingo || card.IsEventBingo) UpdateBingoProgress(card);
    }

    private static bool IsEnemyBeaten(MissionProgress? saved) => saved?.EnemyClear == true;

    /// <summary>
    /// Loads the stored progress of a mission. If there is none, its counters start at 0, but a mission that several cards share stays cleared if it
    /// was cleared on another card.
    /// </summary>
    private static void LoadMissionProgress(MissionInfo.Progress mission, MissionProgress? saved)
    {
        mission.param = saved is { Param.Length: > 0 } ? saved.Param : new long[5];
        if (saved is not null)
        {
            mission.enemy_clear = saved.EnemyClear;
            mission.mission_clear = saved.MissionClear;
        }
    }

    /// <summary>
    /// Returns the index of the step to play next. This is the step that is selected in the player's data, if it is open. Otherwise, a cleared card
    /// goes on with its first unfulfilled mission, except for towers with a <c>LoopLimit</c>. In all other cases it is the last open step.
    /// </summary>
    private int GetCurrentStep(StoryCardInfo card, StoryCardInfo.Progress progress, MissionInfo.Progress[] missions)
    {
        var chosen = card.Id == stateAccess.GetCurrentStoryCardId()
            ? card.GetMissionMass(stateAccess.GetCurrentStoryCardMissionId())
            : -1;
        if (chosen >= 0 && chosen < progress.mission_unlock_count) return chosen;

        var left = progress.card_clear && (!card.IsTowerCard || card.LoopLimit < 1)
            ? Array.FindIndex(missions, mission => !mission.mission_clear)
            : -1;
        return left >= 0 ? left : progress.mission_unlock_count - 1;
    }
}
