/*
 * Writes the mission panel according to the kind of battle; the first kind that fits wins. Fixed
 * captions go through SetMissionText, which writes only once, while changing counts go straight to
 * ShowProgress. An ordinary mission is worked on a copy made by CopyMission, and ShowMission adds
 * the battle's result to that copy for display only.
 */
using System.Globalization;
using Rokkaku.Game.MasterData;
using Rokkaku.Rules.MasterData;

namespace Rokkaku.Game.Battle.Board;

/// <summary>The panel that says what this battle is about and how far the player has come.</summary>
public sealed partial class PuzzleStage
{
    private MissionInfo? missionCopy;
    /// <summary>
    /// Keeps the copy's counts while ShowMission adds the battle onto them; CopyMission gives its
    /// array the same length.
    /// </summary>
    private MissionInfo.Progress progressCopy = new();
    private bool updateMission, missionTextSet;

    public void UpdateMissionText()
    {
        var texts = ResourceManager.TextDatabase;
        if (IsTutorial) SetMissionText("", "");
        else if (StageInfo.IsFreeBattle)
        {
            // No progress is passed, since SetMissionText would write it only the first time.
            SetMissionText(texts.GetCommonText("BattleAnnouncePracticemode"), null);
            ShowProgress($"{FreeBattleUI?.RecordCount ?? 0}/{FreeBattleUI?.RecordLimit ?? 0}");
        }
        else if (StageInfo is { IsChainBattle: true, StoryCard: { } card })
        {
            SetMissionText(texts.GetCommonText("ChainBattleLabel"), null);
            // A won battle is added at once: 2 cleared and a victory show 3.
            var cleared = card.ChainBattleClearCount + (BattleResult.IsVictory ? 1 : 0);
            ShowProgress(string.Format(CultureInfo.InvariantCulture, texts.GetCommonText("ChainBattleInfo"), cleared, card.BattleCount));
        }
        else if (StageInfo.IsBingo) SetMissionText(texts.GetCommonText("BingCardMissionInfo"), "");
        else if (StageInfo.IsScoreAttack)
            SetMissionText(texts.GetCommonText("BattleAnnounceHighscore"), StageInfo.HighScore.ToString("n0", CultureInfo.InvariantCulture));
        else ShowMission();
    }

    private void CopyMission()
    {
        if (StageInfo.Plan.Mission is not { } mission) return;
        missionCopy = mission.MakeCopy();
        progressCopy = new MissionInfo.Progress { param = new long[missionCopy.progress.param.Length] };
    }

    // The battle so far is counted onto the copy, and taken off again.
    private void ShowMission()
    {
        if (MissionText is null && MissionProgress is null) return;
        if (missionCopy is not { } mission)
        {
            ShowTexts("", "");
            return;
        }
        var progress = mission.progress;
        // Saved first, because BattleResult covers the whole battle so far: with 4 stored and 3
        // from this battle the panel shows 7, and without the way back to 4 the next update would
        // show 10.
        progress.param.CopyTo(progressCopy.param, 0);
        var cards = ResourceManager.StoryCardDatabase;
        cards.UpdateMissionWithResult(mission, BattleResult, !BattleResult.IsVictory);
        // Has to read the mission before its counts are put back.
        ShowTexts(mission.Description, cards.CheckMission(mission, false) != 0
            ? ResourceManager.TextDatabase.GetCommonText("MissionProgressCleared")
            : $"{progress.param[0]}/{mission.Param[0]}");
        progressCopy.param.CopyTo(progress.param, 0);
    }

    // Captions that don't change are written once a battle.
    private void SetMissionText(string caption, string? progress)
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
