using System.Globalization;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The panel with the mission of this battle and the player's progress. In some modes, it shows other texts instead.</summary>
public sealed class MissionPanel : StageComponent
{
    private const double UpdateInterval = 0.2;

    public Label? MissionText, MissionProgress;

    private MissionInfo? missionCopy;
    private MissionInfo.Progress progressCopy = new();
    private bool missionTextSet;
    private double nextUpdateTime;

    /// <summary>Updates the text a few times per second.</summary>
    public void Tick()
    {
        if (World.Time < nextUpdateTime) return;
        nextUpdateTime = World.Time + UpdateInterval;
        UpdateMissionText();
    }

    public void UpdateMissionText()
    {
        var texts = ResourceManager.TextDatabase;
        if (stage.IsTutorial) ShowTextsOnce("", "");
        else if (stage.StageInfo.IsFreeBattle)
        {
            ShowTextsOnce(texts.GetCommonText("BattleAnnouncePracticemode"), null);
            ShowProgress($"{stage.Practice.FreeBattleUI?.RecordCount ?? 0}/{stage.Practice.FreeBattleUI?.RecordLimit ?? 0}");
        }
        else if (stage.StageInfo is { IsChainBattle: true, StoryCard: { } card })
        {
            ShowTextsOnce(texts.GetCommonText("ChainBattleLabel"), null);
            var cleared = (stage.StageInfo.BattlePlan.CardBefore?.ChainWinCount ?? 0) + (stage.BattleResult.IsVictory ? 1 : 0);
            ShowProgress(AppText.Common("ChainBattleInfo", cleared, card.BattleCount));
        }
        else if (stage.StageInfo.IsBingo) ShowTextsOnce(texts.GetCommonText("BingCardMissionInfo"), "");
        else if (stage.StageInfo.IsScoreAttack)
            ShowTextsOnce(texts.GetCommonText("BattleAnnounceHighscore"), stage.StageInfo.HighScore.ToString("n0", CultureInfo.InvariantCulture));
        else ShowMission();
    }

    public void StoreMissionCopy()
    {
        if (stage.StageInfo.BattlePlan.Mission is not { } mission) return;
        missionCopy = mission.MakeCopy();
        progressCopy = new MissionInfo.Progress { param = new long[missionCopy.progress.param.Length] };
    }

    // Shows the mission and its progress, this battle included. For that, the battle's results are counted in a copy of the mission. Afterwards the
    // copy gets its old counters back, because the next call counts the whole battle again.
    private void ShowMission()
    {
        if (MissionText is null && MissionProgress is null) return;
        if (missionCopy is not { } mission)
        {
            ShowTexts("", "");
            return;
        }
        var progress = mission.progress;
        progress.param.CopyTo(progressCopy.param, 0);
        var cards = ResourceManager.StoryCardDatabase;
        cards.UpdateMissionWithResult(mission, stage.BattleResult, !stage.BattleResult.IsVictory);
        ShowTexts(mission.Description, cards.CheckMission(mission, false) != 0
            ? ResourceManager.TextDatabase.GetCommonText("MissionProgressCleared")
            : $"{progress.param[0]}/{mission.Param[0]}");
        progressCopy.param.CopyTo(progress.param, 0);
    }

    // Shows texts that don't change during the battle. Later calls do nothing.
    private void ShowTextsOnce(string caption, string? progress)
    {
        if (missionTextSet) return;
        missionTextSet = true;
        MissionText?.Text = caption;
        if (progress is not null) ShowProgress(progress);
    }

    private void ShowTexts(string caption, string progress)
    {
        MissionText?.Text = caption;
        ShowProgress(progress);
    }

    private void ShowProgress(string text) => MissionProgress?.Text = text;
}
