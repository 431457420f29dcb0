/*
 * Derives the rate and both texts from the first progress param and the mission's Param1, and
 * stores none of them.
 */
using Rokkaku.Rules.Progress;

namespace Rokkaku.Game.MasterData;

/// <summary>Extends missions by the progress that the current player has made.</summary>
public static class MissionInfoExtensions
{
    /// <summary>
    /// Read through ResourceManager at each use, so it follows a switch of player by
    /// SetPlayerState.
    /// </summary>
    private static PlayerStoryProgress AllStoryProgress => ResourceManager.UnitAndStoryProgress.Cards;

    extension(MissionInfo mission)
    {
        public MissionInfo.Progress progress => AllStoryProgress.GetProgress(mission);

        // The cast comes before the division, so 1 of 4 gives 0.25; a Param1 of 0 gives 0.
        public float ProgressRate => mission.Param1 == 0 ? 0 : (float)AllStoryProgress.GetProgress(mission).param[0] / mission.Param1;

        public string ProgressText => mission.FormatProgress("MissionProgress");

        public string BingoProgressText => mission.FormatProgress("BingoCardProgress");

        public MissionInfo MakeCopy() => AllStoryProgress.CopyMissionForBattle(mission);

        private string FormatProgress(string key) => AppText.Common(key, AllStoryProgress.GetProgress(mission).param[0], mission.Param1);
    }
}
